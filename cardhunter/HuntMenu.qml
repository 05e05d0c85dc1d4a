pragma ComponentBehavior: Bound
import QtQuick
import Cardhunter
import Engine
import Ui

// The map's menu, and the hamburger button that opens it. The button turns into an X while the menu is open.
Item {
  id: menu
  property bool isOpen: false
  signal toggled
  signal chosen(int entry)  // 0: caught cards, 1: sleeves, 2: hard covers
  width: 116; height: 116

  Panel {
    id: panel
    anchors { right: parent.right; top: parent.bottom; topMargin: 20 }
    width: 620
    height: entries.height + 40
    color: "#f00b1020"
    transformOrigin: Item.TopRight
    visible: scale > 0
    scale: menu.isOpen ? 1 : 0
    Behavior on scale { NumberAnimation { duration: menu.isOpen ? 250 : 150; easing.type: Easing.OutCubic } }
    MouseArea { anchors.fill: parent }
    Column {
      id: entries
      x: 20; y: 20
      width: parent.width - 40
      Repeater {
        model: ["MY CATCHES", "SLEEVES", "HARD COVERS"]
        ButtonBase {
          id: entry
          required property int index
          required property string modelData
          width: entries.width
          height: 150
          caption: modelData
          // The entries appear one by one while the menu opens.
          scale: menu.isOpen && panel.scale > 0.6 + 0.13 * index ? 1 : 0
          Behavior on scale { NumberAnimation { duration: 220; easing.type: Easing.OutBack } }
          onClicked: menu.chosen(index)
          Rectangle { anchors.fill: parent; radius: 28; color: Theme.raised; visible: entry.isPressed }
          HiddenCard {
            visible: entry.index === 0
            width: 74
            x: 36
            anchors.verticalCenter: parent.verticalCenter
          }
          Cover {
            visible: entry.index > 0
            isHard: entry.index === 2
            width: 74
            x: 36
            anchors.verticalCenter: parent.verticalCenter
          }
          Caption {
            text: entry.caption
            x: 150
            anchors.verticalCenter: parent.verticalCenter
            color: Theme.gold
          }
        }
      }
    }
  }
  ButtonBase {
    objectName: "menu"
    sound: ""
    anchors.fill: parent
    opacity: isPressed ? 0.6 : 1
    onClicked: menu.toggled()
    Rectangle { anchors.fill: parent; radius: 34; color: "#c00b1020"; border { color: Theme.line; width: 3 } }
    component IconLine: Rectangle {
      property int row: 0
      width: 62; height: 8; radius: 4
      color: Theme.gold
      antialiasing: true
      x: 27
      y: 54 + (menu.isOpen ? 0 : 20 * row)
      rotation: menu.isOpen ? 45 * row : 0
      opacity: menu.isOpen && row === 0 ? 0 : 1
      Behavior on y { NumberAnimation { duration: 200 } }
      Behavior on rotation { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
      Behavior on opacity { NumberAnimation { duration: 100 } }
    }
    IconLine { row: -1 }
    IconLine {}
    IconLine { row: 1 }
  }
}
