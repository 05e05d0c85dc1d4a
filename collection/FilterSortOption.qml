import QtQuick
import Collection
import Engine
import Ui

CommonFilterSortItem {
  id: option
  property string lowFirst: "LOWEST FIRST"
  property string highFirst: "HIGHEST FIRST"
  width: parent ? parent.width : 0
  height: 280

  component Direction: Tappable {
    id: direction
    property bool isSelected: false
    property bool isDefault: false
    property alias caption: label.text
    sound: ""
    width: parent ? (parent.width - Theme.gap) / 2 : 0
    height: 130
    Rectangle {
      anchors.fill: parent
      radius: 24
      color: direction.isSelected || direction.isPressed ? Theme.raised : Theme.court
      border { color: direction.isSelected ? Theme.gold : Theme.line; width: direction.isSelected ? 5 : 3 }
    }
    Caption {
      id: label
      anchors { fill: parent; leftMargin: 30; rightMargin: 30; bottomMargin: defaultLabel.visible ? 36 : 0 }
      alignment: Qt.AlignCenter
      fontSize: 60
      color: direction.isSelected ? Theme.gold : Theme.ink
    }
    Label {
      id: defaultLabel
      visible: direction.isDefault
      anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
      text: "default"
      fontSize: Theme.small
      color: Theme.dim
    }
  }

  Caption { text: option.title; color: Theme.dim }
  Direction {
    y: 100
    caption: option.highFirst
    isSelected: option.status === CommonFilterSortItem.Descending
    isDefault: option.defaultDirection === CommonFilterSortItem.Descending
    onClicked: option.TapDescendAction()
  }
  Direction {
    x: width + Theme.gap; y: 100
    caption: option.lowFirst
    isSelected: option.status === CommonFilterSortItem.Ascending
    isDefault: option.defaultDirection === CommonFilterSortItem.Ascending
    onClicked: option.TapAscendAction()
  }
}
