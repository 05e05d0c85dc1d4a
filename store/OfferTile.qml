import QtQuick
import Store
import Ui

// The common look of all store items: a picture, a description and a golden buy button. A quantity picker or
// the VIP bonus can be placed above the button. The pictures in a row have the same height, so that the text
// below them lines up.
Panel {
  id: tile
  property string name
  property string count
  property string description
  property string longDescription  // text on the back; if empty, the tile can't be flipped
  property string price
  property bool isForCoins: false
  property string tag
  property string timer
  property bool isSoldOut: false
  property bool isWaiting: false  // not available yet; `price` shows a countdown
  property bool isHighlight: false  // the user followed a deep link to this item
  property bool isFlipped: false
  property string sound: "button_tap"  // played by the buy button
  property alias art: art.data  // the picture; it should fill the height of its parent
  property alias frame: frame  // the picture behind `art`
  property bool hasExtras: true  // whether to reserve space above the buy button for `extras`
  default property alias extras: extras.data
  signal turned
  signal bought

  anchors { fill: parent; margins: Theme.gap / 2 }
  border { color: isHighlight ? Theme.gold : Theme.line; width: isHighlight ? 9 : 3 }

  FlipSides {
    anchors { left: parent.left; right: parent.right; top: parent.top; bottom: footer.top; margins: 20 }
    isFlipped: tile.isFlipped
    front: [
      Item {
        id: stage
        width: parent.width
        height: parent.height - 205
        Rectangle {
          anchors.fill: parent
          radius: Theme.radius - 14
          gradient: Gradient {
            GradientStop { position: 0; color: "#31427f" }
            GradientStop { position: 1; color: Theme.night }
          }
        }
        RemoteImageBehaviour {
          id: frame
          anchors.fill: parent
          fill: Picture.Crop
          radius: Theme.radius - 14
        }
        Item { id: art; anchors { fill: parent; margins: 12 } opacity: tile.isSoldOut ? 0.3 : 1 }
        Chip { visible: tile.tag !== ""; text: tile.tag; tone: Theme.red; x: 14; y: 14 }
      },
      Column {
        id: words
        anchors { left: parent.left; right: parent.right; top: stage.bottom; margins: 12 }
        spacing: 4
        Caption {
          width: parent.width; height: 76
          text: tile.name
          fontSize: 68
          bestFit: true
          smallestSize: 50
        }
        Item {
          width: parent.width
          height: count.height
          Caption { id: count; text: tile.count; color: Theme.soft; fontSize: Theme.note }
          Icon {
            visible: time.text !== ""
            name: "clock"
            color: Theme.glow
            width: 42; height: 42
            anchors { right: time.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
          }
          Caption {
            id: time
            anchors.right: parent.right
            text: tile.timer.trim()
            color: Theme.glow
            fontSize: Theme.note
          }
        }
        Label {
          width: parent.width; height: wrap ? 90 : 44
          text: tile.description
          color: Theme.dim
          fontSize: Theme.small
          wrap: tile.longDescription === ""
          bestFit: true
        }
      }
    ]
    back: [
      Caption {
        x: 12; y: 12
        width: parent.width - 140; height: 110
        alignment: Qt.AlignVCenter
        text: tile.name
        fontSize: 68
        bestFit: true
        smallestSize: 40
      },
      Label {
        anchors { fill: parent; topMargin: 140; leftMargin: 12; rightMargin: 12 }
        text: tile.longDescription
        color: Theme.soft
        fontSize: 52
        wrap: true
        bestFit: true
        smallestSize: 30
      }
    ]
    IconButton {
      visible: tile.longDescription !== ""
      objectName: "info"
      icon: tile.isFlipped ? "close" : "info"
      sound: ""
      anchors.right: parent.right
      onClicked: tile.turned()
    }
  }
  Column {
    id: footer
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 32 }
    spacing: 20
    Item { id: extras; visible: tile.hasExtras; width: parent.width; height: 130 }
    PriceButton {
      width: parent.width
      sound: tile.sound
      enabled: !tile.isSoldOut && !tile.isWaiting
      price: tile.isSoldOut ? "SOLD OUT" : tile.price
      isForCoins: tile.isForCoins && enabled
      onClicked: tile.bought()
    }
  }
}
