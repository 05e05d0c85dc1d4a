import QtQuick
import Packwars
import Ui

PackwarUserbattleView {
  id: view
  userImage: me

  component Figure: Column {
    property alias number: number.text
    property alias word: word.text
    Caption { id: number; fontSize: 170; anchors.horizontalCenter: parent.horizontalCenter }
    Caption { id: word; fontSize: Theme.note; color: Theme.dim; anchors.horizontalCenter: parent.horizontalCenter }
  }
  IconButton { objectName: "info"; icon: "info"; anchors { right: parent.right; rightMargin: 10 } y: 10; onClicked: view.InfoButtonAction() }
  UserPicture { id: me; y: 300; width: 400; height: 400; anchors.horizontalCenter: parent.horizontalCenter }
  Caption { text: view.userName; y: 720; fontSize: Theme.title; anchors.horizontalCenter: parent.horizontalCenter }
  Row {
    anchors { bottom: start.top; bottomMargin: 60; horizontalCenter: parent.horizontalCenter }
    spacing: 200
    Figure { number: view.rank || "-"; word: "RANK" }
    Figure { number: view.battleWon; word: "WON" }
    Figure { number: view.battleLost; word: "LOST" }
  }
  Button {
    id: start
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
    caption: view.battleStatus
    enabled: view.face === PackwarUserbattleView.Start
    onClicked: view.OnStartTapAction()
  }
}
