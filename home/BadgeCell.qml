import QtQuick
import Home
import Ui

BadgeCellView {
  id: badge
  width: 186; height: 200
  scale: isPressed ? 0.94 : 1
  Glow { visible: badge.mark === BadgeCellView.Ready; anchors { fill: parent; margins: -14 } color: Theme.glow }
  BadgeFace { anchors.fill: parent; view: badge }
}
