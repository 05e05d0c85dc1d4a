import QtQuick
import Trading
import Ui

// What fills a sub-screen: below the hub's tabs, where there are any. Elsewhere it hides what it lies over.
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
