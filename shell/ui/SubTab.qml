import QtQuick
import Engine
import Ui

// A secondary tab, below a screen's main tabs, for switching between lists. Use it in a TabRow, or set its
// group.
ToggleBase {
  id: choice
  property alias caption: label.text
  property alias icon: shape.name
  property int count: -1  // number of entries in the list; -1 hides the number
  readonly property color ink: isOn ? Theme.ink : Theme.dim
  group: (parent as TabRow)?.group ?? null
  implicitWidth: 346
  implicitHeight: 110
  opacity: isPressed ? 0.6 : 1
  Panel { anchors.fill: parent; color: choice.isOn ? Theme.raised : "transparent" }
  Row {
    anchors.centerIn: parent
    spacing: 20
    Icon { id: shape; visible: name !== ""; width: 52; height: 52; anchors.verticalCenter: parent.verticalCenter; color: choice.ink }
    Caption { id: label; fontSize: Theme.action; color: choice.ink }
    Caption { visible: choice.count >= 0; text: choice.count; fontSize: Theme.note; color: Theme.gold; anchors.verticalCenter: parent.verticalCenter }
  }
}
