import QtQuick
import Engine

// A text tab in a TabRow.
ToggleBase {
  id: tab
  property alias caption: word.text
  group: (parent as TabRow)?.group ?? null
  implicitWidth: word.implicitWidth
  implicitHeight: 114
  hitMargin: 16
  opacity: isPressed ? 0.6 : 1

  function takeBar() {
    const row = parent as TabRow;
    if (!isOn || !row) return;
    bar.from = row.marked ?? tab;
    row.marked = tab;
    if (visible) slide.restart();
  }
  onValueChanged: takeBar()
  Component.onCompleted: takeBar()

  Caption {
    id: word
    width: tab.width
    height: 96
    alignment: Qt.AlignCenter
    color: !tab.enabled ? Theme.line : tab.isOn ? Theme.head : Theme.dim
  }
  Rectangle {
    id: bar
    property Item from: tab  // the tab that was selected before; the underline slides over from there
    property real rest: 0
    visible: tab.isOn
    anchors.bottom: parent.bottom
    x: rest * (from.x - tab.x)
    width: tab.width + rest * (from.width - tab.width)
    height: 11
    radius: 6
    color: Theme.mark
    NumberAnimation { id: slide; target: bar; property: "rest"; from: 1; to: 0; duration: (tab.parent as TabRow)?.slideDuration ?? 200; easing.type: Easing.OutQuad }
  }
}
