import QtQuick
import Store
import Ui

// The look of whatever stands on a shelf.
Panel {
  id: tile
  required property StoreItem item
  property alias quantityPicker: quantity
  property alias vipBonus: bonus
  property alias icon: face.picture
  anchors { fill: parent; margins: Theme.gap / 2 }
  PackFace { id: face; title: "ZKL"; width: 260; y: 30; anchors.horizontalCenter: parent.horizontalCenter }
  Column {
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 32 }
    spacing: 8
    Caption { width: parent.width; text: tile.item.packName }
    Label { width: parent.width; text: tile.item.cardCountText + "  •  " + tile.item.description; color: Theme.dim; fontSize: Theme.small }
    VIPBadge { id: bonus; width: parent.width }
    QuantityRow { id: quantity; width: parent.width }
    Button { width: parent.width; enabled: tile.item.canPurchase; caption: tile.item.canPurchase ? tile.item.priceText : "SOLD OUT"; onClicked: tile.item.BuyButtonAction() }
  }
}
