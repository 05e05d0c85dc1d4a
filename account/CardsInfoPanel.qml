pragma ComponentBehavior: Bound
import QtQuick
import Account
import Navigation
import Ui

PopUpView {
  id: view
  Scrim { onTapped: view.OnCancelAction() }
  AlertFrame {
    anchors.centerIn: parent
    title: "ABOUT CARDS"
    isClosable: true
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: 44
      Repeater {
        model: [
          { icon: "cards", name: "BASE", text: "The heart of every collection. There is no end to them." },
          { icon: "star", name: "INSERT", text: "Special designs. Rarer than base cards, and worth more in a trade." },
          { icon: "trophy", name: "LIMITED", text: "Numbered copies: 7/250 is the seventh of only 250." },
          { icon: "lock", name: "VAULT", text: "Cards in your vault can't be traded by mistake." },
          { icon: "eye", name: "SHOWCASE", text: "What you put on show is what others see first on your profile." }
        ]
        Item {
          id: row
          required property var modelData
          width: parent?.width ?? 0
          height: words.height
          Icon { id: mark; name: row.modelData.icon; color: Theme.gold; width: 92; height: 92; anchors.verticalCenter: parent.verticalCenter }
          Column {
            id: words
            anchors { left: mark.right; leftMargin: 44; right: parent.right }
            Caption { text: row.modelData.name; width: parent.width }
            Label { text: row.modelData.text; width: parent.width; wrap: true; color: Theme.soft }
          }
        }
      }
      Item { width: 1; height: 20 }
    }
  }
}
