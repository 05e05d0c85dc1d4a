import QtQuick
import Packwars
import Shell
import Ui

LeaderBoardAlertView {
  id: view
  playerImage: face

  component Figure: Column {
    property alias number: number.text
    property alias word: word.text
    property alias tone: number.color
    width: parent.width / 3
    Caption { id: number; fontSize: 170; anchors.horizontalCenter: parent.horizontalCenter }
    Caption {
      id: word
      fontSize: Theme.note
      color: Theme.dim
      anchors.horizontalCenter: parent.horizontalCenter
    }
  }
  Dialog {
    title: view.playerName
    isClosable: true
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: 50
      UserPicture { id: face; width: 360; height: 360; anchors.horizontalCenter: parent.horizontalCenter }
      Row {
        width: parent.width
        Figure { number: view.wins; word: "WON"; tone: Theme.green }
        Figure { number: view.lost; word: "LOST"; tone: Theme.red }
        Figure { number: view.winPercent + "%"; word: "WIN RATE" }
      }
    }
  }
}
