import QtQuick
import Navigation
import Ui

// What became of a purchase.
AlertBody {
  id: alert
  head: PackFace { visible: alert.icon.isNull; title: "ZKL"; width: 300; anchors.horizontalCenter: parent.horizontalCenter }
}
