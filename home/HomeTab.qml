import QtQuick
import Engine
import Ui

// One of the two tabs on the home screen. Highlighted while it has a reward to claim but isn't open.
ButtonBase {
  id: tab
  property bool isOn: false
  property bool isReady: false
  readonly property bool isHighlighted: isReady && !isOn
  width: 702
  height: 130
  sound: ""
  opacity: isPressed ? 0.6 : 1

  Rectangle {
    anchors.fill: parent
    radius: 28
    color: Theme.court
    border { color: tab.isOn ? Theme.gold : Theme.line; width: tab.isOn ? 6 : 3 }
  }
  Rectangle {
    visible: tab.isHighlighted
    anchors.fill: parent
    radius: 28
    gradient: Gradient {
      GradientStop { position: 0; color: "#ffb24a" }
      GradientStop { position: 1; color: "#f07f13" }
    }
  }
  Row {
    anchors.centerIn: parent
    spacing: 24
    Icon {
      visible: tab.isReady
      name: "gift"
      color: tab.isOn ? Theme.gold : label.color
      width: 76; height: 76
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      id: label
      text: tab.caption
      color: tab.isHighlighted ? "#1b1206" : tab.isOn ? Theme.ink : Theme.dim
      anchors.verticalCenter: parent.verticalCenter
    }
  }
  // Bounces three times to attract attention.
  SequentialAnimation on scale {
    running: tab.isHighlighted
    loops: 3
    alwaysRunToEnd: true
    NumberAnimation { to: 1.05; duration: 180; easing.type: Easing.OutQuad }
    NumberAnimation { to: 1; duration: 420; easing.type: Easing.OutBounce }
  }
}
