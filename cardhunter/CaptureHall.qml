import QtQuick
import Cardhunter
import Engine
import Ui

// The room around the player: what the phone's camera sees, or, at a computer, a hall that turns with his view.
Item {
  id: room
  property alias heading: hall.heading
  property alias pitch: hall.pitch
  property alias middle: hall.middle
  property real light: 1  // of its lamps

  Rectangle { anchors.fill: parent; color: Theme.night }
  Hall {
    id: hall
    anchors.fill: parent
    visible: !camera.isThere
    opacity: isDrawn ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: 300 } }
  }
  CameraFeed { id: camera; anchors.fill: parent; visible: isThere }
  Rectangle { anchors.fill: parent; visible: room.light < 1; color: "#031210"; opacity: 0.85 * (1 - room.light) }
}
