import QtQuick
import Ui

// A number with a caption below it, such as the user's coins.
Column {
  property alias number: number
  property alias caption: caption.text
  Caption { id: number; text: "–"; width: parent.width; alignment: Qt.AlignHCenter; fontSize: 84 }
  Label { id: caption; width: parent.width; alignment: Qt.AlignHCenter; color: Theme.dim; fontSize: Theme.small }
}
