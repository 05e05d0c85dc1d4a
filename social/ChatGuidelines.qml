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
  Scrim { onTapped: view.OnCancelAction() }
  AlertFrame {
    anchors.centerIn: parent
    title: "HOW WE TALK HERE"
    Column {
      width: parent.width
      spacing: 44
      Rule { icon: "heart"; title: "BE KIND"; text: "There is a person behind every card. Tease the team, not its fans." }
      Rule { icon: "lock"; title: "KEEP YOUR SECRETS"; text: "No passwords, addresses or phone numbers. Nobody from the league ever asks for them." }
      Rule { icon: "trade"; title: "TRADE ON THE TRADING FLOOR"; text: "Only there does everybody get what was agreed. Never send a card or money on a promise." }
      Rule { icon: "quest"; title: "SPEAK UP"; text: "Flag a message that hurts. Whoever won't stop can be blocked: pull his row in PLAYERS to the left." }
    }
    buttons: Button { isDefault: true; objectName: "Right"; caption: "GOT IT"; onClicked: view.OnCancelAction() }
  }
}
