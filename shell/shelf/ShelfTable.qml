import QtQuick
import Ui

// The tiles of a shelf, two in a row.
TableView {
  anchors { fill: parent; margins: Theme.margin - Theme.gap / 2 }
  clip: true
  cellWidth: Math.floor(width / 2)
  cellHeight: 1040
  fixedCol: 2
}
