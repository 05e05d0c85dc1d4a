import QtQuick
import Ui

// What lies on the map shows its back: nobody knows yet which card it is.
Rectangle {
  id: card
  property bool isLit: true  // he may take it
  property color upper: isLit ? "#35c98a" : "#2b4a78"
  property color lower: isLit ? "#0b4b40" : "#142646"
  readonly property color ink: isLit ? "white" : "#8fa8d8"
  readonly property real unit: width / 150

  width: 150; height: 1.4 * width
  radius: 13 * unit
  antialiasing: true
  color: isLit ? "#ffc45c" : "#5d7bb0"
  Rectangle {
    anchors { fill: parent; margins: 6 * card.unit }
    radius: 9 * card.unit
    antialiasing: true
    gradient: Gradient {
      GradientStop { position: 0; color: card.upper }
      GradientStop { position: 1; color: card.lower }
    }
    Rectangle {
      anchors.centerIn: parent
      width: 106 * card.unit; height: width; radius: width / 2
      antialiasing: true
      color: "transparent"
      border { width: 3 * card.unit; color: Qt.alpha(card.ink, 0.25) }
    }
    Icon { name: "ball"; width: 78 * card.unit; height: width; anchors.centerIn: parent; color: card.ink }
    Caption { text: "ZKL"; fontSize: 25 * card.unit; anchors.horizontalCenter: parent.horizontalCenter; y: 8 * card.unit; color: card.ink }
  }
}
