import QtQuick
import Collection
import Engine
import Ui

// The tab of one filter in the filter panel. It also shows which options are selected.
ToggleBase {
  id: tab
  required property CommonFilterList list
  property alias caption: word.text
  property string disabledHint  // shown while the tab is disabled, for example "Pick an album"
  visible: list.isAvailable
  sound: "button_tap"
  width: parent ? parent.width : 0
  height: 164
  Rectangle {
    anchors.fill: parent
    color: tab.isOn ? Theme.raised : tab.isPressed ? Theme.court : "transparent"
    Rectangle { visible: tab.isOn; width: 11; height: parent.height; color: Theme.gold }
  }
  Caption {
    id: word
    x: 44; y: 24
    width: parent.width - x - 20; height: 66
    bestFit: true
    fontSize: 60
    color: !tab.enabled ? Theme.line : tab.isOn ? Theme.ink : Theme.dim
  }
  Label {
    x: 44; y: 94
    width: parent.width - x - 20
    fontSize: Theme.small + 2
    text: tab.enabled ? tab.list.summary : tab.disabledHint
    color: !tab.enabled ? Theme.line : tab.list.isAnySelected ? Theme.gold : Theme.dim
  }
}
