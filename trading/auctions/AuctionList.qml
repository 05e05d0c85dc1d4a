import QtQuick
import Auctions
import Shell
import Ui

AuctionListView {
  id: list
  property string emptyText: "No auctions right now."
  searchInputField: search
  auctionTableView: table
  SearchField { id: search; placeholder: "Search cards" }
  Item {
    anchors { fill: parent; topMargin: search.height + 24; bottomMargin: Theme.filterBarHeight }
    clip: true
    TableView { id: table; anchors.fill: parent; cell: "Prefabs/Auction/AuctionCell"; cellHeight: 574 }
    EmptyState {
      visible: table.isEmpty
      text: search.text ? "No auctions found for that card." : list.emptyText
    }
  }
}
