import QtQuick
import Account
import Ui

SelectionPanel {
  id: panel
  anchors.fill: parent
  tableView: list
  Backdrop { anchors.fill: parent }
  Caption {
    id: question
    anchors.horizontalCenter: parent.horizontalCenter
    y: 70
    text: "WHO DO YOU SUPPORT ?"
    fontSize: 140
    color: Theme.cyan
  }
  TableView {
    id: list
    anchors { fill: parent; topMargin: 270 }
    cell: "Prefabs/Login/SelectedItem"
    cellHeight: 244
  }
}
