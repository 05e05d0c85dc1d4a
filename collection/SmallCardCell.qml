pragma ComponentBehavior: Bound
import QtQuick
import Collection
import Engine
import Ui

SmallCardCell {
  id: cell
  face: face
  readonly property real cardWidth: Math.min(width - 40, (height - 40) / 1.4)
  CardFace {
    id: face
    visible: !cell.isTile
    opacity: cell.multiplier && cell.isPicked ? 0.25 : 1
    anchors.centerIn: parent
    width: cell.cardWidth * (cell.isInCardHunter ? 0.86 : 1)
    sound: cell.multiplier ? "button_tap" : "trade_card_select"
    onClicked: cell.TapAction()
  }
  // Each Repeater in this file has at most one item, which is created only when needed. In the card hunt,
  // this one puts a sleeve or hard cover on the card.
  Repeater {
    model: cell.isInCardHunter && !cell.isTile ? 1 : 0
    Cover { anchors.centerIn: parent; width: cell.cardWidth; isHard: cell.isInsert; tint: 0.3 }
  }
  Repeater {  // the BUY PACK tile
    model: cell.isTile ? 1 : 0
    Tappable {
      anchors.fill: face
      sound: "trade_card_select"
      scale: isPressed ? 0.97 : 1
      onClicked: cell.ShowStorePopUp()
      PackFace { anchors.fill: parent; title: "BUY PACK"; upper: "#f99d30"; lower: "#6b2c05" }
    }
  }
  Repeater {  // serial number of a single copy
    model: cell.serial ? 1 : 0
    Rectangle {
      anchors { left: face.left; leftMargin: 0.064 * face.width; top: face.top; topMargin: 0.18 * face.width }
      width: number.implicitWidth + 24
      height: 0.1 * face.width
      radius: 10
      color: Theme.cyan
      Caption {
        id: number
        anchors.centerIn: parent
        text: cell.serial
        fontSize: parent.height * 0.8
        color: Theme.night
      }
    }
  }
  Repeater {  // multiplier and check mark in the team builder
    model: cell.multiplier ? 1 : 0
    Item {
      anchors.fill: face
      MultiplierTag { visible: !cell.isPicked; value: cell.multiplier; cardWidth: parent.width }
      Rectangle {
        visible: cell.isPicked
        anchors.fill: parent
        radius: 0.07 * width
        color: "transparent"
        border { color: Theme.green; width: 8 }
        Icon {
          anchors.centerIn: parent
          width: 130; height: 130
          name: "check"
          color: Theme.green
          stroke: 3
        }
      }
    }
  }
  Repeater {  // button to select the card for a trade or an auction
    model: cell.isInTrade && !cell.isTile && !cell.multiplier ? 1 : 0
    Item {
      anchors.fill: face
      Rectangle {
        visible: cell.isPicked
        anchors { fill: parent; margins: -8 }
        radius: 38
        color: "transparent"
        border { color: Theme.green; width: 12 }
      }
      Tappable {
        objectName: "pick"
        x: 12
        y: parent.height * 0.56
        width: 104; height: width
        hitMargin: 30
        scale: isPressed ? 0.9 : 1
        sound: cell.pickSound
        onClicked: cell.OnTradeButtonAction()
        Rectangle {
          anchors.fill: parent
          radius: width / 2
          color: cell.isPicked ? Theme.green : "#e60b1020"
          border { color: cell.isPicked ? Theme.green : Theme.gold; width: 7 }
        }
        Icon {
          anchors { fill: parent; margins: 22 }
          name: cell.isPicked ? "check" : "plus"
          color: cell.isPicked ? Theme.night : Theme.gold
          stroke: 3.4
        }
      }
    }
  }
}
