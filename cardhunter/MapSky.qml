pragma ComponentBehavior: Bound
import QtQuick
import Cardhunter
import Ui

// The sky over the map, the towers where it ends, and the haze that hides the edge of the map's picture. What is
// put into it is the ground, which lies between sky and haze.
Item {
  id: sky
  default property alias ground: between.data
  property real horizon: 800  // how far down it is
  property real heading       // of the view, in degrees: towers and stars stay where they are
  property alias hour: day.currentTime

  readonly property real quarter: 2664  // of the way round, in units of the canvas
  readonly property real turned: quarter * (heading / 90 - Math.floor(heading / 90))
  function luck(a: real, b: real): real { const x = Math.sin(a * 127.1 + b * 311.7) * 43758.5453; return x - Math.floor(x); }
  // Where something is seen that lies so far round: it comes again with each quarter.
  function place(round: real): real { const x = round - turned; return x < -200 ? x + quarter : x; }

  clip: true
  DayNightCycle { id: day }
  Rectangle { width: parent.width; height: Math.max(0, sky.horizon - 1000); color: day.sky[0] }
  Rectangle {
    y: sky.horizon - height
    width: parent.width; height: 1000
    gradient: Gradient {
      GradientStop { position: 0; color: day.sky[0] }
      GradientStop { position: 0.4; color: day.sky[1] }
      GradientStop { position: 0.64; color: day.sky[2] }
      GradientStop { position: 0.84; color: day.sky[3] }
      GradientStop { position: 1; color: day.sky[4] }
    }
  }
  Repeater {
    model: day.stars > 0 ? 80 : 0
    Rectangle {
      required property int index
      readonly property real far: sky.luck(index, 2)
      x: sky.place(sky.quarter * sky.luck(index, 1))
      y: sky.horizon - 350 - 900 * far
      width: index % 5 ? 5 : 8; height: width; radius: width / 2
      opacity: day.stars * (0.2 + 0.6 * sky.luck(index, 3))
    }
  }
  Rectangle { y: sky.horizon; width: parent.width; height: parent.height - y; color: day.haze }
  Item { id: between; anchors.fill: parent }
  Rectangle { y: sky.horizon; width: parent.width; height: parent.height - y; color: day.veil }
  Repeater {
    model: 66
    Rectangle {
      required property int index
      readonly property real near: Math.abs(index % 33 - 16) / 16  // they stand in two hills
      x: sky.place(sky.quarter * index / 66)
      width: 26 + 22 * sky.luck(index, 4)
      height: 30 + 150 * Math.pow(sky.luck(index, 9), 2) * (1 - 0.8 * near)
      y: sky.horizon - height + 8
      color: day.towers
      opacity: 0.75
    }
  }
  Rectangle {
    y: sky.horizon - 180
    width: parent.width; height: 640
    gradient: Gradient {
      GradientStop { position: 0; color: Qt.alpha(day.sky[4], 0) }
      GradientStop { position: 0.26; color: Qt.alpha(day.sky[4], 0.85) }
      GradientStop { position: 0.36; color: Qt.alpha(day.haze, 0.9) }
      GradientStop { position: 0.58; color: Qt.alpha(day.haze, 0.4) }
      GradientStop { position: 1; color: Qt.alpha(day.haze, 0) }
    }
  }
}
