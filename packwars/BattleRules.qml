pragma ComponentBehavior: Bound
import QtQuick
import Ui

Column {
  id: rules
  spacing: 44
  Repeater {
    model: [
      ["pack", "You and your opponent open the same type of five-card pack."],
      ["hand", "One side plays a card and picks two of its stats. The other answers with a card."],
      ["swords", "Add up both stats. The higher total wins the round."],
      ["cards", "Play for keeps: win a round, and both cards are yours."]
    ]
    Item {
      required property var modelData
      width: rules.width
      height: Math.max(110, words.implicitHeight)
      Icon {
        name: parent.modelData[0]
        color: Theme.cyan
        width: 96; height: 96
        anchors.verticalCenter: parent.verticalCenter
      }
      Label {
        id: words
        x: 150
        width: parent.width - x
        wrap: true
        fontSize: 54
        text: parent.modelData[1]
        anchors.verticalCenter: parent.verticalCenter
      }
    }
  }
}
