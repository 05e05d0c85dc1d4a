import QtQuick
import Cardhunter
import Engine
import Ui

// The background of the capture screen: the camera feed or, without a camera, a basketball hall that turns
// with the view.
Item {
  id: room
  property alias heading: hall.heading
  property alias pitch: hall.pitch
  property alias middle: hall.middle
  property real light: 1  // brightness, 0 to 1

  Rectangle { anchors.fill: parent; color: Theme.night }
  Panorama {
    id: hall
    anchors.fill: parent
    visible: !camera.isThere
    opacity: isDrawn ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: 300 } }
  }
  CameraFeed { id: camera; anchors.fill: parent; visible: isThere }
  Rectangle { anchors.fill: parent; visible: room.light < 1; color: "#031210"; opacity: 0.85 * (1 - room.light) }
}
