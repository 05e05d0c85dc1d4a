import QtQuick
import Ui

// A scrollable list of store items in two columns.
TableView {
  anchors { fill: parent; margins: Theme.margin - Theme.gap / 2 }
  clip: true
  cellWidth: Math.floor(width / 2)
  cellHeight: 1040
  fixedCol: 2
}
