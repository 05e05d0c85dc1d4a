import QtQuick
import Boxes
import Celebration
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
    readonly property bool isRunning: view.offer === MysteryBoxView.Offer.RunningGame
    visible: !view.isPlaying
    anchors.fill: parent
    MysteryBoxBackground { anchors.fill: parent; tone: "#6a3fd0"; horizon: stage.y + stage.height * 0.55 }
    Rays {
      x: (parent.width - width) / 2
      y: box.y + 200 - height / 2
      width: 2600; height: width
      color: Theme.glow
      opacity: 0.22
      turns: true
    }

    Caption { x: Theme.margin; y: 34; text: "JACKPOT POINT"; color: Theme.glow; fontSize: 68 }
    IconButton {
      objectName: "info"
      icon: "info"
      anchors { right: parent.right; rightMargin: 10 }
      onClicked: view.InfoButtonAction()
    }
    JackpotStrip { id: jackpot; x: Theme.margin; y: 130; width: parent.width - 2 * x; height: 270 }
    PointProgressBar {
      id: progressBar
      x: Theme.margin
      anchors { top: jackpot.bottom; topMargin: 10 }
      width: parent.width - 2 * x
      span: 50
      point: landing.isRunning ? view.point : 0
    }

    Item {
      id: stage
      anchors {
        left: parent.left
        right: parent.right
        top: progressBar.bottom
        bottom: strip.top
        bottomMargin: Theme.gap
      }
      Caption {
        id: point
        visible: landing.isRunning
        text: "POINT " + view.point
        fontSize: 130
        anchors.horizontalCenter: parent.horizontalCenter
      }
    }
    GlowingBox {
      id: box
      readonly property real room: stage.height - (landing.isRunning ? point.height : 50)
      x: (parent.width - width) / 2
      y: stage.y + stage.height - height - Math.max(0, room - height * scale) * 0.4
      scale: Math.min(1.4, room / height)
      transformOrigin: Item.Bottom
    }

    ScrollView {
      id: strip
      isHorizontal: true
      isVertical: false
      height: 344
      anchors { left: parent.left; right: parent.right; bottom: footer.top; bottomMargin: Theme.gap }
      onDragStarted: hint.stop()
      Row { id: rewards; x: Theme.margin; height: strip.height; spacing: 24; rightPadding: Theme.margin }
      SequentialAnimation {
        id: hint
        PropertyAnimation {
          target: strip
          property: "offset"
          to: Qt.point(550, 0)
          duration: 1000
          easing.type: Easing.InOutQuad
        }
        PropertyAnimation {
          target: strip
          property: "offset"
          to: Qt.point(0, 0)
          duration: 1000
          easing.type: Easing.InOutQuad
        }
      }
    }

    StartBar {
      id: footer
      view: view
      height: 180
      anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
    }
  }
  Item { id: game; anchors.fill: parent }
}
