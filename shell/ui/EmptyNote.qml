import QtQuick
import Ui

// Stands where a list has nothing to show.
Column {
  id: note
  property alias icon: shape.name
  property alias text: words.text
  anchors.centerIn: parent
  width: 1100
  spacing: 36
  Icon { id: shape; width: 220; height: 220; color: Theme.line; anchors.horizontalCenter: parent.horizontalCenter }
  Label { id: words; width: parent.width; wrap: true; alignment: Qt.AlignHCenter; color: Theme.dim; fontSize: 50 }
}
