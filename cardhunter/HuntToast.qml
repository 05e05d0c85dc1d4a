import QtQuick
import Ui

// A message that slides in over the map and stays until the user closes it.
MouseArea {
  id: toast
  property bool isShown: false
  property string text
  signal closed
  anchors.fill: parent
  enabled: isShown
  visible: panel.y > -panel.height
  onPressed: closed()
  onWheel: wheel => wheel.accepted = true
  onIsShownChanged: if (isShown) forceActiveFocus()
  Keys.onPressed: closed()

  Panel {
    id: panel
    width: 1240
    height: Math.max(370, Math.min(1500, message.implicitHeight + 119))
    anchors.horizontalCenter: parent.horizontalCenter
    y: toast.isShown ? 380 : -height
    color: "#f016213f"
    border { color: Theme.mint; width: 5 }
    Behavior on y { NumberAnimation { duration: 300; easing.type: Easing.OutQuad } }
    Caption {
      id: message
      anchors { fill: parent; margins: 50 }
      wrap: true
      bestFit: true
      fontSize: 105
      alignment: Qt.AlignCenter
      text: toast.text
    }
  }
}
