pragma ComponentBehavior: Bound
import QtQuick
import Celebration
import Minigames
import Ui

// The crowd's reaction to a made shot. `cheerLevel` is 0 for a single made shot, and 1, 2 or 3 for three,
// five or ten in a row.
Item {
  id: crowd
  property real unit
  property point basket
  // y of the top of the barrier between the court and the stands; the fans are hidden below it
  property real floor
  property int cheerLevel
  property real time: 1
  readonly property bool isCheering: time < 1
  property string message

  function cheer(strength: int, text: string) {
    cheerLevel = strength;
    message = text;
    rise.restart();
    if (strength > 0) confetti.burst();
  }
  NumberAnimation {
    id: rise
    target: crowd
    property: "time"
    from: 0
    to: 1
    duration: 1000 + 700 * crowd.cheerLevel
  }

  Item {
    width: parent.width
    height: crowd.floor
    clip: true
    visible: crowd.isCheering
    Repeater {
      model: 2
      Fans {
        required property int index
        visible: index === 1 || crowd.cheerLevel > 0
        row: index
        unit: crowd.unit
        width: crowd.width
        height: 1.1 * crowd.unit
        // The fans stand up, jump `jumps` times and sit down again.
        readonly property real jumps: 1 + 2 * crowd.cheerLevel
        readonly property real standing: Math.min(1, 7 * crowd.time, 5 * (1 - crowd.time))
        readonly property real jumpHeight: 0.16 * Math.abs(Math.sin(crowd.time * jumps * Math.PI + index))
        // how far the fans rise above the barrier when they stand, in multiples of `unit`
        readonly property real reach: 0.45 + 0.12 * crowd.cheerLevel + 0.3 * (1 - index) + jumpHeight
        y: crowd.floor - standing * crowd.unit * reach
      }
    }
  }
  Glow {
    visible: opacity > 0
    opacity: crowd.isCheering ? 1 - 3 * crowd.time * (1 + crowd.cheerLevel) : 0
    width: 3.6 * crowd.unit; height: width
    x: crowd.basket.x - width / 2
    y: crowd.basket.y - height / 2
    color: "#b0ffe9a0"
  }
  Repeater {
    model: 26
    Rectangle {
      required property int index
      readonly property real random: Math.abs(Math.sin(index * 127.1 + 3) * 43758.5453) % 1
      visible: crowd.isCheering && index < 8 + 6 * crowd.cheerLevel
      x: (index * 0.618 % 1) * crowd.width
      y: crowd.floor - (0.6 + 1.3 * random) * crowd.unit
      width: 22; height: 22; radius: 11
      opacity: Math.max(0, Math.sin((crowd.time * (2 + crowd.cheerLevel) + random) * 2 * Math.PI) * 1.6 - 0.7)
    }
  }
  Confetti {
    id: confetti
    anchors.fill: parent
    time: seconds
    from: crowd.basket
    count: [0, 24, 50, 100][crowd.cheerLevel]
    force: 0.5 + 0.2 * crowd.cheerLevel
    seconds: 1.6 + 0.5 * crowd.cheerLevel
  }
  Caption {
    readonly property real shown: Math.min(1, crowd.time * 8)
    visible: crowd.isCheering && text
    text: crowd.message
    color: Theme.glow
    fontSize: 150 + 40 * crowd.cheerLevel
    x: (parent.width - width) / 2
    y: crowd.floor + 0.5 * crowd.unit
    scale: shown + 0.3 * Math.sin(shown * Math.PI)
    opacity: Math.min(1, 6 * (1 - crowd.time))
  }
}
