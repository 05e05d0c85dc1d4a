import QtQuick
import Cardhunter
import Ui

Maps {
  id: map
  camera: orbit
  mapImage: picture
  mapPoints: points
  userPicture: marker.face

  MapSky {
    id: sky
    anchors.fill: parent
    horizon: map.horizon
    heading: map.sight
    drift: map.skyboxrotation
    edge: {
      const far = 1500, way = map.sight * Math.PI / 180;
      const seen = map.ground.times(Qt.vector4d(map.stand.x + far * Math.sin(way), map.stand.y - far * Math.cos(way), 0, 1));
      return seen.y / seen.w;
    }
    MapGround { id: picture; anchors.fill: parent; groundTransform: map.ground; day: sky.day; veil: sky.veil }
  }
  Item {
    visible: marker.visible
    transform: Matrix4x4 { matrix: map.ground }
    // The radius must be smaller than the distance to the camera, because points behind the camera can't be
    // drawn.
    UserGroundMarker { x: map.stand.x; y: map.stand.y; heading: map.heading; reach: Math.min(100, 20000 / map.player.z) }
  }
  TouchOrbit {
    id: orbit
    anchors.fill: parent
    middle: Qt.point(width / 2, height * 0.68)
    focalLength: 1150
    xSpeed: -5
    ySpeed: 3
    pinchSpeed: 0.02 * distance
    offset: Qt.vector3d(0, 1, 0)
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
    // Pins slightly farther away are drawn over the user's picture, so that it doesn't hide their names.
    HunterMarker { id: marker; visible: map.isFound && map.player.z > 0; x: map.player.x; y: map.player.y; z: 0.6 * map.player.z }
  }
}
