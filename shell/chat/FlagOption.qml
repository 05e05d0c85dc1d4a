import QtQuick
import Engine
import Ui

// A radio button:
//   FlagOption { group: reasons; caption: "SPAMMING" }
ToggleBase {
  id: option
  property alias caption: word.text
  implicitWidth: parent?.width ?? 0
  implicitHeight: 120
  sound: "button_tap"
  opacity: isPressed ? 0.6 : 1
  Rectangle {
    anchors.fill: parent
    radius: 28
    color: option.isOn ? Theme.raised : "transparent"
    border { color: option.isOn ? Theme.gold : Theme.line; width: 4 }
  }
  Caption {
    id: word
    x: 44
    width: parent.width - 180
    anchors.verticalCenter: parent.verticalCenter
    fontSize: Theme.action
    color: option.isOn ? Theme.ink : Theme.dim
  }
  Icon {
    name: "check"
    visible: option.isOn
    width: 60; height: 60
    color: Theme.gold
    anchors { right: parent.right; rightMargin: 44; verticalCenter: parent.verticalCenter }
  }
}
