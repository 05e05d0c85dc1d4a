import QtQuick

// A circle on the floor, drawn in perspective and centered on its parent's origin.
Rectangle {
  id: ring
  property real heightRatio: 0.36
  height: width
  radius: width / 2
  x: -width / 2
  y: -width / 2
  transform: Scale { origin { x: ring.width / 2; y: ring.width / 2 } yScale: ring.heightRatio }
}
