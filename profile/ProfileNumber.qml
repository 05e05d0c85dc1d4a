import QtQuick
import Ui

// A counter in a profile's header, with a caption below it, such as "CARDS".
Column {
  id: column
  property string number  // empty until it is known
  property alias caption: caption.text
  Caption { text: column.number || "–"; width: parent.width; alignment: Qt.AlignHCenter; fontSize: 84 }
  Label {
    id: caption
    width: parent.width
    alignment: Qt.AlignHCenter
    color: Theme.dim
    fontSize: Theme.small
  }
}
