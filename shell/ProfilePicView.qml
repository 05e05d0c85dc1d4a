import QtQuick
import Engine
import Shell
import Ui

ProfilePicView {
  id: cell
  width: 330; height: 330
  avatarPic: face
  scale: touch.isPressed ? 0.94 : 1
  Tappable { id: touch; anchors.fill: parent; onClicked: cell.OnTapAction() }
  Rectangle {
    anchors.fill: parent
    radius: width / 2
    color: Theme.court
    border { color: cell.isSelected ? Theme.gold : Theme.line; width: cell.isSelected ? 14 : 4 }
  }
  Picture { id: face; anchors { fill: parent; margins: 18 } fill: Picture.Crop; radius: width / 2 }
}
