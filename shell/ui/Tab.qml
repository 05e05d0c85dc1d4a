import QtQuick
import Engine

ToggleBase {
  id: tab
  property alias caption: label.text
  group: (parent as TabRow)?.group ?? null
  implicitWidth: label.implicitWidth
  implicitHeight: 114
  hitMargin: 16
  opacity: isPressed ? 0.6 : 1

  function takeUnderline() {
    const row = parent as TabRow;
    if (!isOn || !row) return;
    underline.from = row.selectedTab ?? tab;
    row.selectedTab = tab;
    if (visible) slide.restart();
  }
  onValueChanged: takeUnderline()
  Component.onCompleted: takeUnderline()

  Caption {
    id: label
    width: tab.width
    height: 96
    alignment: Qt.AlignCenter
    color: !tab.enabled ? Theme.line : tab.isOn ? Theme.head : Theme.dim
  }
  Rectangle {
    id: underline
    property Item from: tab  // the previously selected tab, where the underline's animation starts
    property real remaining: 0
    visible: tab.isOn
    anchors.bottom: parent.bottom
    x: remaining * (from.x - tab.x)
    width: tab.width + remaining * (from.width - tab.width)
    height: 11
    radius: 6
    color: Theme.mark
    NumberAnimation {
      id: slide
      target: underline
      property: "remaining"
      from: 1
      to: 0
      duration: (tab.parent as TabRow)?.slideDuration ?? 200
      easing.type: Easing.OutQuad
    }
  }
}
