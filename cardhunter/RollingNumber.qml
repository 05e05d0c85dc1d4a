import QtQuick
import Ui

// A number that rolls to a lower value like a mechanical counter. Higher values appear at once.
Item {
  id: counter
  property bool isKnown: true
  property int value
  property real fontSize: 120
  property int shownValue
  property real progress: 1  // progress of the animation, 0 to 1
  width: Math.max(oldNumber.implicitWidth, newNumber.implicitWidth)
  height: newNumber.implicitHeight
  clip: progress < 1
  onValueChanged: {
    animation.stop();
    oldNumber.text = shownValue;
    progress = 1;
    if (value < shownValue) animation.restart();
    shownValue = value;
  }
  NumberAnimation {
    id: animation
    target: counter
    property: "progress"
    from: 0
    to: 1
    duration: 500
    easing.type: Easing.InOutQuad
  }
  Caption {
    id: oldNumber
    visible: counter.progress < 1
    fontSize: counter.fontSize
    anchors.horizontalCenter: parent.horizontalCenter
    y: -counter.progress * height
  }
  Caption {
    id: newNumber
    text: counter.isKnown ? counter.shownValue : "–"
    fontSize: counter.fontSize
    anchors.horizontalCenter: parent.horizontalCenter
    y: (1 - counter.progress) * height
  }
}
