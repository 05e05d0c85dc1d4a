import QtQuick
import Shell
import Social
import Ui

// Shows a forum's icon and topic on the left, and the users who posted there last on the right.
ForumItem {
  id: forum
  property alias about: words.text
  property color from
  property color to
  sound: ""  // silent, because the chat screen plays its own sound when it opens
  faces: [newest, second, third]
  width: 1444
  scale: isPressed ? 0.98 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }

  Panel { anchors.fill: parent }
  Rectangle {
    x: 40
    width: 190; height: 190; radius: 60
    anchors.verticalCenter: parent.verticalCenter
    gradient: Gradient {
      GradientStop { position: 0; color: forum.to }
      GradientStop { position: 1; color: forum.from }
    }
    Icon { name: forum.icon; anchors { fill: parent; margins: 42 } }
  }
  Column {
    x: 280
    width: 780
    anchors.verticalCenter: parent.verticalCenter
    spacing: 4
    Caption { text: forum.name; fontSize: 88 }
    Label { id: words; width: parent.width; color: Theme.soft }
    Label {
      text: forum.lastAuthor
      visible: text !== ""
      width: parent.width
      fontSize: Theme.small
      color: Theme.dim
    }
  }
  // The pictures overlap, with the user who posted last in front.
  component Face: UserPicture {
    anchors.verticalCenter: parent.verticalCenter
    width: 120; height: 120
    Rectangle { anchors { fill: parent; margins: -5 } z: -1; radius: width / 2; color: Theme.court }
  }
  Face { id: third; x: 1100 }
  Face { id: second; x: 1190 }
  Face { id: newest; x: 1280 }
}
