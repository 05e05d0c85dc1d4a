import QtQuick
import Ui

// Right above the button that can't do what it was asked for, in the gap between two rows.
Item {
  property alias text: words.text
  width: parent.width; height: 12
  Label {
    id: words
    width: parent.width; height: 60
    anchors.centerIn: parent
    bestFit: true
    alignment: Qt.AlignCenter
    color: Theme.red
  }
}
