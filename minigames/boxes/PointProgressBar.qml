pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Ui

// A progress bar with the game's levels from 0 to 50. Levels that the user has passed are white, and upcoming
// safe levels (without fouls) are rings. Before level 10, only the first few levels are visible.
Item {
  id: bar
  property int point
  property real span: point < 10 ? 11.4 : 50
  readonly property real step: (width - 80) / span
  readonly property real start: 40  // x of level 0; leaves room for half of the largest dot
  readonly property real dotScale: 1 + 0.9 * Math.max(0, Math.min(1, (50 - span) / 39))
  clip: true
  implicitHeight: 110
  Behavior on span { NumberAnimation { duration: 900; easing.type: Easing.InOutCubic } }

  component Line: Rectangle { x: bar.start; height: 8; anchors.verticalCenter: parent?.verticalCenter }
  Line { width: bar.width; color: "#24ffffff" }
  Line { width: bar.step * bar.point; color: "white" }
  Repeater {
    model: 51
    Rectangle {
      id: dot
      required property int index
      readonly property bool isSafe: index % 5 === 0
      readonly property bool isHere: index === bar.point
      readonly property bool isLast: index === 50
      x: bar.start + index * bar.step - width / 2
      visible: x < bar.width
      width: bar.dotScale * (isLast ? 66 : isHere ? 42 : isSafe ? 36 : 16)
      height: width
      radius: width / 2
      y: (bar.height - height) / 2
      color: {
        if (isHere) return Theme.green;
        if (isLast) return Theme.glow;
        if (index < bar.point) return "white";
        return isSafe ? "#241552" : "#8a73d6";
      }
      border {
        color: isHere ? "white" : "#b9a6ff"
        width: isHere ? 7 : isSafe && !isLast && index > bar.point ? 7 : 0
      }
      z: isHere ? 1 : 0
      Icon {
        visible: dot.isLast
        anchors.centerIn: parent
        width: parent.width * 0.7; height: width
        name: "star-full"
        color: "#7a4a06"
      }
    }
  }
}
