import QtQuick
import Store
import Ui

// Shows the VIP time that comes with a purchase, next to a glowing star. Doesn't look like a button, because
// it can't be tapped. The text shrinks to fit the available width.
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
    readonly property real maxTextWidth: badge.width - badge.height - 24
    x: badge.height + 12
    y: (badge.height - implicitHeight * scale) / 2
    transformOrigin: Item.TopLeft
    scale: Math.min(1, maxTextWidth / implicitWidth, (badge.height - 12) / implicitHeight)
    text: badge.vipText
    fontSize: 60
    lineHeight: 0.9
    color: Theme.soft
  }
}
