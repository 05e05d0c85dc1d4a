import QtQuick
import Collection
import Engine
import Ui

CommonFilterItem {
  id: item
  teamLogo: logo
  Tappable {
    id: touch
    anchors.fill: parent
    sound: ""
    onClicked: item.TapAction()
    Rectangle {
      anchors { fill: parent; leftMargin: 24; rightMargin: 24; topMargin: 6; bottomMargin: 6 }
      radius: 24
      color: item.isSelected || touch.isPressed ? Theme.raised : Theme.court
      border { color: item.isSelected ? Theme.gold : Theme.line; width: item.isSelected ? 5 : 3 }
    }
    Picture {
      id: logo
      x: 44
      width: 88; height: 88
      anchors.verticalCenter: parent.verticalCenter
      visible: !sprite.isNull
    }
    Caption {
      text: item.itemText
      anchors {
        left: parent.left
        leftMargin: logo.visible ? 156 : 60
        right: mark.left
        rightMargin: 20
        verticalCenter: parent.verticalCenter
      }
      height: 70
      bestFit: true
      smallestSize: 40
      fontSize: 60
    }
    // Looks like a radio button if only one option can be selected, otherwise like a checkbox.
    Rectangle {
      id: mark
      width: 64; height: 64
      radius: item.isMultiSelectEnabled ? 16 : 32
      anchors { right: parent.right; rightMargin: 52; verticalCenter: parent.verticalCenter }
      color: item.isSelected ? Theme.gold : "transparent"
      border { color: item.isSelected ? Theme.gold : Theme.dim; width: 4 }
      Icon {
        visible: item.isSelected
        anchors { fill: parent; margins: 12 }
        name: "check"
        color: Theme.night
      }
    }
  }
}
