import QtQuick
import Shell
import Ui

PopUpView {
  id: view
  component Rule: Item {
    property alias icon: sign.name
    property alias title: heading.text
    property alias text: words.text
    width: parent ? parent.width : 0
    height: Math.max(130, words.y + words.implicitHeight)
    Icon { id: sign; y: 10; width: 84; height: 84; color: Theme.gold }
    Caption { id: heading; x: 140; width: parent.width - x; fontSize: 64 }
    Label { id: words; x: 140; y: 76; width: parent.width - x; wrap: true; color: Theme.soft }
  }
  Dialog {
    title: "HOUSE RULES"
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: 44
      Rule {
        icon: "heart"
        title: "BE KIND"
        text: "There's a person behind every card. Trash-talk the team, not its fans."
      }
      Rule {
        icon: "lock"
        title: "KEEP IT PRIVATE"
        text: "Don't share passwords, addresses or phone numbers. We'll never ask for them in a chat."
      }
      Rule {
        icon: "trade"
        title: "TRADE ON THE TRADING FLOOR"
        text: "It's the only place where a deal is a deal. Never send cards or money on a promise."
      }
      Rule {
        icon: "quest"
        title: "SPEAK UP"
        text: "Flag hurtful messages. If someone keeps messaging you, swipe left on them in PLAYERS and block them."
      }
    }
    buttons: Button {
      isDefault: true
      objectName: "Right"
      caption: "GOT IT"
      onClicked: view.OnCancelAction()
    }
  }
}
