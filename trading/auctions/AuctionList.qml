import QtQuick
import Auctions
import Shell
import Ui

AuctionListView {
  id: list
  property string emptyText: "No auctions here."
  searchInputField: search
  auctionTableView: table
  noAuctionObject: none
  SearchField { id: search; placeholder: "Search cards" }
  Item {
    anchors { fill: parent; topMargin: search.height + 24; bottomMargin: list.filterHeight }
    clip: true
    TableView { id: table; anchors.fill: parent; cell: "Prefabs/Auction/AuctionRow"; cellHeight: 574 }
    EmptyNote { id: none; visible: false; text: search.text ? "No card is found by that name." : list.emptyText }
  }
}
