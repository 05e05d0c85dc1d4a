import QtQuick
import Ui

// A form over the whole screen: the way back, a title, and what is to be filled in.
Item {
  id: page
  property alias title: title
  default property alias fields: column.data
  signal back()
  anchors.fill: parent

  Backdrop { anchors.fill: parent }
  MouseArea { anchors.fill: parent }
  IconButton { icon: "back"; x: 20; y: 40; onClicked: page.back() }
  Caption {
    id: title
    anchors.horizontalCenter: parent.horizontalCenter
    y: 52
    fontSize: Theme.title
  }
  Column {
    id: column
    width: 1200
    anchors.horizontalCenter: parent.horizontalCenter
    y: Math.max(300, (page.height - height) * 0.42)
    spacing: 44
  }
}
