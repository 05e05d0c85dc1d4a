import QtQuick
import Engine

ToggleBase {
  id: toggle
  implicitWidth: 156
  implicitHeight: 86
  hitMargin: 24
  opacity: !enabled ? 0.5 : isPressed ? 0.7 : 1
  Rectangle {
    anchors.fill: parent
    radius: height / 2
    color: toggle.isOn ? Theme.gold : Theme.court
    border { color: toggle.isOn ? Theme.gold : Theme.dim; width: 4 }
    Behavior on color { ColorAnimation { duration: 120 } }
  }
  Rectangle {
    width: parent.height - 22
    height: width
    radius: width / 2
    y: 11
    x: toggle.isOn ? parent.width - width - 11 : 11
    color: toggle.isOn ? Theme.ink : Theme.dim
    Behavior on x { NumberAnimation { duration: 120; easing.type: Easing.OutQuad } }
  }
}
