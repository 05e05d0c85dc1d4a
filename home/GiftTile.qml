import QtQuick
import Ui

// A tile with a reward's name and picture, and a button to claim it. Until the reward is ready, shows the
// time left instead of the button. Once it's ready, the tile is highlighted, unless `isQuiet` is set.
//   GiftTile { isReady: …; title: "250 COINS"; button: "GRAB"; onClaimTapped: …; CoinIcon { … } }
Panel {
  id: tile
  property bool isReady: false
  property bool isQuiet: false
  property string title  // can have two lines; long titles use a smaller font
  property string timer
  property string bonus  // such as "2x"; empty if there is no bonus
  property alias button: claimButton.caption
  property alias buttonName: claimButton.objectName
  property alias sound: claimButton.sound
  default property alias art: artArea.data
  readonly property bool isHighlighted: isReady && !isQuiet
  readonly property real unit: Math.min(width / 702, height / 300)
  signal claimTapped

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
    id: artArea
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
  Rectangle { visible: !tile.isReady; anchors.fill: artArea; color: tile.color; opacity: 0.6 }
  Column {
    anchors {
      left: parent.left
      leftMargin: 36 * tile.unit
      right: artArea.left
      rightMargin: 12
      verticalCenter: parent.verticalCenter
    }
    spacing: 14 * tile.unit
    Caption {
      width: parent.width
      text: tile.title
      fontSize: (tile.title.includes("\n") || tile.title.length > 11 ? 62 : 84) * tile.unit
      lineHeight: 0.95
      color: tile.isReady ? Theme.ink : Theme.dim
    }
    Button {
      id: claimButton
      visible: tile.isReady && caption !== ""
      kind: tile.isQuiet ? Button.Secondary : Button.Primary
      width: Math.min(parent.width, 540)
      height: Math.min(Theme.buttonHeight, 110 * tile.unit)
      onClicked: {
        jump.restart();
        tile.claimTapped();
      }
    }
    Row {
      visible: !tile.isReady && tile.timer !== ""
      spacing: 14 * tile.unit
      Icon {
        name: "clock"
        color: Theme.dim
        width: 50 * tile.unit; height: width
        anchors.verticalCenter: parent.verticalCenter
      }
      Caption { text: tile.timer; fontSize: 62 * tile.unit; color: Theme.soft }
    }
  }
  Chip {
    visible: tile.bonus !== ""
    text: tile.bonus
    tone: Theme.gold
    anchors { right: parent.right; top: parent.top; margins: 22 }
  }

  SequentialAnimation on scale {
    id: jump
    running: false
    NumberAnimation { to: 1.08; duration: 70; easing.type: Easing.OutQuad }
    NumberAnimation { to: 1; duration: 130; easing.type: Easing.OutBack }
  }
}
