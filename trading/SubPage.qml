import QtQuick
import Trading

// What fills a sub-screen: below the hub's tabs, where there are any.
Item {
  id: page
  readonly property bool isInHub: (parent?.parent as TradeViewController) !== null
  anchors { fill: parent; topMargin: page.isInHub ? 160 : 30 }
}
