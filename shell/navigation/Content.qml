import QtQuick
import Shell
import Ui

// What every content scene is made of; its main screen comes in between the bars.
SceneHandler {
  mainCanvas: main
  topCanvas: top
  alertCanvas: alerts
  topPanel: bar

  Backdrop { anchors.fill: parent }
  Item {
    id: main
    anchors { fill: parent; topMargin: bar.height; bottomMargin: tabs.height }
    clip: true
  }
  // Disabling it blocks the bars, too.
  Item {
    id: top
    anchors.fill: parent
    BottomBar { id: tabs; hasNewCards: bar.redNotificationsIcon; anchors.bottom: parent.bottom; width: parent.width }
    TopBar { id: bar; sky: sky; width: parent.width }
  }
  Item { id: alerts; anchors.fill: parent }
  Item { id: sky; anchors.fill: parent }
}
