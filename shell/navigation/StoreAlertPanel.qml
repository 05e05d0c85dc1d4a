import QtQuick
import Navigation
import Ui

// What became of a purchase.
AlertBody {
  id: alert
  head: PackFace { visible: alert.icon.isNull; width: 220; anchors.horizontalCenter: parent.horizontalCenter }
}
