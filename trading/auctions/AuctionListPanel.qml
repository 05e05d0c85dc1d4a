import QtQuick
import Auctions
import Shell
import Ui

BaseView {
  Caption { id: title; x: Theme.margin; y: 20; text: "MY AUCTIONS"; fontSize: 96 }
  AuctionList {
    kind: 2
    anchors { fill: parent; topMargin: 160 }
    emptyText: "What you sell and what you bid on stands here."
  }
}
