import QtQuick
import Engine
import Trading
import Ui

TradeMatchConfirmation {
  id: view
  users: [one, two, three, four, five]
  mCardsGive: give.cards
  mCardsWant: want.cards
  mComments: comment

  component User: TCPlayerCell {
    playerImage: face
    playerName: name
    width: 236
    height: 226
    UserPicture { id: face; width: 150; height: 150; anchors.horizontalCenter: parent.horizontalCenter }
    Caption { id: name; y: 164; width: parent.width; alignment: Qt.AlignHCenter; fontSize: Theme.note }
  }
  component Side: Column {
    property alias cards: cards
    property string caption
    property color tone: Theme.dim
    width: parent.width
    spacing: 16
    Caption { text: parent.caption; color: parent.tone }
    TradeCards { id: cards; width: parent.width; height: Math.max(180, Math.min(400, view.height / 2 - 760)) }
  }

  Scrim {}
  AlertFrame {
    anchors.centerIn: parent
    title: "TRADE CONFIRMATION"
    Column {
      width: parent.width
      spacing: Theme.gap
      Row {
        anchors.horizontalCenter: parent.horizontalCenter
        User { id: one }
        User { id: two }
        User { id: three }
        User { id: four }
        User { id: five }
      }
      Side { id: give; caption: "YOU GIVE" }
      Side { id: want; caption: "YOU GET"; tone: Theme.cyan }
      TextArea { id: comment; width: parent.width; height: 200; placeholder: "Add a comment"; characterLimit: 200 }
    }
    buttons: [
      Button { caption: "EDIT"; kind: Button.Secondary; width: 560; onClicked: view.OnCancelAction() },
      Button { isDefault: true; caption: "SEND"; width: 560; onClicked: view.OnDone() }
    ]
  }
}
