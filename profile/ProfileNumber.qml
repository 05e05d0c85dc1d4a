import QtQuick
import Ui

// A counter in a profile's header, with a caption below it, such as "CARDS".
Column {
  property alias number: number
  property alias caption: caption.text
  Caption { id: number; text: "–"; width: parent.width; alignment: Qt.AlignHCenter; fontSize: 84 }
  Label {
    id: caption
    width: parent.width
    alignment: Qt.AlignHCenter
    color: Theme.dim
    fontSize: Theme.small
  }
}
