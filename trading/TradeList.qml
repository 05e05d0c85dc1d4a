import QtQuick
import Trading
import Ui

AllTradesView {
  id: view
  property string emptyText
  tableView: table
  searchInputField: search
  noTradesObject: none

  InputField { id: search; x: Theme.margin; width: parent.width - 2 * x; placeholder: "Search by card" }
  TableView {
    id: table
    anchors { fill: parent; topMargin: search.height + 24; bottomMargin: 150 }
    cell: "Prefabs/Trade/TradeRow"
    cellHeight: 760
    clip: true
  }
  EmptyNote { id: none; visible: false; text: view.emptyText }
}
