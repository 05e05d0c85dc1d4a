pragma ComponentBehavior: Bound
import QtQuick
import Ui

Column {
  id: rules
  spacing: 44
  Repeater {
    model: [
      ["pack", "Two players open the same kind of pack: five cards each."],
      ["hand", "The leader plays a card and picks two of its stats. The opponent answers with a card."],
      ["swords", "Add up both stats. The higher total wins the round."],
      ["cards", "You play for keeps: win a round, and both cards are yours for good."]
    ]
    Item {
      required property var modelData
      width: rules.width
      height: Math.max(110, words.implicitHeight)
      Icon { name: parent.modelData[0]; color: Theme.cyan; width: 96; height: 96; anchors.verticalCenter: parent.verticalCenter }
      Label { id: words; x: 150; width: parent.width - x; wrap: true; fontSize: 54; text: parent.modelData[1]; anchors.verticalCenter: parent.verticalCenter }
    }
  }
}
