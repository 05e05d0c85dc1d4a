import QtQuick
import Offers
import Ui

// The VIP bonus: a glowing star and a line of text. It can't be tapped, so it must not look like a button.
// The text shrinks to fit the width of this item.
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
