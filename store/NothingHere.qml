import QtQuick
import Ui

// Stands where a shelf is empty.
Item {
  property alias text: words.text
  property alias label: words
  anchors.fill: parent
  Label { id: words; visible: false; anchors.centerIn: parent; upperCase: true; alignment: Qt.AlignHCenter; color: Theme.dim; fontSize: 50 }
}
