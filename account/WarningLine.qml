import QtQuick
import Ui

// A warning above a button. To save space, the item is shorter than its text, which extends into the layout's
// spacing.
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
