import QtQuick
import Shell
import Ui

PopUpView {
  id: view
  Dialog {
    title: "MYSTERY BOX"
    IntroSteps {
      width: parent.width
      model: [
        { icon: "gift", name: "OPEN A BOX", text: "Each point has four boxes. Open one to add its prize to your rewards." },
        { icon: "close", name: "WATCH OUT FOR FOULS", text: "Pay to stay in the game, or lose everything you've won." },
        { icon: "check", name: "RELAX AT SAFE POINTS", text: "Every fifth point is foul-free. Cash out within 24 hours." },
        { icon: "trophy", name: "GO FOR THE JACKPOT", text: "Reach point 50 for the biggest prizes." }
      ]
    }
    buttons: Button { caption: "LET'S PLAY"; isDefault: true; onClicked: view.OnCancelAction() }
  }
}
