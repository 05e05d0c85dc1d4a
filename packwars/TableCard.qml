import QtQuick
import Ui

// One of the two cards that meet. It is always drawn in one size, and scaled where it is smaller.
CardFace {
  id: card
  property real middleX
  property real middleY
  property real size: width  // as wide as it is seen
  width: 680
  enabled: false
  x: middleX - width / 2; y: middleY - height / 2
  scale: size / width

  function put(atX: real, atY: real, wide: real, angle: real) {
    flight.stop();
    middleX = atX; middleY = atY; size = wide; rotation = angle;
  }
  function fly(toX: real, toY: real, wide: real, angle: real, lasting: int, curve: int) {
    flight.stop();
    toX_.to = toX; toY_.to = toY; toSize.to = wide; toAngle.to = angle;
    for (const part of [toX_, toY_, toSize, toAngle]) { part.duration = lasting; part.easing.type = curve; }
    flight.start();
  }
  ParallelAnimation {
    id: flight
    NumberAnimation { id: toX_; target: card; property: "middleX" }
    NumberAnimation { id: toY_; target: card; property: "middleY" }
    NumberAnimation { id: toSize; target: card; property: "size" }
    NumberAnimation { id: toAngle; target: card; property: "rotation" }
  }
}
