import QtQuick
import Engine
import Ui

// The top of a profile, with the user's picture, name and team. Child items are shown as a row of counters.
Panel {
  id: header
  property alias profilePic: face
  property alias teamLogo: logo
  property alias playerNameText: name.text
  property alias teamNameText: team.text
  property bool isOwn: false
  default property alias numbers: row.data
  signal faceTapped
  signal pencilTapped
  signal teamTapped
  signal infoTapped

  height: 600
  Tappable {
    id: portrait
    objectName: "face"
    x: 44; y: 44
    width: 290; height: 290
    opacity: isPressed ? 0.6 : 1
    enabled: header.isOwn
    onClicked: header.faceTapped()
    Rectangle {
      anchors.fill: parent
      radius: width / 2
      color: Theme.night
      border { color: Theme.gold; width: 8 }
    }
    Picture {
      id: face
      anchors { fill: parent; margins: 14 }
      source: "Images/Social/dummypic"
      fill: Picture.Crop
      radius: width / 2
    }
    Tappable {
      objectName: "pencil"
      visible: header.isOwn
      width: 86; height: 86
      hitMargin: 16
      anchors { right: parent.right; bottom: parent.bottom }
      opacity: isPressed ? 0.6 : 1
      onClicked: header.pencilTapped()
      Rectangle { anchors.fill: parent; radius: 43; color: Theme.gold }
      Icon { name: "edit"; color: Theme.night; anchors { fill: parent; margins: 20 } }
    }
  }
  Caption {
    id: name
    anchors { left: portrait.right; leftMargin: 44; right: info.left }
    y: 66
    height: 120
    bestFit: true
    smallestSize: 60
    fontSize: Theme.title
  }
  Tappable {
    anchors { left: name.left; right: name.right }
    y: 200; height: 116
    opacity: isPressed ? 0.6 : 1
    enabled: header.isOwn
    onClicked: header.teamTapped()
    Picture { id: logo; width: 110; height: 110; anchors.verticalCenter: parent.verticalCenter }
    Caption {
      id: team
      anchors { left: logo.right; leftMargin: 24; verticalCenter: parent.verticalCenter }
      width: Math.min(implicitWidth, parent.width - 220)
      color: Theme.soft
      fontSize: 62
    }
    Icon {
      visible: header.isOwn
      name: "edit"
      color: Theme.gold
      width: 48; height: 48
      anchors { left: team.right; leftMargin: 22; verticalCenter: parent.verticalCenter }
    }
  }
  IconButton {
    id: info
    objectName: "about"
    icon: "info"
    color: Theme.dim
    y: 24
    anchors { right: parent.right; rightMargin: 14 }
    onClicked: header.infoTapped()
  }
  Row {
    id: row
    readonly property real cellWidth: width / Math.max(1, visibleChildren.length)
    anchors {
      left: parent.left
      right: parent.right
      bottom: parent.bottom
      bottomMargin: 40
      leftMargin: 20
      rightMargin: 20
    }
  }
}
