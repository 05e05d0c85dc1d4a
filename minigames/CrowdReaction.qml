pragma ComponentBehavior: Bound
import QtQuick
import Celebration
import Minigames
import Ui

// The crowd's reaction to a goal. `louder` is 0 for a single goal, and 1, 2 or 3 for three, five or ten in a
// row.
Item {
  id: hall
  property real unit
  property point basket
  property real floor  // y of the boards around the court, which hide the fans' legs
  property int cheerLevel
  property real time: 1
  readonly property bool isUp: time < 1
  property string words

  function cheer(strength: int, text: string) {
    cheerLevel = strength;
    words = text;
    rise.restart();
    if (strength > 0) paper.burst();
  }
  NumberAnimation { id: rise; target: hall; property: "time"; from: 0; to: 1; duration: 1000 + 700 * hall.cheerLevel }

  Item {
    width: parent.width
    height: hall.floor
    clip: true
    visible: hall.isUp
    Repeater {
      model: 2
      Fans {
        required property int index
        visible: index === 1 || hall.cheerLevel > 0
        row: index
        unit: hall.unit
        width: hall.width
        height: 1.1 * hall.unit
        // The fans stand up, jump a few times and sit down again.
        readonly property real jumps: 1 + 2 * hall.cheerLevel
        readonly property real stands: Math.min(1, 7 * hall.time, 5 * (1 - hall.time))
        y: hall.floor - stands * hall.unit * (0.45 + 0.12 * hall.cheerLevel + 0.3 * (1 - index) + 0.16 * Math.abs(Math.sin(hall.time * jumps * Math.PI + index)))
      }
    }
  }
  Glow {
    visible: opacity > 0
    opacity: hall.isUp ? 1 - 3 * hall.time * (1 + hall.cheerLevel) : 0
    width: 3.6 * hall.unit; height: width
    x: hall.basket.x - width / 2
    y: hall.basket.y - height / 2
    color: "#b0ffe9a0"
  }
  Repeater {
    model: 26
    Rectangle {
      required property int index
      readonly property real luck: Math.abs(Math.sin(index * 127.1 + 3) * 43758.5453) % 1
      visible: hall.isUp && index < 8 + 6 * hall.cheerLevel
      x: (index * 0.618 % 1) * hall.width
      y: hall.floor - (0.6 + 1.3 * luck) * hall.unit
      width: 22; height: 22; radius: 11
      opacity: Math.max(0, Math.sin((hall.time * (2 + hall.cheerLevel) + luck) * 2 * Math.PI) * 1.6 - 0.7)
    }
  }
  Confetti {
    id: paper
    anchors.fill: parent
    time: seconds
    from: hall.basket
    count: [0, 24, 50, 100][hall.cheerLevel]
    force: 0.5 + 0.2 * hall.cheerLevel
    seconds: 1.6 + 0.5 * hall.cheerLevel
  }
  Caption {
    readonly property real shown: Math.min(1, hall.time * 8)
    visible: hall.isUp && text
    text: hall.words
    color: Theme.glow
    fontSize: 150 + 40 * hall.cheerLevel
    x: (parent.width - width) / 2
    y: hall.floor + 0.5 * hall.unit
    scale: shown + 0.3 * Math.sin(shown * Math.PI)
    opacity: Math.min(1, 6 * (1 - hall.time))
  }
}
