pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Ui

// A large button for creating a trade or opening an auction screen. It has a title, a description, and a fan
// of sample cards.
ButtonBase {
  id: tile
  property alias title: heading.text
  property alias text: description.text
  property alias icon: symbol.name
  property alias cards: fan.first
  property color from
  property color to
  property bool hasInfo: true
  signal infoTapped
  width: 1444
  height: 640
  scale: isPressed ? 0.98 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }

  StripedBackground {
    id: background
    anchors.fill: parent
    radius: Theme.radius
    from: tile.from
    to: tile.to
    isAcross: true
  }
  Item {
    anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
    width: 700
    clip: true
    CardFan { id: fan; width: 660; x: 20; y: (tile.height - height) / 2 + 36 }
  }
  Column {
    x: 56
    width: 700
    anchors.verticalCenter: parent.verticalCenter
    spacing: 22
    Rectangle {
      width: 120; height: 120; radius: 60
      color: "#40000000"
      Icon { id: symbol; anchors { fill: parent; margins: 28 } }
    }
    Caption { id: heading; width: parent.width; wrap: true; fontSize: 100; lineHeight: 0.9 }
    Label { id: description; width: parent.width; wrap: true; color: Theme.soft }
  }
  IconButton {
    visible: tile.hasInfo
    objectName: "about " + tile.title
    icon: "info"
    anchors { right: parent.right; top: parent.top; margins: 10 }
    onClicked: tile.infoTapped()
  }
}
