import QtQuick
import Shell
import Trading
import Ui

AllTradesView {
  id: view
  tableView: table
  searchInputField: search

  SearchField {
    id: search
    placeholder: view.isMine ? "Search your " + view.status.toLowerCase() + " trades" : "Search by card"
  }
  TableView {
    id: table
    anchors { fill: parent; topMargin: search.height + 24; bottomMargin: Theme.filterBarHeight }
    cell: "Prefabs/Trade/TradeRow"
    cellHeight: 970
    clip: true
  }
  EmptyState {
    visible: table.isEmpty
    text: search.text ? "No trades found for that card."
          : view.isMine ? "You have no " + view.status.toLowerCase() + " trades."
          : "No trades right now."
  }
}
