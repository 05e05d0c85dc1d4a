import QtQuick
import Ui

// The time left to catch the card. In the last 30 seconds, it turns red and pulses every second.
Rectangle {
  id: clock
  property alias text: time.text
  property bool isUrgent: false
  readonly property color tone: isUrgent ? Theme.red : Theme.ink
  width: 430; height: 140; radius: 70
  color: "#d00b1020"
  border { color: isUrgent ? Theme.red : Theme.line; width: 6 }
  onTextChanged: if (isUrgent) pulse.restart()
  NumberAnimation {
    id: pulse
    target: clock
    property: "scale"
    from: 1.08
    to: 1
    duration: 300
    easing.type: Easing.OutQuad
  }

  Icon {
    name: "clock"
    color: clock.tone
    width: 72; height: 72
    x: 46
    anchors.verticalCenter: parent.verticalCenter
  }
  Caption { id: time; fontSize: 116; x: 146; anchors.verticalCenter: parent.verticalCenter }
}
