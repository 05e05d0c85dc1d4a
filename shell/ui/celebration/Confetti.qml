pragma ComponentBehavior: Bound
import QtQuick
import Ui

// Confetti that bursts from a point and then drifts down. Starts when the item becomes visible; burst()
// restarts it.
Item {
  id: confetti
  property point from: Qt.point(width / 2, height * 0.4)
  property var colors: [Theme.glow, Theme.gold, Theme.ink, Theme.cyan, "#ff6bb8"]
  property int count: 60
  property real force: 1  // multiplies the initial speed
  property real seconds: 4  // time until all confetti has disappeared
  property real time: seconds
  function random(number: int): real { return Math.abs(Math.sin(number * 127.1 + 3) * 43758.5453) % 1; }
  function burst() { flight.restart(); }
  onVisibleChanged: if (visible) burst()
  Component.onCompleted: if (visible) burst()

  NumberAnimation {
    id: flight
    target: confetti
    property: "time"
    from: 0
    to: confetti.seconds
    duration: confetti.seconds * 1000
  }
  Repeater {
    model: confetti.count
    Rectangle {
      required property int index
      readonly property real angle: 2 * Math.PI * confetti.random(index)
      readonly property real speed: confetti.force * (500 + 2300 * confetti.random(index + 100))
      readonly property real sinking: 180 + 200 * confetti.random(index + 200)
      readonly property real turns: 3 + 6 * confetti.random(index + 300)
      // Distance that the piece has flown outward from the center of the burst. Air resistance quickly slows
      // it to a stop.
      readonly property real distance: speed * (1 - Math.exp(-3 * confetti.time)) / 3
      readonly property real fall: sinking * confetti.time * confetti.time / (0.6 + confetti.time)
      visible: confetti.time > 0 && confetti.time < confetti.seconds
      x: confetti.from.x + distance * Math.cos(angle) + 30 * Math.sin(confetti.time * turns) - width / 2
      y: confetti.from.y + distance * Math.sin(angle) + fall - height / 2
      width: 22 + index % 4 * 7
      height: (16 + index % 3 * 9) * Math.abs(Math.cos(confetti.time * turns + index))
      radius: 3
      rotation: index * 53 + confetti.time * turns * 25
      color: confetti.colors[index % confetti.colors.length]
      opacity: Math.min(1, 1.5 * (confetti.seconds - confetti.time))
    }
  }
}
