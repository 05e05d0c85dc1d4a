import QtQuick
import Ui

// The backdrop of the mystery boxes: a wall, and the floor on which the boxes stand. Its color shows whether
// the current level is a normal level, a safe level (without fouls) or the jackpot.
Item {
  id: background
  property color tone
  property real horizon: height * 0.42
  readonly property color wallColor: Qt.darker(tone, 4.6)
  readonly property color floorColor: Qt.darker(tone, 1.9)

  Rectangle {
    width: parent.width
    height: background.horizon
    gradient: Gradient {
      GradientStop { position: 0; color: Qt.darker(background.wallColor, 1.6) }
      GradientStop { position: 1; color: background.wallColor }
    }
  }
  Item {
    y: background.horizon
    width: parent.width
    height: parent.height - y
    clip: true
    Rectangle {
      anchors.fill: parent
      gradient: Gradient {
        GradientStop { position: 0; color: background.floorColor }
        GradientStop { position: 0.45; color: Qt.darker(background.floorColor, 1.7) }
        GradientStop { position: 1; color: Theme.abyss }
      }
    }
    Rectangle { width: parent.width; height: 5; color: "#20ffffff" }
    Repeater {  // circles at the center of the court
      model: [660, 1720]
      Rectangle {
        id: ring
        required property int modelData
        anchors.centerIn: parent
        width: modelData
        height: width
        radius: width / 2
        color: "transparent"
        border { color: "#24ffffff"; width: 9 }
        transform: Scale { origin.y: ring.height / 2; yScale: 0.36 }
      }
    }
    Rectangle { y: parent.height / 2; width: parent.width; height: 6; color: "#1cffffff" }
  }
}
