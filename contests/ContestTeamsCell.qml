pragma ComponentBehavior: Bound
import QtQuick
import Contests
import Engine
import Ui

ContestTeamsCell {
  id: row
  Tappable {
    id: frame
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 36 }
    scale: isPressed ? 0.985 : 1
    onClicked: row.OnEditTeamAction()
    Panel { anchors.fill: parent }
    Caption { id: name; x: 44; y: 30; text: "TEAM " + row.number; fontSize: 92 }
    Caption {
      x: name.x + name.width + 40; y: 58
      text: "MULTIPLIER " + row.multiplier + "/" + row.budget
      fontSize: 56
      color: Theme.dim
    }
    Caption {
      anchors { right: parent.right; rightMargin: 44 }
      y: 30
      text: row.points
      fontSize: 92
      color: Theme.glow
    }
    Repeater {
      model: ["PG", "SG", "SF", "PF", "C", "G", "F", "FLEX 1", "FLEX 2"]
      Item {
        id: place
        required property string modelData
        required property int index
        readonly property int multiplier: row.places[index] ?? 0
        width: (frame.width - 88 + 14) / 9 - 14
        x: 44 + index * (width + 14); y: 176
        Rectangle {
          width: parent.width; height: width * 1.4
          radius: width * 0.07
          color: Theme.night
          border { color: Theme.line; width: 3 }
        }
        TeamCard {
          id: card
          width: parent.width
          Connections {
            target: row
            function onCardsLoaded(): void {
              row.Fill(card, place.index);
              card.isCaptain = row.IsCaptain(place.index);
            }
          }
        }
        Caption {
          y: place.width * 1.4 + 10
          text: place.multiplier ? place.multiplier + "x" : "-"
          color: place.multiplier ? Theme.glow : Theme.dim
          fontSize: 64
          anchors.horizontalCenter: parent.horizontalCenter
        }
        Caption {
          y: place.width * 1.4 + 82
          text: place.modelData
          color: Theme.dim
          fontSize: Theme.small
          anchors.horizontalCenter: parent.horizontalCenter
        }
      }
    }
  }
}
