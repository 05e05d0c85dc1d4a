import QtQuick
import Engine
import Ui

ButtonBase {
  id: row
  property alias icon: mark.name
  property color tone: Theme.ink
  property string info  // object name of the info button, or empty to hide the button
  signal infoTapped
  width: parent?.width ?? 0
  height: 144
  Panel { anchors.fill: parent; color: row.isPressed ? Theme.raised : Theme.court }
  Icon {
    id: mark
    x: 40
    width: 64; height: 64
    anchors.verticalCenter: parent.verticalCenter
    color: row.tone === Theme.ink ? Theme.gold : row.tone
  }
  Caption {
    x: 150
    width: parent.width - x - (row.info ? 260 : 130)
    anchors.verticalCenter: parent.verticalCenter
    text: row.caption
    color: row.tone
    fontSize: 66
  }
  IconButton {
    visible: row.info !== ""
    objectName: row.info
    icon: "info"
    color: Theme.dim
    anchors { right: arrow.left; verticalCenter: parent.verticalCenter }
    onClicked: row.infoTapped()
  }
  Icon {
    id: arrow
    name: "next"
    color: Theme.dim
    width: 52; height: 52
    anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter }
  }
}
