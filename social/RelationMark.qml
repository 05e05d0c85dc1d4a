import QtQuick
import Engine
import Ui

// Marks a user as followed or as a friend. A tap asks whether to unfollow them.
Tappable {
  id: mark
  property string text
  property color tone
  anchors.fill: parent
  opacity: isPressed ? 0.6 : 1
  Row {
    anchors.centerIn: parent
    spacing: 16
    Icon {
      name: "check"
      color: mark.tone
      width: 44; height: 44
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption { text: mark.text; color: mark.tone; fontSize: 54 }
  }
}
