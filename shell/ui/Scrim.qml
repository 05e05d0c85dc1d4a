import QtQuick

// Dims what lies below and keeps fingers off it.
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
