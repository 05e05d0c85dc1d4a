import QtQuick
import Offers
import Store
import Ui

StoreDealsScrollView {
  tableView: table
  wipText: none
  TableView {
    id: table
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin }
    clip: true
    cell: "Prefabs/Store/StoreDealItem"
    cellHeight: 730
  }
  EmptyListLabel { id: none; text: "No Active Deals" }
}
