import QtQuick
import Engine
import Home
import Ui

AchievementCell {
  id: cell
  width: 1536; height: 460
  thumbnail: thumbnail
  progress: progress
  content: badges

  Panel {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 28 }
    border.color: cell.isClaimable ? Theme.gold : Theme.line
    Picture { id: thumbnail; x: 36; y: 32; width: 132; height: 132 }
    Column {
      anchors {
        left: thumbnail.right
        leftMargin: 32
        right: all.left
        rightMargin: 20
        verticalCenter: thumbnail.verticalCenter
      }
      spacing: 6
      Caption { text: cell.title; width: parent.width }
      Label { text: cell.description; width: parent.width; color: Theme.dim; fontSize: Theme.small }
    }
    Button {
      id: all
      anchors { right: parent.right; rightMargin: 24; verticalCenter: thumbnail.verticalCenter }
      width: 280; height: 110
      kind: Button.Quiet
      caption: "VIEW ALL"
      fontSize: Theme.note
      onClicked: cell.OpenViewAllAchievementView()
    }
    ScrollView {
      x: 24; y: 194
      width: 5 * 186 + 20; height: 210
      isHorizontal: true
      isVertical: false
      Row { id: badges }
    }
    Button {
      visible: cell.isClaimable
      anchors.centerIn: progress
      width: 360
      caption: "CLAIM"
      onClicked: cell.ClaimApi()
    }
    ProgressBar { id: progress; anchors { right: parent.right; rightMargin: 36 } y: 262; width: 360 }
  }
}
