import QtQuick
import Ui

Rectangle {
  id: dot
  width: 24; height: 24
  radius: 12
  color: Theme.line
  states: State {
    name: "selected"
    PropertyChanges { target: dot; color: Theme.gold; width: 62 }
  }
  transitions: Transition { NumberAnimation { property: "width"; duration: 200; easing.type: Easing.OutCubic } }
}
