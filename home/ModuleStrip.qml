import QtQuick
import Home
import Ui

// Two rows, so that eight are seen at once; more than that scroll in from the side.
HomeModulesController {
  tableView: table
  TableView {
    id: table
    anchors { fill: parent; margins: -Theme.gap / 2 }
    isHorizontal: true
    isVertical: false
    cell: "Prefabs/Home/HomeModuleCell"
    cellWidth: width / 4
    cellHeight: height / 2
    fixedRow: 2
  }
}
