import QtQuick

// The message shown in place of an empty list, with a few example cards if there is room.
Column {
  id: note
  property alias text: label.text
  property alias cards: fan
  anchors.centerIn: parent
  width: 1100
  spacing: 50
  CardFan {
    id: fan
    visible: note.parent && note.parent.height > label.height + 640
    anchors.horizontalCenter: parent.horizontalCenter
  }
  Label {
    id: label
    width: parent.width
    wrap: true
    alignment: Qt.AlignHCenter
    color: Theme.dim
    fontSize: 50
  }
}
