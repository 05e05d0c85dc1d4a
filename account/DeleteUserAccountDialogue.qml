import QtQuick
import Account
import Ui

DeleteUserAccountDialogue {
  id: dialogue
  Dialog {
    title: "DELETE ACCOUNT"
    Column {
      width: parent.width
      spacing: 50
      bottomPadding: 51
      Label {
        width: parent.width
        wrap: true
        color: Theme.soft
        fontSize: 52
        text: "You'll lose your name, cards, packs and coins for good."
      }
      Item {
        width: parent.width
        height: consent.height
        Toggle { id: consent; objectName: "consent"; anchors.verticalCenter: parent.verticalCenter }
        Caption {
          text: "I UNDERSTAND"
          anchors { left: consent.right; leftMargin: 40; verticalCenter: parent.verticalCenter }
        }
      }
    }
    buttons: [
      Button { caption: "CANCEL"; kind: Button.Secondary; width: 560; onClicked: dialogue.OnCancelAction() },
      Button { caption: "PROCEED"; width: 560; enabled: consent.isOn; onClicked: dialogue.OnProceedeAction() }
    ]
  }
}
