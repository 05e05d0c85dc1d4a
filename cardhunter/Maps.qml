import QtQuick
import Cardhunter
import Ui

Maps {
  id: map
  camera: orbit
  mapImage: ground
  mapPoints: points
  userPicture: marker.picture

  MapSky {
    id: sky
    anchors.fill: parent
    horizon: map.horizon
    heading: map.cameraHeading
    skyRotation: map.skyboxrotation
    imageEdge: {
      const distance = 1500, angle = map.cameraHeading * Math.PI / 180;
      const x = map.userOnGround.x + distance * Math.sin(angle);
      const y = map.userOnGround.y - distance * Math.cos(angle);
      const point = map.groundTransform.times(Qt.vector4d(x, y, 0, 1));
      return point.y / point.w;
    }
    MapGround {
      id: ground
      anchors.fill: parent
      groundTransform: map.groundTransform
      daylight: sky.daylight
      overlay: sky.overlay
    }
  }
  Item {
    visible: marker.visible
    transform: Matrix4x4 { matrix: map.groundTransform }
    // The circles around the user shrink when the camera is close. Otherwise, parts of them would be behind
    // the camera, where they can't be drawn.
    UserGroundMarker {
      x: map.userOnGround.x; y: map.userOnGround.y
      heading: map.heading
      reach: Math.min(100, 20000 / map.player.z)
    }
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
      property real previousScale: 1
      target: null
      onActiveChanged: previousScale = 1
      onActiveScaleChanged: { orbit.pinch(500 * (activeScale - previousScale)); previousScale = activeScale }
    }
    WheelHandler { onWheel: event => orbit.pinch(event.angleDelta.y) }
  }
  Item {
    id: points
    // The factor 0.6 lowers the user's picture in the stacking order, so that it doesn't hide the names of
    // pins slightly behind it.
    HunterMarker {
      id: marker
      visible: map.isFound && map.player.z > 0
      x: map.player.x; y: map.player.y
      z: 0.6 * map.player.z
    }
  }
}
