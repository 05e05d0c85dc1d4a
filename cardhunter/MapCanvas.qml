import QtQuick
import Cardhunter
import Ui

Maps {
  id: map
  camera: orbit
  mapPoints: points
  userPicture: marker.face

  MapSky {
    anchors.fill: parent
    horizon: map.horizon
    heading: map.sight
    Item {
      transform: Matrix4x4 { matrix: map.ground }
      Rectangle { x: -1500; y: -1500; width: 3000; height: 3000; color: "#1a3159" }
      Repeater { model: 30; Rectangle { required property int index; x: -1500 + 100 * index; y: -1500; width: 10; height: 3000; color: "#5b83ba" } }
      Repeater { model: 30; Rectangle { required property int index; y: -1500 + 100 * index; x: -1500; height: 10; width: 3000; color: "#5b83ba" } }
    }
  }
  Item {
    visible: map.isFound
    transform: Matrix4x4 { matrix: map.ground }
    HunterGround { x: map.stand.x; y: map.stand.y; heading: map.heading }
  }
  TouchOrbit {
    id: orbit
    anchors.fill: parent
    middle: Qt.point(width / 2, height * 0.68)
    xSpeed: -5
    ySpeed: 3
    pinchSpeed: 0.02 * distance
    offset: Qt.vector3d(0, 4, 0)
    PinchHandler {
      property real before: 1
      target: null
      onActiveChanged: before = 1
      onActiveScaleChanged: { orbit.pinch(500 * (activeScale - before)); before = activeScale }
    }
    WheelHandler { onWheel: event => orbit.pinch(event.angleDelta.y) }
  }
  Item {
    id: points
    HunterMarker { id: marker; visible: map.isFound; x: map.player.x; y: map.player.y; z: map.player.z }
  }
}
