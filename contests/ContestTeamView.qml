pragma ComponentBehavior: Bound
import QtQuick
import Contests
import Celebration
import Shell
import Ui

ContestTeamView {
  id: view
  readonly property int columns: count > 4 ? 3 : 2
  readonly property int rowCount: Math.ceil(count / columns)
  mImagePlayerAvatar: face

  ContestFloor { anchors.fill: parent; centerY: height * 0.58; hasSpotlight: false }

  UserPicture { id: face; x: Theme.margin; y: 30; width: 180; height: 180 }
  Caption {
    id: title
    x: Theme.margin + (face.visible ? 220 : 0); y: 26
    width: score.x - x - 40; height: 120
    bestFit: true
    fontSize: Theme.title
    text: view.title
  }
  Caption { x: title.x; y: 144; text: view.subtitle; fontSize: 60; color: Theme.soft }
  Row {
    id: score
    anchors { right: parent.right; rightMargin: Theme.margin }
    y: 20
    spacing: 30
    Wreath { visible: view.rank > 0; rank: view.rank; width: 200; height: 200 }
    Column {
      anchors.verticalCenter: parent.verticalCenter
      Caption { text: view.points; fontSize: 120; color: Theme.glow; anchors.right: parent.right }
      Caption { text: "POINTS"; fontSize: Theme.note; color: Theme.soft; anchors.right: parent.right }
    }
  }
  ScrollView {
    id: scroll
    anchors { fill: parent; topMargin: 230; bottomMargin: view.canEdit ? edit.height + Theme.gap : 0 }
    clip: true
    Item {
      width: view.width
      height: childrenRect.y + childrenRect.height + 20
      Repeater {
        model: view.count
        TeamViewItem {
          id: item
          required property int index
          readonly property int row: Math.floor(index / view.columns)
          readonly property int cardsInRow: Math.min(view.columns, view.count - row * view.columns)
          isTappable: view.rank === 0
          // the width with which all rows fit on the screen
          readonly property real fittingWidth: ((scroll.height - 90) / view.rowCount - 150) / 1.4
          width: Math.max(260, Math.min(view.columns > 2 ? 350 : 480, fittingWidth))
          x: view.width / 2 + (index % view.columns - (cardsInRow - 1) / 2) * (width + 110) - width / 2
          y: 80 + row * (height + 20)
          z: view.rowCount - row  // so that the captain's crown doesn't cover the points in the row above
          Component.onCompleted: view.Fill(item, index)
        }
      }
    }
  }
  Button {
    id: edit
    visible: view.canEdit
    anchors {
      left: parent.left
      right: parent.right
      bottom: parent.bottom
      margins: Theme.gap
      leftMargin: Theme.margin
      rightMargin: Theme.margin
    }
    caption: "EDIT TEAM"
    onClicked: view.EditButtonAction()
  }
}
