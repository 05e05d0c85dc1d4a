import QtQuick
import Feast
import Shelf
import Store
import Ui

StoreCoinsItem {
  id: cell
  vipBonus: bonus
  iconImage: heap
  Panel {
    anchors { fill: parent; topMargin: Theme.gap / 2; bottomMargin: Theme.gap / 2 }
    border.color: cell.isBestOffer || cell.isHighlight ? Theme.gold : Theme.line
    border.width: cell.isBestOffer || cell.isHighlight ? 6 : 3
    Rectangle {  // the light in which the coins lie
      anchors { fill: parent; margins: parent.border.width }
      radius: parent.radius - parent.border.width
      gradient: Gradient {
        orientation: Gradient.Horizontal
        GradientStop { position: 0; color: cell.isBestOffer ? "#8cf99d30" : "#40f99d30" }
        GradientStop { position: 0.7; color: "#00f99d30" }
      }
    }
    CoinHeap { anchors.centerIn: heap; visible: heap.sprite.isNull }
    RemoteImageBehaviour { id: heap; x: 24; width: 400; height: 300; anchors.verticalCenter: parent.verticalCenter }
    Column {
      anchors { left: heap.right; leftMargin: 30; right: buy.left; rightMargin: 30; verticalCenter: parent.verticalCenter }
      spacing: 4
      Caption { width: parent.width; height: 104; text: cell.coinsValue; fontSize: 116; bestFit: true; alignment: Qt.AlignVCenter }
      Label { width: parent.width; text: cell.packName; color: Theme.dim; fontSize: Theme.small }
      VIPBadge { id: bonus; width: parent.width; height: 160 }
    }
    Button { id: buy; width: 330; caption: cell.priceText; anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter } onClicked: cell.BuyButtonAction() }
    Chip { visible: cell.offerTag !== ""; text: cell.offerTag; tone: cell.isBestOffer ? Theme.red : Theme.gold; anchors { horizontalCenter: buy.horizontalCenter; bottom: buy.top; bottomMargin: 16 } }
  }
}
