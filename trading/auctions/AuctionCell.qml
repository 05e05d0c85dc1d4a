import QtQuick
import Auctions
import Engine
import Shell
import Trading
import Ui

AuctionCell {
  id: row
  readonly property color captionColor: isMine && !isFeatured ? "#a9dcec" : "#d9b8ff"
  cardPicture: card
  ownerPicture: face
  status: status
  horizontalScroll: bids

  component Price: Caption {
    property real largest
    readonly property real size: text.length > 4 ? largest * 0.78 : largest
    x: size * 0.72
    fontSize: size
    CoinIcon {
      x: -parent.x
      width: 2 * Math.round(parent.size * 0.31)
      anchors.verticalCenter: parent.verticalCenter
    }
  }
  Tappable {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 28 }
    scale: isPressed ? 0.985 : 1
    onClicked: row.OnTapAction()
    AuctionBackground {
      id: background
      anchors.fill: parent
      kind: row.isFeatured ? AuctionBackground.Featured
            : row.isMine ? AuctionBackground.Mine
            : AuctionBackground.Plain
      isLit: status.isRunning
    }
    TCCardCell {
      id: card
      x: 44; y: 20; width: 360; height: 504
      rotation: -3
      Rectangle {  // the "GOT" tag, shown if the user has the card
        visible: !row.isNeeded
        anchors {
          horizontalCenter: parent.horizontalCenter
          verticalCenter: parent.bottom
          verticalCenterOffset: -10
        }
        width: 110; height: 52; radius: 26
        color: Theme.line
        border { color: Theme.night; width: 5 }
        Caption { anchors.centerIn: parent; text: "GOT"; fontSize: 38 }
      }
    }

    UserPicture { id: face; x: 456; y: 32; width: 96; height: 96 }
    Caption {
      id: name
      text: row.ownerName
      x: 576
      width: Math.min(implicitWidth, status.x - x - (star.visible ? 98 : 24))
      anchors.verticalCenter: face.verticalCenter
      fontSize: text.length > 10 ? 60 : 76
      color: row.isFeatured ? Theme.glow : Theme.cyan
    }
    Icon {
      id: star
      visible: row.isFeatured
      name: "star-full"
      width: 58; height: 58
      color: Theme.glow
      anchors { left: name.right; leftMargin: 20; verticalCenter: face.verticalCenter }
    }
    AuctionStatus {
      id: status
      anchors {
        right: parent.right
        rightMargin: isUrgent || !isRunning ? 24 : 36
        verticalCenter: face.verticalCenter
      }
    }

    Caption {
      x: 456; y: 160
      text: row.hasBids ? "CURRENT BID" : "MINIMUM BID"
      fontSize: 50
      color: row.captionColor
    }
    Item {
      x: 456; y: 310
      Price { text: row.topBid; largest: 190; anchors.verticalCenter: parent.verticalCenter }
    }
    Caption { x: 984; y: 160; text: "BUY NOW"; fontSize: 50; color: row.captionColor }
    Item {
      x: 984; y: 310
      Price { text: row.buyNow; largest: 122; anchors.verticalCenter: parent.verticalCenter }
    }

    Rectangle { x: 456; y: 410; width: 952; height: 3; color: row.captionColor; opacity: 0.4 }
    Caption { text: row.bidCount; x: 456; y: 436; fontSize: 62; color: row.captionColor }
    TableViewBase {
      id: bids
      x: 668; y: 428
      width: parent.width - x - 30
      height: 96
      clip: true
      isHorizontal: true
      cell: "Prefabs/Auction/BidItem"
      cellWidth: 250
      // Dragging scrolls the bids, but a tap opens the auction.
      Tappable { z: 1; anchors.fill: parent; onClicked: row.OnTapAction() }
    }
  }
}
