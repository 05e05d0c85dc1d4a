import QtQuick
import Navigation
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
    anchors { top: parent.top; bottom: tabs.top; left: parent.left; right: parent.right; topMargin: bar.height }
    clip: true
  }
  BottomBar { id: tabs; hasNewCards: bar.redNotificationsIcon; anchors.bottom: parent.bottom; width: parent.width }
  TopBar { id: bar; width: parent.width }
  Item { id: top; anchors.fill: parent }
  Item { id: alerts; anchors.fill: parent; z: 2 }
}
