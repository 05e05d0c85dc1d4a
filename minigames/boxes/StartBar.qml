import QtQuick
import Boxes
import Ui

// The bar at the bottom of the start screen, with the button that starts or resumes a game. After a free
// game, it shows the price of another game, and the time until the next free one.
Item {
  id: bar
  required property MysteryBoxView view
  readonly property bool isRunning: view.offer === MysteryBoxView.Offer.RunningGame

  Spinner { anchors.centerIn: parent; visible: bar.view.offer === MysteryBoxView.Offer.Asking }
  Row {
    visible: bar.view.offer === MysteryBoxView.Offer.Unanswered
    anchors.centerIn: parent
    spacing: Theme.gap
    Label {
      text: "Couldn't load the game."
      color: Theme.soft
      anchors.verticalCenter: parent.verticalCenter
    }
    Button { kind: Button.Secondary; caption: "RELOAD"; onClicked: bar.view.Reload() }
  }
  Button {
    visible: bar.view.offer === MysteryBoxView.Offer.FreeGame || bar.isRunning
    anchors.fill: parent
    fontSize: 100
    caption: bar.isRunning ? "RESUME" : "FREE TO PLAY"
    onClicked: bar.view.StartGame()
  }
  Item {
    visible: bar.view.offer === MysteryBoxView.Offer.PaidGame
    anchors.fill: parent
    Icon {
      id: clock
      name: "clock"
      color: Theme.glow
      width: 100; height: 100
      anchors.verticalCenter: parent.verticalCenter
    }
    Column {
      anchors { left: clock.right; leftMargin: 30; verticalCenter: parent.verticalCenter }
      Caption { text: "NEXT FREE GAME"; color: Theme.soft; fontSize: 50 }
      Caption { text: bar.view.timerText; fontSize: 100 }
    }
    Button {
      id: pay
      anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
      width: 800
      Row {
        anchors.centerIn: parent
        spacing: 26
        Caption {
          text: "PLAY FOR"
          fontSize: 96
          color: pay.ink
          anchors.verticalCenter: parent.verticalCenter
        }
        CoinIcon { width: 92; border.color: "#b4620a"; anchors.verticalCenter: parent.verticalCenter }
        Caption {
          text: bar.view.price
          fontSize: 96
          color: pay.ink
          anchors.verticalCenter: parent.verticalCenter
        }
      }
      onClicked: bar.view.StartPayGame()
    }
  }
}
