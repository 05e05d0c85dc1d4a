import QtQuick
import Ui

// A number that rolls to its new value like a mechanical counter, but only when it gets smaller.
Item {
  id: roll
  property bool isKnown: true
  property int value
  property real fontSize: 120
  property int shown
  property real way: 1  // progress of the animation, 0 to 1
  width: Math.max(before.implicitWidth, now.implicitWidth)
  height: now.implicitHeight
  clip: way < 1
  onValueChanged: {
    motion.stop();
    before.text = shown;
    way = 1;
    if (value < shown) motion.restart();
    shown = value;
  }
  NumberAnimation { id: motion; target: roll; property: "way"; from: 0; to: 1; duration: 500; easing.type: Easing.InOutQuad }
  Caption { id: before; visible: roll.way < 1; fontSize: roll.fontSize; anchors.horizontalCenter: parent.horizontalCenter; y: -roll.way * height }
  Caption { id: now; text: roll.isKnown ? roll.shown : "–"; fontSize: roll.fontSize; anchors.horizontalCenter: parent.horizontalCenter; y: (1 - roll.way) * height }
}
