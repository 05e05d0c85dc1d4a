import QtQuick
import Home
import Ui

HomeModulesController {
  tableView: table
  TableView { id: table; anchors.fill: parent; isHorizontal: true; isVertical: false; cell: "Prefabs/Home/HomeModuleCell"; cellWidth: 520; cellHeight: 700; fixedRow: 1 }
}
