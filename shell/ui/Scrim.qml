import QtQuick

// Dims everything behind it and blocks touches.
Rectangle {
  signal tapped
  anchors.fill: parent
  color: "#c005070f"
  MouseArea {
    anchors.fill: parent
    onClicked: parent.tapped()
    onWheel: wheel => wheel.accepted = true
  }
}
