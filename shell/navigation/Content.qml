import QtQuick
import Navigation

SceneHandler {
  id: scene
  mainCanvas: main
  topCanvas: top
  alertCanvas: alerts
  topPanel: bar

  Rectangle {
    anchors.fill: parent
    gradient: Gradient {
      GradientStop { position: 0; color: "#16213f" }
      GradientStop { position: 0.6; color: "#0b1020" }
    }
  }
  Item {
    id: main
    anchors { fill: parent; topMargin: bar.height }
    clip: true
  }
  TopPanel { id: bar; width: parent.width; height: 164 }
  Item { id: top; anchors.fill: parent }
  Item { id: alerts; anchors.fill: parent }
}
