import QtQuick
import Store

StoreBoxItem {
  id: cell
  quantityPicker: tile.quantityPicker
  vipBonus: tile.vipBonus
  icon: tile.icon
  frame: tile.frame
  StoreTile { id: tile; item: cell; sound: "" }
}
