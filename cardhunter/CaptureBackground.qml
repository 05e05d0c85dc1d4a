import QtQuick
import Cardhunter
import Engine
import Ui

// The background of the capture screen: the camera feed or, without a camera, a basketball arena that turns
// with the view.
Item {
  id: background
  property alias heading: panorama.heading
  property alias pitch: panorama.pitch
  property alias middle: panorama.middle
  property alias zoom: panorama.zoom
  property real brightness: 1  // from 0 to 1

  Rectangle { anchors.fill: parent; color: Theme.night }
  Panorama {
    id: panorama
    anchors.fill: parent
    visible: !camera.isThere
    opacity: isDrawn ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: 300 } }
  }
  CameraFeed { id: camera; anchors.fill: parent; visible: isThere }
  Rectangle {
    anchors.fill: parent
    visible: background.brightness < 1
    color: "#031210"
    opacity: 0.85 * (1 - background.brightness)
  }
}
