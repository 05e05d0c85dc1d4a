import QtQuick
import Home
import Ui

AllAchievementCellview {
  id: cell
  progressionSlider: progress
  width: parent?.width ?? 0; height: 290
  sound: ""
  opacity: isPressed ? 0.7 : 1
  Panel {
    anchors { fill: parent; bottomMargin: 24 }
    color: Theme.raised
    border.color: cell.status === BadgeCellView.Ready ? Theme.gold : Theme.line
  }
  BadgeFace { id: badge; x: 20; y: 18; width: 230; height: 230; view: cell }
  Column {
    anchors {
      left: badge.right
      leftMargin: 36
      right: parent.right
      rightMargin: 36
      verticalCenter: badge.verticalCenter
    }
    spacing: 12
    Caption { text: cell.badgeName; width: parent.width; fontSize: 66 }
    Label { text: cell.badgetDescription; width: parent.width; color: Theme.dim; fontSize: Theme.small }
    ProgressBar { id: progress; width: parent.width; height: 60 }
  }
}
