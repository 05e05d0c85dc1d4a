pragma ComponentBehavior: Bound
import QtQuick
import Contests
import Engine
import Ui

ContestTeamsCell {
  id: row
  Tappable {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 36 }
    scale: isPressed ? 0.985 : 1
    onClicked: row.OnEditTeamAction()
    Panel { anchors.fill: parent }
    Caption { x: 44; y: 30; text: "TEAM " + row.number; fontSize: 92 }
    Caption { anchors { right: parent.right; rightMargin: 44 } y: 54; text: "MULTIPLIER " + row.multiplier + "/" + row.budget; fontSize: 60; color: Theme.dim }
    Row {
      x: 44; y: 168
      Repeater {
        model: ["PG", "SG", "SF", "PF", "C", "G", "F", "FLEX 1", "FLEX 2"]
        Item {
          id: place
          required property string modelData
          required property int index
          readonly property int value: row.places[index] ?? 0
          width: (row.width - 2 * Theme.margin - 88) / 9; height: 130
          Caption { text: place.value ? place.value + "x" : "-"; color: place.value ? Theme.glow : Theme.dim; fontSize: 76; anchors.horizontalCenter: parent.horizontalCenter }
          Caption { y: 86; text: place.modelData; color: Theme.dim; fontSize: Theme.small; anchors.horizontalCenter: parent.horizontalCenter }
        }
      }
    }
  }
}
