import QtQuick
import Ui

// A warning above a button. The text is taller than the item, and extends into the spacing around it.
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
