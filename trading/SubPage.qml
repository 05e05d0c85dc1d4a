import QtQuick
import Trading
import Ui

// The content area of a sub-screen. In the trade scene, it starts below the scene's tabs. In other scenes, it
// has a background that covers the screen behind it.
Item {
  id: page
  readonly property bool isInHub: (parent?.parent as TradeViewController) !== null
  anchors { fill: parent; topMargin: page.isInHub ? 160 : 30 }
  Item {
    visible: !page.isInHub
    anchors { fill: parent; topMargin: -30 }
    Backdrop { anchors.fill: parent }
    MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  }
}
