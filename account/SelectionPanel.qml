import QtQuick
import Account
import Ui

SelectionPanel {
  id: panel
  anchors.fill: parent
  tableView: list
  Page {
    id: page
    title: "WHO DO YOU SUPPORT ?"
    hasBack: true
    onBack: panel.OnBack()
  }
  TableView {
    id: list
    anchors { fill: parent; topMargin: page.contentTop }
    cell: "Prefabs/Login/SelectedItem"
    cellHeight: 244
  }
}
