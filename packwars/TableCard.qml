import QtQuick
import Ui

// One of the two cards on the table. Its animations change the scale instead of the width, because a new
// width would repaint the card in every frame.
Item {
  id: card
  property alias face: face
  property bool isShown
  property bool isAway  // has flown to the winner
  property bool isBeaten
  property real middleX
  property real middleY
  property real size: width  // visible width
  visible: isShown && !isAway
  width: 680; height: width * 1.4
  x: middleX - width / 2; y: middleY - height / 2
  scale: size / width

  function put(atX: real, atY: real, wide: real, angle: real) {
    flight.stop();
    middleX = atX; middleY = atY; size = wide; rotation = angle;
  }
  function fly(atX: real, atY: real, wide: real, angle: real, lasting: int, curve: int) {
    flight.stop();
    across.to = atX; down.to = atY; growth.to = wide; turn.to = angle;
    for (const part of [across, down, growth, turn]) { part.duration = lasting; part.easing.type = curve; }
    flight.start();
  }
  ParallelAnimation {
    id: flight
    NumberAnimation { id: across; target: card; property: "middleX" }
    NumberAnimation { id: down; target: card; property: "middleY" }
    NumberAnimation { id: growth; target: card; property: "size" }
    NumberAnimation { id: turn; target: card; property: "rotation" }
  }

  CardFace { id: face; anchors.fill: parent; enabled: false }
  Rectangle {
    anchors.fill: parent
    radius: width * 0.075
    color: "#081126"
    opacity: card.isBeaten ? 0.55 : 0
    visible: opacity > 0
    Behavior on opacity { NumberAnimation { duration: 250 } }
  }
}
