import QtQuick
import Home
import Ui

BadgeCellView {
  id: badge
  width: 186; height: 200
  scale: isPressed ? 0.94 : 1
  Rectangle {
    visible: badge.status === BadgeCellView.Ready
    anchors.centerIn: parent
    width: parent.width - 4; height: width; radius: width / 2
    color: "#50ffe673"
    border { color: Theme.glow; width: 5 }
  }
  BadgeFace { anchors.fill: parent; view: badge }
}
