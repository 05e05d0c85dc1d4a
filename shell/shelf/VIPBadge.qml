import QtQuick
import Shelf
import Ui

// As wide as it is told to be, whatever it has to say.
VIPBonus {
  id: badge
  implicitHeight: 160
  Rectangle { anchors.fill: parent; radius: 24; color: "#33ffe673"; border { color: Theme.gold; width: 3 } }
  Caption {
    anchors.centerIn: parent
    scale: Math.min(1, (badge.width - 40) / implicitWidth, (badge.height - 12) / implicitHeight)
    text: badge.vipText
    fontSize: 60
    alignment: Qt.AlignCenter
  }
}
