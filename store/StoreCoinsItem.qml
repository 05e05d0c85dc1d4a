import QtQuick
import Celebration
import Store
import Ui

StoreCoinsItem {
  id: cell
  readonly property bool isEmphasized: isBestOffer || isHighlight
  vipBonus: bonus
  iconImage: heap
  Panel {
    id: panel
    readonly property real lift: bonus.visible ? 62 : 0  // moves the text up to make room for the VIP badge
    anchors { fill: parent; topMargin: 14; bottomMargin: 14 }
    border {
      color: cell.isBestOffer ? Theme.glow : cell.isHighlight ? Theme.gold : Theme.line
      width: cell.isEmphasized ? 7 : 3
    }
    Glow {
      x: 8; y: 8
      width: 640; height: parent.height - 16
      color: Theme.gold
      opacity: cell.isBestOffer ? 1 : 0.7
    }
    CoinHeap { anchors.centerIn: heap; visible: heap.sprite.isNull }
    RemoteImageBehaviour {
      id: heap
      x: 30
      width: 430; height: 310
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      id: value
      x: 500
      width: buy.x - x - 24; height: 136
      anchors { verticalCenter: parent.verticalCenter; verticalCenterOffset: -28 - panel.lift }
      text: cell.coinsValue
      fontSize: 150
      bestFit: true
      alignment: Qt.AlignVCenter
    }
    Label {
      x: 504
      width: value.width
      anchors.top: value.bottom
      text: cell.packName
      color: Theme.dim
      fontSize: 42
    }
    VIPBadge {
      id: bonus
      x: 484
      width: parent.width - x - 24; height: 136
      anchors { bottom: parent.bottom; bottomMargin: 12 }
    }
    Button {
      id: buy
      width: 330
      height: 132
      caption: cell.priceText
      anchors {
        right: parent.right
        rightMargin: 34
        verticalCenter: parent.verticalCenter
        verticalCenterOffset: tag.visible ? 36 - panel.lift : -panel.lift
      }
      onClicked: cell.BuyButtonAction()
    }
    Chip {
      id: tag
      visible: cell.offerTag !== ""
      text: cell.offerTag
      tone: cell.isBestOffer ? Theme.red : Theme.gold
      anchors { horizontalCenter: buy.horizontalCenter; bottom: buy.top; bottomMargin: 10 }
    }
  }
}
