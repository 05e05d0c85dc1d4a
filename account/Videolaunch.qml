import QtQuick
import Account
import Ui

Videolaunch {
  Backdrop { anchors.fill: parent }
}
