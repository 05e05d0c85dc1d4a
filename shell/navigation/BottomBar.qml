pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Shell
import Ui

BottomMenuView {
  id: menu
  property bool hasNewCards: false
  implicitHeight: Theme.bottomBarHeight

  Rectangle {
    anchors.fill: parent
    color: Theme.bar
    Rectangle { width: parent.width; height: Theme.isVIP ? 6 : 3; color: Theme.rim }
  }
  Row {
    Repeater {
      model: [
        {"title": "HOME", "icon": "home"},
        {"title": "STORE", "icon": "store"},
        {"title": "ALBUM", "icon": "album"},
        {"title": "SOCIAL", "icon": "social"},
        {"title": "NEWS", "icon": "news"}
      ]
      ButtonBase {
        id: tab
        required property int index
        required property var modelData
        readonly property color tint: index !== menu.selectedTab ? Theme.dim : Theme.mark
        width: menu.width / 5
        height: menu.height
        scale: isPressed ? 0.92 : 1
        Behavior on scale { NumberAnimation { duration: 80 } }
        sound: ""
        onClicked: menu.TapAction(index)

        Rectangle {
          visible: tab.index === menu.selectedTab
          anchors.horizontalCenter: parent.horizontalCenter
          width: 120
          height: 9
          color: tab.tint
        }
        Icon {
          name: tab.modelData.icon
          color: tab.tint
          y: 32
          width: 72; height: 72
          anchors.horizontalCenter: parent.horizontalCenter
        }
        Rectangle {
          visible: menu.hasNewCards && tab.index === 2
          x: tab.width / 2 + 24
          y: 26
          width: 30
          height: 30
          radius: 15
          color: Theme.red
        }
        Caption {
          text: tab.modelData.title
          color: tab.tint
          y: 116
          fontSize: Theme.note
          anchors.horizontalCenter: parent.horizontalCenter
        }
      }
    }
  }
}
