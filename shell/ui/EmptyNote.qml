import QtQuick

// Stands where a list has nothing to show.
Column {
  id: note
  property alias text: words.text
  property alias cards: fan
  anchors.centerIn: parent
  width: 1100
  spacing: 50
  CardFan { id: fan; visible: note.parent && note.parent.height > words.height + 640; anchors.horizontalCenter: parent.horizontalCenter }
  Label { id: words; width: parent.width; wrap: true; alignment: Qt.AlignHCenter; color: Theme.dim; fontSize: 50 }
}
