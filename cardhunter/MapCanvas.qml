import QtQuick
import Cardhunter
import Ui

Maps {
  id: map
  camera: orbit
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
  TouchOrbit {
    id: orbit
    anchors.fill: parent
    middle: Qt.point(width / 2, height * 0.68)
    DragHandler {
      id: drag
      property point before
      target: null
      onActiveChanged: { before = Qt.point(0, 0); if (active) orbit.touch() }
      onActiveTranslationChanged: {
        const now = Qt.point(activeTranslation.x, activeTranslation.y)
        orbit.turn(Qt.point(now.x - before.x, now.y - before.y))
        before = now
      }
    }
    WheelHandler { onWheel: event => orbit.pinch(event.angleDelta.y / 120) }
  }
  Item {
    transform: Matrix4x4 { matrix: map.ground }
    HunterGround { x: map.stand.x; y: map.stand.y; heading: map.heading }
  }
  HunterMarker { x: map.player.x; y: map.player.y }
}
