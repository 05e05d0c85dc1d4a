pragma ComponentBehavior: Bound
import QtQuick
import Ui

// What a caught card is kept in: a clear sleeve, or a hard cover with a golden frame. It is as good at any width.
Rectangle {
  id: cover
  property bool isHard: false
  property real light: 0  // 0: at rest; 1: it shines, ready for a card
  property real tint: 1   // of what is seen through it
  readonly property real unit: width / 450
  width: 450
  height: width * 1.4
  radius: 34 * unit
  antialiasing: true
  color: isHard ? Qt.rgba(0.98, 0.68, 0.25, tint * (0.2 + 0.12 * light)) : Qt.rgba(0.4 * light, 0.9 + 0.1 * light, 1 - 0.15 * light, tint * (0.16 + 0.14 * light))
  border {
    width: Math.max(isHard ? 4 : 3, (isHard ? 26 : 8) * unit)
    color: isHard ? Theme.gold : light > 0 ? "#f0fff8" : "#d0c8f6ff"
  }

  component Gleam: Rectangle {
    y: cover.height * 0.07
    height: cover.height * 0.84
    radius: width / 2
    antialiasing: true
    color: "#2cffffff"
  }
  Gleam { x: cover.width * 0.16; width: cover.width * 0.1 }
  Gleam { x: cover.width * 0.29; width: cover.width * 0.025 }
  Rectangle {  // where a sleeve is welded, or the light on a frame
    x: cover.border.width
    y: cover.isHard ? cover.border.width * 0.3 : cover.height * 0.945
    width: cover.width - 2 * x
    height: Math.max(1, 5 * cover.unit)
    color: cover.isHard ? "#90fff0c0" : "#70e8fff6"
  }
}
