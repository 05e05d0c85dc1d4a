import QtQuick
import Shell
import Ui

// An alert with an icon, a picture or a pack above the text, for purchases, permissions and team selection.
AlertBody {
  id: alert
  head: [
    PackFace { visible: alert.icon.isNull && !alert.sign; title: "ZKL"; width: 300; anchors.horizontalCenter: parent.horizontalCenter },
    Icon { visible: alert.sign; name: alert.sign; color: Theme.cyan; width: 260; height: 260; anchors.horizontalCenter: parent.horizontalCenter }
  ]
}
