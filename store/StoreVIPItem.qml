import QtQuick
import Store

StoreVIPItem {
  id: cell
  quantityPicker: tile.quantityPicker
  vipBonus: tile.vipBonus
  icon: tile.icon
  frame: tile.frame
  StoreTile { id: tile; item: cell }
}
