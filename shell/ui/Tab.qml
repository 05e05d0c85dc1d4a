import QtQuick
import Engine

// One of a TabRow.
ToggleBase {
  id: tab
  property alias caption: word.text
  group: (parent as TabRow)?.group ?? null
  implicitWidth: word.implicitWidth
  implicitHeight: 114
  hitMargin: 16
  opacity: isPressed ? 0.6 : 1
  Caption {
    id: word
    width: tab.width
    height: 96
    alignment: Qt.AlignCenter
    color: !tab.enabled ? Theme.line : tab.isOn ? Theme.head : Theme.dim
  }
  Rectangle {
    visible: tab.isOn
    anchors.bottom: parent.bottom
    width: parent.width
    height: 11
    radius: 6
    color: Theme.mark
  }
}
