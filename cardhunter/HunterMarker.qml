import QtQuick
import Shell
import Ui

// The user's picture on the map, with a pointer at the bottom. The tip of the pointer is at x and y.
Item {
  property alias picture: picture
  Rectangle { width: 130; height: 54; radius: 27; x: -65; y: -27; color: "#a0061a24" }
  Rectangle { width: 44; height: 44; rotation: 45; x: -22; y: -62; color: Theme.mint; antialiasing: true }
  Rectangle {
    width: 200; height: 200; radius: 100; x: -100; y: -236
    antialiasing: true
    color: Theme.mint
    UserPicture { id: picture; anchors { fill: parent; margins: 12 } }
  }
}
