import QtQuick
import Shell
import Ui

// An alert with an icon or a picture above the text, for purchases, permissions and team selection.
AlertBody {
  id: alert
  head: Icon {
    visible: alert.sign
    name: alert.sign
    color: Theme.cyan
    width: 260; height: 260
    anchors.horizontalCenter: parent.horizontalCenter
  }
}
