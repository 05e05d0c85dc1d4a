import QtQuick
import Store

StorePackItem {
  id: cell
  quantityPicker: tile.quantityPicker
  vipBonus: tile.vipBonus
  icon: tile.icon
  frame: tile.frame
  StoreTile { id: tile; item: cell }
}
