pragma ComponentBehavior: Bound
import QtQuick
import Shell
import Ui

PopUpView {
  id: view
  Scrim {}
  AlertFrame {
    anchors.centerIn: parent
    title: "WELCOME TO THE TRADING FLOOR"
    Column {
      width: parent.width
      spacing: 50
      CardFan { width: 700; first: 5; anchors.horizontalCenter: parent.horizontalCenter }
      Repeater {
        model: [
          { icon: "plus", name: "CREATE", text: "Offer the cards that you can spare for those that you miss." },
          { icon: "search", name: "TRADES", text: "See what others offer, and make them a bid." },
          { icon: "cards", name: "MY TRADES", text: "Answer those who want your cards, and follow your own offers." }
        ]
        Item {
          id: tab
          required property var modelData
          width: parent?.width ?? 0
          height: words.height
          Icon { name: tab.modelData.icon; color: Theme.gold; width: 100; height: 100; anchors.verticalCenter: parent.verticalCenter }
          Column {
            id: words
            x: 150
            width: parent.width - x
            Caption { text: tab.modelData.name; width: parent.width }
            Label { text: tab.modelData.text; width: parent.width; wrap: true; color: Theme.soft }
          }
        }
      }
    }
    buttons: Button { objectName: "OkButton"; caption: "OK"; isDefault: true; onClicked: view.OnCancelAction() }
  }
}
