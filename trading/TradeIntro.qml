import QtQuick
import Shell
import Ui

PopUpView {
  id: view
  Dialog {
    title: "WELCOME TO THE TRADING FLOOR"
    Column {
      width: parent.width
      spacing: 50
      CardFan { width: 700; first: 5; anchors.horizontalCenter: parent.horizontalCenter }
      IntroSteps {
        width: parent.width
        model: [
          { icon: "plus", name: "CREATE", text: "Swap cards you can spare for the ones you're missing." },
          { icon: "search", name: "TRADES", text: "See what others are offering, and place a bid." },
          { icon: "cards", name: "MY TRADES", text: "Respond to offers and keep track of your trades." }
        ]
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
