import QtQuick
import Shell
import Ui

Videolaunch {
  Backdrop { anchors.fill: parent }
}
