import QtQuick
import Engine
import Ui

// A secondary tab, below a screen's main tabs, for switching between lists. Use it in a TabRow.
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
  z: isOn ? -1 : 0  // keeps the moving highlight behind the captions of the other tabs

  function takeHighlight() {
    const row = parent as TabRow;
    if (!isOn || !row) return;
    slide.from = (row.selectedTab ?? choice).x - x;
    row.selectedTab = choice;
    if (visible) slide.restart();
  }
  onValueChanged: takeHighlight()
  Component.onCompleted: takeHighlight()

  Panel {
    visible: choice.isOn
    width: choice.width
    height: choice.height
    color: Theme.raised
    NumberAnimation on x { id: slide; running: false; to: 0; duration: 200; easing.type: Easing.OutQuad }
  }
  Panel { anchors.fill: parent; color: "transparent" }
  Row {
    anchors.centerIn: parent
    spacing: 20
    Icon {
      id: shape
      visible: name !== ""
      width: 52; height: 52
      anchors.verticalCenter: parent.verticalCenter
      color: choice.ink
    }
    Caption { id: label; fontSize: Theme.action; color: choice.ink }
    Caption {
      visible: choice.count >= 0
      text: choice.count
      fontSize: Theme.note
      color: Theme.gold
      anchors.verticalCenter: parent.verticalCenter
    }
  }
}
