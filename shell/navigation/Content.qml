import QtQuick
import Shell
import Ui

// The template for all scenes with a top bar, a main screen and a bottom bar. The main screen is added at run
// time.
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
  // Contains the top and bottom bars, so disabling this item disables them, too.
  Item {
    id: top
    anchors.fill: parent
    BottomBar {
      id: tabs
      hasNewCards: bar.redNotificationsIcon
      anchors.bottom: parent.bottom
      width: parent.width
    }
    TopBar { id: bar; coinLayer: flyingCoins; width: parent.width }
  }
  Item { id: alerts; anchors.fill: parent }
  Item { id: flyingCoins; anchors.fill: parent }
}
