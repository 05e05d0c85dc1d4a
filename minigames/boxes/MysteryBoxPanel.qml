import QtQuick
import Boxes
import Feast
import Ui

MysteryBoxView {
  id: view
  readonly property bool isPlaying: currentState === MysteryBoxView.MysteryBoxState.Game
  gamePage: game
  rewardPanelTransform: rewards
  rewardOfTheDayParentTransform: jackpot.tiles
  onRewardsHinted: hint.restart()

  Item {
    id: landing
    visible: !view.isPlaying
    anchors.fill: parent
    Rectangle {
      anchors.fill: parent
      gradient: Gradient {
        GradientStop { position: 0; color: "#0d0a24" }
        GradientStop { position: 0.45; color: "#2a1757" }
        GradientStop { position: 0.46; color: "#4a2b8c" }
        GradientStop { position: 1; color: "#0d0a20" }
      }
    }
    Rays { anchors.centerIn: stage; width: 2600; height: width; color: "#ffd25a"; opacity: 0.3; turns: true }

    Caption { x: Theme.margin; y: 34; text: "JACKPOT POINT"; color: Theme.glow; fontSize: 68 }
    IconButton { objectName: "info"; icon: "info"; anchors { right: parent.right; rightMargin: 10 } onClicked: view.InfoButtonAction() }
    JackpotStrip { id: jackpot; x: Theme.margin; y: 130; width: parent.width - 2 * x; height: 270 }

    Item {
      id: stage
      anchors { left: parent.left; right: parent.right; top: jackpot.bottom; bottom: strip.top; margins: Theme.gap }
      Glow { anchors.centerIn: parent; width: 1100; height: width; color: "#c0ffe08a" }
      Caption { anchors.centerIn: parent; text: "?"; fontSize: 500 }
    }

    ScrollView {
      id: strip
      isHorizontal: true
      isVertical: false
      height: 344
      anchors { left: parent.left; right: parent.right; bottom: foot.top; bottomMargin: Theme.gap }
      onDragStarted: hint.stop()
      Row { id: rewards; x: Theme.margin; height: strip.height; spacing: 24; rightPadding: Theme.margin }
      SequentialAnimation {
        id: hint
        PropertyAnimation { target: strip; property: "offset"; to: Qt.point(550, 0); duration: 1000; easing.type: Easing.InOutQuad }
        PropertyAnimation { target: strip; property: "offset"; to: Qt.point(0, 0); duration: 1000; easing.type: Easing.InOutQuad }
      }
    }

    Item {
      id: foot
      height: 180
      anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
      Spinner { anchors.centerIn: parent; visible: view.offer === MysteryBoxView.Offer.Asking }
      Row {
        visible: view.offer === MysteryBoxView.Offer.Unanswered
        anchors.centerIn: parent
        spacing: Theme.gap
        Label { text: "This could not be loaded."; color: Theme.soft; anchors.verticalCenter: parent.verticalCenter }
        Button { kind: Button.Secondary; caption: "RELOAD"; onClicked: view.Reload() }
      }
      Button {
        visible: view.offer === MysteryBoxView.Offer.FreeGame || view.offer === MysteryBoxView.Offer.RunningGame
        anchors.fill: parent
        fontSize: 100
        caption: view.offer === MysteryBoxView.Offer.FreeGame ? "FREE TO PLAY" : "RESUME"
        onClicked: view.StartGame()
      }
      Item {
        visible: view.offer === MysteryBoxView.Offer.PaidGame
        anchors.fill: parent
        Icon { id: clock; name: "clock"; color: Theme.glow; width: 100; height: 100; anchors.verticalCenter: parent.verticalCenter }
        Column {
          anchors { left: clock.right; leftMargin: 30; verticalCenter: parent.verticalCenter }
          Caption { text: "NEXT FREE GAME"; color: Theme.soft; fontSize: 50 }
          Caption { text: view.timerText; fontSize: 100 }
        }
        Button {
          anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
          width: 800
          fontSize: 90
          caption: "PLAY FOR " + view.price
          onClicked: view.StartPayGame()
        }
      }
    }
  }
  Item { id: game; anchors.fill: parent }
}
