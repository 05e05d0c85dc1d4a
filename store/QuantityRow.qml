import QtQuick
import Store
import Ui

// A quantity between a minus and a plus button. If the user can't buy more, a message above the row says why.
QuantityPicker {
  id: picker
  property string sound: "button_tap"
  implicitHeight: 100
  visible: !isFixed
  onQuantityChanged: punch.restart()
  Rectangle {
    anchors.fill: parent
    radius: height / 2
    color: Theme.night
    border { color: Theme.line; width: 3 }
  }
  IconButton {
    icon: "minus"
    objectName: "minus"
    iconSize: 48
    width: 200; height: parent.height
    sound: picker.sound
    enabled: picker.canRemove
    onClicked: picker.OnMinusAction()
  }
  Caption {
    id: number
    anchors.centerIn: parent
    text: picker.quantity
    fontSize: Theme.action
    SequentialAnimation {
      id: punch
      NumberAnimation { target: number; property: "scale"; to: 1.4; duration: 50 }
      NumberAnimation { target: number; property: "scale"; to: 1; duration: 100 }
    }
  }
  IconButton {
    icon: "plus"
    objectName: "plus"
    iconSize: 48
    width: 200; height: parent.height
    anchors.right: parent.right
    sound: picker.sound
    enabled: picker.canAdd
    onClicked: picker.OnPlusAction()
  }
  Rectangle {
    visible: picker.popupText !== ""
    anchors { left: parent.left; right: parent.right; bottom: parent.top; bottomMargin: 12 }
    height: words.implicitHeight + 36
    radius: 24
    color: Theme.raised
    border { color: Theme.glow; width: 3 }
    Label {
      id: words
      anchors.centerIn: parent
      width: parent.width - 40
      text: picker.popupText
      alignment: Qt.AlignHCenter
      wrap: true
      color: Theme.glow
      fontSize: Theme.small
    }
  }
}
