import QtQuick
import Auctions
import Ui

AuctionListView {
  auctionTableView: table
  noAuctionObject: none
  TableView { id: table; anchors.fill: parent; cell: "Prefabs/Auction/AuctionRow"; cellHeight: 400 }
  EmptyNote { id: none; visible: false; text: "No auctions here." }
}
