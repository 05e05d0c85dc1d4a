import QtQuick
import Celebration

// The flash when the two cards on the table collide
Rays {
  id: flash
  function start() { animation.restart(); }
  width: 1000; height: width
  count: 14
  opacity: 0
  ParallelAnimation {
    id: animation
    NumberAnimation {
      target: flash
      property: "scale"
      from: 0.3
      to: 1.3
      duration: 420
      easing.type: Easing.OutQuad
    }
    NumberAnimation {
      target: flash
      property: "opacity"
      from: 1
      to: 0
      duration: 420
      easing.type: Easing.InQuad
    }
  }
}
