pragma ComponentBehavior: Bound
import QtQuick
import Ui

// A battle in a few lines, each with its picture.
Column {
  id: rules
  spacing: 44
  Repeater {
    model: [
      ["pack", "Two players open a pack of the same kind: five cards each."],
      ["hand", "Whoever leads a round lays down a card, and chooses two of its values. The other one answers."],
      ["swords", "Both values are added up. The higher sum wins the round."],
      ["cards", "The cards are at stake: whoever wins a round keeps both, for good."]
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
