import QtQuick
import Home
import Ui

// Two rows of activities. Eight fit on the screen; the user can scroll sideways to see more.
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
