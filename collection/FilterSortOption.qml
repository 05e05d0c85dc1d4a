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
    property bool isChosen: false
    property bool isStandard: false
    property alias caption: word.text
    width: parent ? (parent.width - Theme.gap) / 2 : 0
    height: 130
    Rectangle {
      anchors.fill: parent
      radius: 24
      color: direction.isChosen || direction.isPressed ? Theme.raised : Theme.court
      border { color: direction.isChosen ? Theme.gold : Theme.line; width: direction.isChosen ? 5 : 3 }
    }
    Caption {
      id: word
      anchors { fill: parent; leftMargin: 30; rightMargin: 30; bottomMargin: standard.visible ? 36 : 0 }
      alignment: Qt.AlignCenter
      fontSize: 60
      color: direction.isChosen ? Theme.gold : Theme.ink
    }
    Label {
      id: standard
      visible: direction.isStandard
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
    isChosen: option.status === CommonFilterSortItem.Descending
    isStandard: option.standard === CommonFilterSortItem.Descending
    onClicked: option.TapDescendAction()
  }
  Direction {
    x: width + Theme.gap; y: 100
    caption: option.lowFirst
    isChosen: option.status === CommonFilterSortItem.Ascending
    isStandard: option.standard === CommonFilterSortItem.Ascending
    onClicked: option.TapAscendAction()
  }
}
