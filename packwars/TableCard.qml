import QtQuick
import Ui

// One of the two cards on the table. Its animations change the scale instead of the width, because a new
// width would repaint the card in every frame.
Item {
  id: card
  property alias face: face
  property bool isMine: true
  property bool isShown
  property bool isGone  // the card has been moved to the winner's side
  property bool isBeaten
  property real centerX
  property real centerY
  property real size: width  // the width after scaling
  visible: isShown && !isGone
  width: 680; height: width * 1.4
  x: centerX - width / 2; y: centerY - height / 2
  scale: size / width

  // A pose is an object with the coordinates of the card's center (`x` and `y`), its width (`size`), and its
  // rotation in degrees (`angle`).
  function placeAt(pose: var) {
    flight.stop();
    centerX = pose.x; centerY = pose.y; size = pose.size; rotation = pose.angle;
  }
  // Moves the card on the table. `pose` is for the user's card; the opponent's card mirrors it.
  function moveOnTable(pose: var, duration: int, curve: int) {
    const mirrored = { x: parent.width - pose.x, y: pose.y, size: pose.size, angle: -pose.angle };
    flyTo(isMine ? pose : mirrored, duration, curve);
  }
  function flyTo(pose: var, duration: int, curve: int) {
    flight.stop();
    xAnimation.to = pose.x; yAnimation.to = pose.y;
    sizeAnimation.to = pose.size; rotationAnimation.to = pose.angle;
    for (const animation of [xAnimation, yAnimation, sizeAnimation, rotationAnimation]) {
      animation.duration = duration;
      animation.easing.type = curve;
    }
    flight.start();
  }
  ParallelAnimation {
    id: flight
    NumberAnimation { id: xAnimation; target: card; property: "centerX" }
    NumberAnimation { id: yAnimation; target: card; property: "centerY" }
    NumberAnimation { id: sizeAnimation; target: card; property: "size" }
    NumberAnimation { id: rotationAnimation; target: card; property: "rotation" }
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
