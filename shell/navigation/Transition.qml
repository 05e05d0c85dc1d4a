import QtQuick
import Navigation

LevelLoader {
  quarvAnimator: curtain

  TransitionAnimation {
    id: curtain
    anchors.fill: parent
    onEnd: opening.start()

    Rectangle { id: cover; width: parent.width; height: parent.height; x: -width; color: "#16213f" }

    SequentialAnimation {
      running: true
      NumberAnimation { target: cover; property: "x"; to: 0; duration: 250; easing.type: Easing.OutCubic }
      ScriptAction { script: curtain.OnStartLoopAnimation() }
    }
    SequentialAnimation {
      id: opening
      NumberAnimation { target: cover; property: "x"; to: cover.width; duration: 250; easing.type: Easing.InCubic }
      ScriptAction { script: curtain.OnAnimationCompletion() }
    }
  }
}
