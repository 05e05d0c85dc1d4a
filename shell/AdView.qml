pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Shell
import Ui

// An ad that earns the user coins: a video with a progress bar, or an offer. It doesn't match the game's
// style, because it stands in for the ad network's own screen.
AdView {
  id: ad
  anchors.fill: parent

  Rectangle { anchors.fill: parent; color: Theme.abyss }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  Item {
    id: stage
    anchors {
      left: parent.left
      right: parent.right
      top: parent.top
      bottom: footer.top
      margins: Theme.margin
      bottomMargin: Theme.gap
    }
    clip: true
    Rectangle {
      anchors.fill: parent
      radius: Theme.radius
      gradient: Gradient {
        GradientStop { position: 0; color: "#27408b" }
        GradientStop { position: 1; color: "#7d2bd0" }
      }
      Stripes { anchors.fill: parent; step: 260; opacity: 0.07; radius: Theme.radius }
    }
    Label { x: 50; y: 36; text: "ADVERTISEMENT"; color: Theme.soft; fontSize: Theme.small }
    CardFan {
      id: players
      first: ad.name.length
      width: Math.min(1100, stage.height * 0.7)
      scale: 1 + 0.2 * ad.progress
      anchors { centerIn: parent; verticalCenterOffset: -slogan.height / 2 }
    }
    Column {
      id: slogan
      anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 50 }
      spacing: 16
      Caption {
        width: parent.width; height: 150
        bestFit: true
        fontSize: 140
        text: ad.name
        alignment: Qt.AlignHCenter
      }
      Label {
        width: parent.width
        wrap: true
        text: ad.text
        alignment: Qt.AlignHCenter
        color: Theme.soft
        fontSize: 50
      }
    }
  }
  Column {
    id: footer
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
    spacing: Theme.gap
    Label {
      width: parent.width
      wrap: true
      alignment: Qt.AlignHCenter
      text: ad.isEarned ? "Nice work! You earned " + ad.coins + " coins. Tap CLAIM to get them."
          : ad.isVideo ? "Watch to the end for " + ad.coins + " coins" : "This is a demo offer. Complete it with one tap for " + ad.coins + " coins."
    }
    ProgressBar {
      visible: ad.isVideo && !ad.isEarned
      width: parent.width
      height: 30
      tone: Theme.gold
      value: ad.progress
    }
    Button {
      visible: !ad.isVideo && !ad.isEarned
      width: parent.width
      caption: "COMPLETE OFFER"
      onClicked: ad.Finish()
    }
    Button {
      width: parent.width
      kind: ad.isEarned ? Button.Primary : Button.Secondary
      caption: ad.isEarned ? "OK" : "CLOSE"
      onClicked: ad.OnCancelAction()
    }
  }
}
