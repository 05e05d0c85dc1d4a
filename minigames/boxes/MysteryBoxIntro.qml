import QtQuick
import Shell
import Ui

PopUpView {
  id: view
  Scrim {}
  AlertFrame {
    anchors.centerIn: parent
    title: "MYSTERY BOX"
    Column {
      width: parent.width
      spacing: 50
      Repeater {
        model: [
          { icon: "gift", name: "OPEN A BOX", text: "Each point has four boxes. Open one to add its prize to your rewards." },
          { icon: "close", name: "WATCH OUT FOR FOULS", text: "Pay to stay in the game, or lose everything you've won." },
          { icon: "check", name: "RELAX AT SAFE POINTS", text: "Every fifth point is foul-free. Claim your rewards anytime." },
          { icon: "trophy", name: "GO FOR THE JACKPOT", text: "Reach point 50 for the biggest prizes." }
        ]
        Item {
          id: step
          required property var modelData
          width: parent?.width ?? 0
          height: words.height
          Icon {
            name: step.modelData.icon
            color: Theme.gold
            width: 100; height: 100
            anchors.verticalCenter: parent.verticalCenter
          }
          Column {
            id: words
            x: 150
            width: parent.width - x
            Caption { text: step.modelData.name; width: parent.width }
            Label { text: step.modelData.text; width: parent.width; wrap: true; color: Theme.soft }
          }
        }
      }
    }
    buttons: Button { caption: "LET'S PLAY"; isDefault: true; onClicked: view.OnCancelAction() }
  }
}
