import QtQuick
import Contests
import Engine
import Ui

MultiContestCell {
  id: row
  Tappable {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 36 }
    scale: isPressed ? 0.985 : 1
    onClicked: row.EnterContest()
    Panel { anchors.fill: parent }
    Caption { x: 44; y: 30; width: parent.width - 88; text: row.name; fontSize: 112 }
    Row {
      x: 44; y: 172
      spacing: 40
      Caption { text: row.games; fontSize: 54; color: Theme.soft }
      Caption { text: row.seats; fontSize: 54; color: Theme.soft }
      Caption { text: row.isJoined ? "JOINED" : row.fee; fontSize: 54; color: Theme.gold }
      Caption { text: row.prize; fontSize: 54; color: Theme.glow }
    }
    Caption { x: 44; y: 364; text: row.time; color: row.isUrgent ? Theme.red : Theme.ink; fontSize: 92 }
  }
}
