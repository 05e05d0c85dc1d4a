import QtQuick
import Auctions
import Engine
import Trading
import Ui

AuctionCell {
  id: row
  cardPicture: card
  ownerPicture: face
  ownerName: name
  status: status
  topBid: topBid
  buyNow: buyNow
  bidCount: count
  horizontalScroll: bids

  Tappable {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 28 }
    scale: isPressed ? 0.985 : 1
    onClicked: row.OnTapAction()
    Panel {
      anchors.fill: parent
      color: row.isFeatured ? "#2c2238" : row.isMine ? "#12324a" : Theme.court
      border { color: row.isFeatured ? Theme.gold : row.isMine ? Theme.cyan : Theme.line; width: row.isFeatured || row.isMine ? 5 : 3 }
    }
    TCCardCell { id: card; x: 32; y: 32; width: 280; height: 392 }
    Rectangle {  // where a needed card has its tag
      visible: !row.isNeeded
      anchors { horizontalCenter: card.horizontalCenter; top: card.bottom; topMargin: -34 }
      width: 96; height: 42; radius: 20
      color: Theme.line
      Caption { anchors.centerIn: parent; text: "GOT"; fontSize: 31 }
    }

    UserPicture { id: face; x: 350; y: 32; width: 84; height: 84 }
    Caption {
      id: name
      anchors { left: face.right; leftMargin: 24; right: star.left; rightMargin: 16; verticalCenter: face.verticalCenter }
      fontSize: 60
      color: row.isFeatured ? Theme.glow : Theme.cyan
    }
    Icon { id: star; visible: row.isFeatured; name: "star-full"; width: 56; height: 56; color: Theme.gold; anchors { right: status.left; rightMargin: 24; verticalCenter: face.verticalCenter } }
    AuctionStatus { id: status; anchors { right: parent.right; rightMargin: 32; verticalCenter: face.verticalCenter } }

    Caption { x: 350; y: 146; text: row.hasBids ? "CURRENT BID" : "MINIMUM BID"; fontSize: 42; color: Theme.dim }
    CoinIcon { x: 350; y: 208; width: 58 }
    Caption { id: topBid; x: 424; y: 192; fontSize: 84 }
    Caption { x: 820; y: 146; text: "BUY NOW"; fontSize: 42; color: Theme.dim }
    CoinIcon { x: 820; y: 208; width: 58 }
    Caption { id: buyNow; x: 894; y: 192; fontSize: 84 }

    Rectangle { x: 350; y: 312; width: parent.width - x - 32; height: 3; color: Theme.line }
    Caption { id: count; x: 350; y: 342; fontSize: 50; color: Theme.dim }
    TableViewBase {
      id: bids
      x: 560; y: 326
      width: parent.width - x - 32
      height: 92
      clip: true
      isHorizontal: true
      cell: "Prefabs/Auction/BidItem"
      cellWidth: 236
      // A drag moves the bids, a tap is meant for the auction.
      Tappable { z: 1; anchors.fill: parent; onClicked: row.OnTapAction() }
    }
  }
}
