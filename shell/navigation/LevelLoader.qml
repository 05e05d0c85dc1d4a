pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Shell
import Ui

// The transition between scenes: stripes slide over the screen, a ball spins while the next scene is loading,
// and the stripes slide off on the other side.
LevelLoader {
  id: loader
  quarvAnimator: transition

  Picture {
    anchors.fill: parent
    sprite: loader.lastPicture
    fill: Picture.Stretch
    visible: transition.progress < 1
  }

  TransitionAnimation {
    id: transition
    anchors.fill: parent
    clip: true
    onEnd: opening.start()

    // Rises from 0 to 1 while the stripes cover the screen, then to 2 while they uncover it.
    property real progress: 0

    // Blocks taps on the scene below.
    MouseArea { anchors.fill: parent }

    Item {
      id: stripes
      anchors.centerIn: parent
      width: Math.hypot(transition.width, transition.height)
      height: width
      rotation: -28

      // Returns the progress of a stripe from 0 to 1. Each stripe starts a little later than the one above
      // it.
      function stripeProgress(time: real, index: int): real {
        return Math.min(1, Math.max(0, time * 1.4 - index * 0.04))
      }
      Repeater {
        model: 10
        Rectangle {
          id: stripe
          required property int index
          readonly property real entering: stripes.stripeProgress(transition.progress, index)
          readonly property real leaving: stripes.stripeProgress(transition.progress - 1, index)
          width: stripes.width
          height: stripes.height / 10 + 2
          x: (index % 2 ? 1 : -1) * width * (1 - entering - leaving)
          y: index * stripes.height / 10
          color: [Theme.court, "#1b274a", "#22305c"][index % 3]
          Rectangle { width: parent.width; height: 10; color: Theme.gold; visible: stripe.index % 5 === 2 }
        }
      }
    }
    Icon {
      name: "ball"
      anchors.centerIn: parent
      width: 300
      height: 300
      stroke: 1.4
      color: Theme.gold
      scale: Math.max(0, 1 - Math.abs(1 - transition.progress) * 2)
      RotationAnimation on rotation { from: 0; to: 360; duration: 800; loops: Animation.Infinite }
    }

    SequentialAnimation {
      running: true
      NumberAnimation {
        target: transition
        property: "progress"
        to: 1
        duration: 350
        easing.type: Easing.InOutQuad
      }
      ScriptAction { script: transition.OnStartLoopAnimation() }
    }
    SequentialAnimation {
      id: opening
      NumberAnimation {
        target: transition
        property: "progress"
        to: 2
        duration: 350
        easing.type: Easing.InOutQuad
      }
      ScriptAction { script: transition.OnAnimationCompletion() }
    }
  }
}
