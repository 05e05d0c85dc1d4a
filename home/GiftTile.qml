import QtQuick
import Ui

// A tile with a reward's name, its picture and a button to claim it. A reward that is ready is highlighted,
// unless `isQuiet` is set. Until then, the tile shows the time left.
//   GiftTile { isReady: …; title: "250 COINS"; button: "GRAB"; onTaken: …; CoinIcon { … } }
Panel {
  id: tile
  property bool isReady: false
  property bool isQuiet: false
  property string title  // one line, or two in a smaller font
  property string timer
  property string tag  // a bonus, such as "2x"; empty if there is none
  property alias button: take.caption
  property alias buttonName: take.objectName
  property alias sound: take.sound
  default property alias art: stage.data
  readonly property bool isHighlighted: isReady && !isQuiet
  readonly property real unit: Math.min(width / 702, height / 300)
  signal taken

  // Plays an animation after the reward has been claimed.
  function playClaimed() { joy.restart(); }

  border { color: isHighlighted ? Theme.gold : Theme.line; width: isHighlighted ? 8 : 3 }

  StripedBackground {
    visible: tile.isHighlighted
    anchors { fill: parent; margins: 7 }
    radius: tile.radius - 7
    from: "#2d4f9e"
    to: "#7d2cc4"
    isAcross: true
  }
  Item {
    id: stage
    anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: 24 }
    width: parent.width * 0.38
    // Shakes the picture every few seconds to attract attention.
    SequentialAnimation on rotation {
      running: tile.isHighlighted && tile.visible
      alwaysRunToEnd: true
      loops: Animation.Infinite
      PauseAnimation { duration: 3000 }
      NumberAnimation { to: 7; duration: 90 }
      NumberAnimation { to: -7; duration: 140 }
      NumberAnimation { to: 4; duration: 120 }
      NumberAnimation { to: 0; duration: 90 }
    }
  }
  Rectangle { visible: !tile.isReady; anchors.fill: stage; color: tile.color; opacity: 0.6 }
  Column {
    anchors { left: parent.left; leftMargin: 36 * tile.unit; right: stage.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
    spacing: 14 * tile.unit
    Caption {
      width: parent.width
      text: tile.title
      fontSize: (tile.title.includes("\n") || tile.title.length > 11 ? 62 : 84) * tile.unit
      lineHeight: 0.95
      color: tile.isReady ? Theme.ink : Theme.dim
    }
    Button {
      id: take
      visible: tile.isReady && caption !== ""
      kind: tile.isQuiet ? Button.Secondary : Button.Primary
      width: Math.min(parent.width, 540)
      height: Math.min(Theme.buttonHeight, 110 * tile.unit)
      onClicked: tile.taken()
    }
    Row {
      visible: !tile.isReady && tile.timer !== ""
      spacing: 14 * tile.unit
      Icon { name: "clock"; color: Theme.dim; width: 50 * tile.unit; height: width; anchors.verticalCenter: parent.verticalCenter }
      Caption { text: tile.timer; fontSize: 62 * tile.unit; color: Theme.soft }
    }
  }
  Chip { visible: tile.tag !== ""; text: tile.tag; tone: Theme.gold; anchors { right: parent.right; top: parent.top; margins: 22 } }

  SequentialAnimation on scale {
    id: joy
    running: false
    NumberAnimation { to: 1.08; duration: 90; easing.type: Easing.OutQuad }
    NumberAnimation { to: 1; duration: 500; easing.type: Easing.OutElastic }
  }
}
