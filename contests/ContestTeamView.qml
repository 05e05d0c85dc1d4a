pragma ComponentBehavior: Bound
import QtQuick
import Contests
import Feast
import Ui

ContestTeamView {
  id: view
  readonly property int columns: count > 4 ? 3 : 2
  mImagePlayerAvatar: face

  Floodlight { x: 60; rotation: -26; height: 1700 }
  Floodlight { x: parent.width - width - 60; rotation: 26; height: 1700 }

  UserPicture { id: face; x: Theme.margin; y: 44; width: 180; height: 180 }
  Caption { id: title; x: Theme.margin + (face.visible ? 220 : 0); y: 40; width: view.width - x - score.width - 80; height: 120; bestFit: true; fontSize: Theme.title; text: view.title }
  Caption { x: title.x; y: 160; text: view.subtitle; fontSize: 60; color: Theme.dim }
  Row {
    id: score
    anchors { right: parent.right; rightMargin: Theme.margin }
    y: 34
    spacing: 30
    Wreath { visible: view.rank > 0; rank: view.rank; width: 200; height: 200 }
    Column {
      anchors.verticalCenter: parent.verticalCenter
      Caption { text: view.points; fontSize: 130; color: Theme.glow; anchors.right: parent.right }
      Caption { text: "POINTS"; fontSize: Theme.note; color: Theme.dim; anchors.right: parent.right }
    }
  }
  ScrollView {
    anchors { fill: parent; topMargin: 290; bottomMargin: view.canEdit ? Theme.buttonHeight + 2 * Theme.gap : 0 }
    clip: true
    Item {
      width: view.width
      height: childrenRect.height + 60
      Repeater {
        model: view.count
        TeamViewItem {
          id: item
          required property int index
          readonly property int line: Math.floor(index / view.columns)
          readonly property int inLine: Math.min(view.columns, view.count - line * view.columns)
          cardWidth: view.columns > 2 ? 360 : 480
          isTappable: view.rank === 0
          x: view.width / 2 + (index % view.columns - (inLine - 1) / 2) * (cardWidth + 100) - width / 2
          y: 90 + line * (height + 40)
          Component.onCompleted: view.Fill(item, index)
        }
      }
    }
  }
  Button {
    visible: view.canEdit
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.gap; leftMargin: Theme.margin; rightMargin: Theme.margin }
    caption: "EDIT TEAM"
    onClicked: view.EditButtonAction()
  }
}
