import QtQuick
import Account
import Ui

SelectionPanel {
  id: panel
  anchors.fill: parent
  tableView: list
  Backdrop { anchors.fill: parent }
  TableView {
    id: list
    anchors { fill: parent; topMargin: Theme.topBarHeight }
    cell: "Prefabs/Login/SelectedItem"
    cellHeight: 244
  }
}
