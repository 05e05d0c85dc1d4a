pragma ComponentBehavior: Bound
import QtQuick
import Ui

// Sparkles that appear one after another when the item becomes visible, and then stay.
Item {
  id: stars
  property int count: 14
  property var colors: ["white", Theme.glow]
  property real size: 90  // size of the largest sparkle
  property real time  // animation progress, 0 to 1
  function random(number: int): real { return Math.abs(Math.sin(number * 127.1 + 3) * 43758.5453) % 1; }

  NumberAnimation on time { running: stars.visible; from: 0; to: 1; duration: 3000 }
  Repeater {
    model: stars.count
    Icon {
      required property int index
      readonly property real angle: 2 * Math.PI * (index + 0.6 * stars.random(index)) / stars.count
      readonly property real distance: 0.72 + 0.28 * stars.random(index + 20)
      readonly property real start: 0.6 * stars.random(index + 40)
      readonly property real progress: Math.max(0, Math.min(1, (stars.time - start) * 5))
      name: "spark"
      color: stars.colors[index % stars.colors.length]
      width: stars.size * (0.3 + 0.7 * stars.random(index + 60)); height: width
      x: stars.width / 2 * (1 + distance * Math.cos(angle)) - width / 2
      y: stars.height / 2 * (1 + distance * Math.sin(angle)) - height / 2
      // Each sparkle overshoots its final size, then settles.
      scale: progress + 0.7 * Math.sin(progress * Math.PI)
      visible: progress > 0
    }
  }
}
