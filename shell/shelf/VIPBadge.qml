import QtQuick
import Shelf
import Ui

// What comes with it is no button: a star that shines, and words in its light. As wide as it is told to be.
VIPBonus {
  id: badge
  implicitHeight: 150
  VIPStar { anchors.fill: parent }
  Chip {
    visible: text !== ""
    text: badge.vipMultiplierText
    tone: Theme.red
    height: 40
    x: (badge.height - width) / 2
    anchors.bottom: parent.bottom
  }
  Caption {
    readonly property real room: badge.width - badge.height - 24
    x: badge.height + 12
    y: (badge.height - implicitHeight * scale) / 2
    transformOrigin: Item.TopLeft
    scale: Math.min(1, room / implicitWidth, (badge.height - 12) / implicitHeight)
    text: badge.vipText
    fontSize: 60
    lineHeight: 0.9
    color: Theme.soft
  }
}
