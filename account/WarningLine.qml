import QtQuick
import Ui

// A warning above a button. To save space, the text overflows the item into the layout's spacing above and
// below.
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
