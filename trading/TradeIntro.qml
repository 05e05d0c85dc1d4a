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
          { icon: "plus", name: "CREATE", text: "Swap cards you can spare for the ones you're missing." },
          { icon: "search", name: "TRADES", text: "See what others are offering, and place a bid." },
          { icon: "cards", name: "MY TRADES", text: "Respond to offers and keep track of your trades." }
        ]
        Item {
          id: tab
          required property var modelData
          width: parent?.width ?? 0
          height: words.height
          Icon {
            name: tab.modelData.icon
            color: Theme.gold
            width: 100; height: 100
            anchors.verticalCenter: parent.verticalCenter
          }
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
    buttons: Button {
      objectName: "OkButton"
      caption: "OK"
      isDefault: true
      onClicked: view.OnCancelAction()
    }
  }
}
