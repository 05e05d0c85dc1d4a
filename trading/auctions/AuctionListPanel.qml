import QtQuick
import Auctions
import Shell
import Ui

BaseView {
  Caption { id: title; x: Theme.margin; y: 20; text: "MY AUCTIONS"; fontSize: 96 }
  AuctionList {
    kind: AuctionListView.Mine
    anchors { fill: parent; topMargin: 160 }
    emptyText: "Cards you sell or bid on show up here."
  }
}
