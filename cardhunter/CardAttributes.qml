pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Ui

// A caught card's details: player name, sub-collection and ratings. The panel slides in, then the logo grows,
// and then the rows slide in one by one.
Rectangle {
  id: panel
  property alias logo: logo
  property string name
  property string group
  property var values: [0, 0, 0, 0, 0]  // skill, hands, power, strength and speed, from 0 to 1000
  property int powerRank
  property int multiplier
  property real progress  // progress of the opening animation, 0 to 1
  property color tone: "#6ff2bd"
  function stepProgress(index: int): real { return Math.max(0, Math.min(1, progress * 9 - index)); }
  width: 1444; height: 1000; radius: Theme.radius
  color: "#e60b1626"
  border { color: Qt.alpha(tone, 0.35); width: 3 }
  NumberAnimation on progress { running: panel.visible; from: 0; to: 1; duration: 1800 }
  transform: Translate { y: Math.pow(1 - panel.stepProgress(0), 2) * (panel.height + 40) }

  Picture { id: logo; x: 50; y: 40; width: 170; height: 170; scale: panel.stepProgress(1) }
  Caption { text: panel.name; x: 260; y: 44; width: 1130; height: 110; bestFit: true; fontSize: 110 }
  Label { text: panel.group; x: 262; y: 156; width: 1130; color: Theme.dim }
  Repeater {
    model: ["SKILL", "HANDS", "POWER", "STRENGTH", "SPEED"]
    Item {
      id: row
      required property int index
      required property string modelData
      readonly property real progress: panel.stepProgress(index + 2)
      readonly property int value: panel.values[index] ?? 0
      x: 50 + 900 * (1 - progress) * (1 - progress); y: 256 + index * 104
      opacity: progress
      Caption { text: row.modelData; fontSize: 62; color: Theme.soft }
      ProgressBar {
        x: 300; y: 22
        width: 850; height: 30
        value: row.value / 1000 * row.progress
        tone: panel.tone
      }
      Caption { text: row.value; fontSize: 70; x: 1344 - width; y: -4 }
    }
  }
  component Stat: Caption {
    property int index
    property string caption
    property int value
    text: caption + "  <color=" + panel.tone + ">" + value + "</color>"
    fontSize: 76
    y: 816
    opacity: panel.stepProgress(index)
    scale: 2 - opacity
  }
  Stat { index: 7; caption: "POWER RANK"; value: panel.powerRank; x: 50 }
  Stat { index: 8; caption: "MULTIPLIER"; value: panel.multiplier; x: 1394 - width }
}
