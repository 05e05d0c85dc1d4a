pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Store
import Ui

// A wide panel with the deal's image on the left and its contents on the right.
StoreDealItem {
  id: deal
  icon: picture
  vipBonus: bonus
  Panel {
    anchors { fill: parent; topMargin: Theme.gap / 2; bottomMargin: Theme.gap / 2 }
    FlipSides {
      id: sides
      anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: 20 }
      width: 800
      isFlipped: deal.isFlipped
      front: [
        Rectangle {
          visible: picture.sprite.isNull
          anchors { fill: parent; bottomMargin: bonus.visible ? bonus.height + 16 : 0 }
          radius: Theme.radius - 14
          gradient: Gradient {
            GradientStop { position: 0; color: "#31427f" }
            GradientStop { position: 1; color: Theme.night }
          }
        },
        RemoteImageBehaviour {
          id: picture
          width: parent.width
          height: Math.min(width * 0.6, parent.height - (bonus.visible ? bonus.height + 16 : 0))
          y: bonus.visible ? 0 : (parent.height - height) / 2
          fill: Picture.Crop
          radius: Theme.radius - 14
        },
        VIPBadge { id: bonus; width: parent.width; anchors.bottom: parent.bottom }
      ]
      back: [
        Caption {
          x: 12; y: 12
          width: parent.width - 150; height: 110
          alignment: Qt.AlignVCenter
          text: deal.dealName
          fontSize: 68
          bestFit: true
          smallestSize: 40
        },
        Label {
          anchors { fill: parent; topMargin: 140; leftMargin: 12; rightMargin: 12 }
          text: deal.description
          color: Theme.soft
          wrap: true
          bestFit: true
          fontSize: 50
        }
      ]
    }
    Column {
      anchors {
        left: sides.right
        leftMargin: 30
        right: parent.right
        rightMargin: 30
        top: parent.top
        topMargin: 30
      }
      spacing: 14
      Caption {
        width: parent.width - info.width; height: 80
        text: deal.dealName
        fontSize: 74
        bestFit: true
        smallestSize: 44
      }
      Chip { visible: deal.isOneTimeOffer; text: "ONE-TIME OFFER"; tone: Theme.red }
      Repeater {
        model: deal.contents
        Row {
          required property var modelData
          spacing: 18
          Picture { width: 64; height: 64; sprite: parent.modelData.icon }
          Caption {
            height: 64
            alignment: Qt.AlignVCenter
            text: parent.modelData.text
            upperCase: true
            fontSize: 54
            color: Theme.soft
          }
        }
      }
    }
    IconButton {
      id: info
      objectName: "info"
      icon: deal.isFlipped ? "close" : "info"
      sound: ""
      anchors.right: parent.right
      onClicked: deal.FlipButtonAction()
    }
    Row {
      visible: deal.timerText !== ""
      anchors { right: buy.right; bottom: buy.top; bottomMargin: 14 }
      spacing: 12
      Icon {
        name: "clock"
        color: Theme.glow
        width: 42; height: 42
        anchors.verticalCenter: parent.verticalCenter
      }
      Caption { text: deal.timerText; upperCase: true; color: Theme.glow; fontSize: Theme.note }
    }
    PriceButton {
      id: buy
      anchors { left: sides.right; right: parent.right; bottom: parent.bottom; margins: 30 }
      price: deal.priceText
      isForCoins: false
      onClicked: deal.OnBuyAction()
    }
  }
}
