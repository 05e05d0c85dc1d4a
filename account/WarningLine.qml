import QtQuick
import Ui

// A warning above a button. The text is taller than the item, so that it fits in the gap between two rows.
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
