import QtQuick
import Ui

// A number with a caption below it.
Column {
  id: figure
  property int count: 0
  property alias caption: label.text
  Caption { text: figure.count; fontSize: 66; width: figure.width }
  Label { id: label; color: Theme.dim; fontSize: Theme.small; width: figure.width }
}
