import QtQuick
import Engine
import Home
import Ui

// A badge's picture. Until the user earns the badge, it is darkened and shows a lock. After they claim it, it
// shows a check mark.
Picture {
  id: face
  required property BadgeCellView view
  sprite: view.badgeImage
  color: view.status === BadgeCellView.Locked ? "#4a5a8c" : "white"
  Rectangle {
    visible: face.view.status !== BadgeCellView.Ready
    readonly property bool isClaimed: face.view.status === BadgeCellView.Claimed
    anchors { right: parent.right; bottom: parent.bottom; margins: 6 }
    width: 60; height: 60; radius: 30
    color: isClaimed ? Theme.green : Theme.raised
    border { color: Theme.court; width: 5 }
    Icon {
      anchors { fill: parent; margins: 14 }
      name: parent.isClaimed ? "check" : "lock"
      color: parent.isClaimed ? Theme.night : Theme.dim
      stroke: 3
    }
  }
}
