import QtQuick
import Navigation
import Ui

// What became of a purchase.
AlertBody {
  id: alert
  head: Icon { visible: alert.icon.isNull; name: "store"; color: Theme.gold; width: 150; height: 150; anchors.horizontalCenter: parent.horizontalCenter }
}
