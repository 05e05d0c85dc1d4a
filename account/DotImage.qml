import QtQuick
import Ui

Rectangle {
  readonly property bool isSelected: state === "selected"
  width: isSelected ? 62 : 24; height: 24
  radius: 12
  color: isSelected ? Theme.gold : Theme.line
  Behavior on width { NumberAnimation { duration: 200; easing.type: Easing.OutCubic } }
}
