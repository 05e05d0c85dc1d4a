import QtQuick
import Store
import Ui

StoreDealsScrollView {
  tableView: table
  TableView {
    id: table
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin }
    clip: true
    cell: "Prefabs/Store/StoreDealItem"
    cellHeight: 730
  }
  EmptyListLabel { visible: table.isEmpty; text: "No Active Deals" }
}
