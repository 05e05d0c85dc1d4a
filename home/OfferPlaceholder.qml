import QtQuick
import Ui

// A placeholder for an offer whose picture hasn't loaded yet.
Rectangle {
  property alias title: label.text
  anchors.fill: parent
  radius: Theme.radius
  gradient: Gradient {
    GradientStop { position: 0; color: "#31427f" }
    GradientStop { position: 1; color: Theme.court }
  }
  Caption {
    id: label
    anchors.centerIn: parent
    width: parent.width - 2 * Theme.margin; height: 130
    alignment: Qt.AlignCenter
    fontSize: Theme.title
    bestFit: true
    upperCase: true
  }
}
