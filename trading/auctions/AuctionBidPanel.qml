import QtQuick
import Auctions
import Ui

AuctionBidsView {
  id: view
  readonly property bool isRunning: isLoaded && status.isRunning
  cardFace: card
  sellerPicture: face
  sellerName: name
  status: status
  bidScroll: wheel
  bidsTable: bids
  noBidsObject: none

  Item {
    id: facts
    visible: view.isLoaded
    x: Theme.margin; y: 40
    width: parent.width - 2 * x
    height: card.height
    CardFace { id: card; width: 460; height: 644; sound: "trade_card_select"; onClicked: view.CardTapAction() }
    Item {
      anchors { fill: parent; leftMargin: card.width + 50 }
      UserPicture { id: face; width: 100; height: 100 }
      Caption { id: name; anchors { left: face.right; leftMargin: 24; right: status.left; rightMargin: 24; verticalCenter: face.verticalCenter } color: Theme.cyan }
      AuctionStatus { id: status; anchors { right: parent.right; verticalCenter: face.verticalCenter } }
      Caption { y: 160; text: view.hasBids ? "CURRENT BID" : "MINIMUM BID"; fontSize: 54; color: Theme.dim }
      CoinIcon { y: 246; width: 90 }
      Caption { x: 116; y: 218; text: view.currentBidPrice; fontSize: 140 }
      Caption { y: 400; text: "BUY NOW"; fontSize: 54; color: Theme.dim }
      CoinIcon { y: 478; width: 66 }
      Caption { x: 90; y: 462; text: view.buyNowPrice; fontSize: 90 }
      Chip { anchors.bottom: parent.bottom; text: view.isNeeded ? "YOU NEED IT" : "YOU HAVE IT"; tone: view.isNeeded ? Theme.green : Theme.line }
    }
  }

  Item {
    id: offer
    visible: view.isRunning && (!view.isMine || !view.hasBids)
    x: Theme.margin; y: facts.y + facts.height + Theme.gap
    width: parent.width - 2 * x
    height: !visible ? 0 : view.isMine ? remove.height : wheel.height
    CoinWheel { id: wheel; visible: !view.isMine; width: 460; height: 372 }
    Column {
      visible: !view.isMine
      anchors { left: wheel.right; leftMargin: 50; right: parent.right; verticalCenter: wheel.verticalCenter }
      spacing: Theme.gap
      Button { width: parent.width; caption: "PLACE BID"; isDefault: true; onClicked: view.PlaceBid() }
      Item {
        width: parent.width; height: Theme.buttonHeight
        Button { visible: !view.isBuying; anchors.fill: parent; kind: Button.Secondary; caption: "BUY NOW FOR " + view.buyNowPrice; onClicked: view.BuyNow() }
      }
    }
    Button { id: remove; visible: view.isMine; width: parent.width; kind: Button.Secondary; caption: "DELETE AUCTION"; onClicked: view.DeleteAuction() }
  }

  Caption {
    id: title
    visible: view.isLoaded
    x: Theme.margin; y: offer.y + offer.height + (offer.visible ? Theme.gap : 0)
    text: status.state === AuctionStatusBase.Completed ? "AUCTION DETAILS" : "BIDS"
    color: Theme.dim
  }
  Item {
    anchors { fill: parent; topMargin: view.isLoaded ? title.y + title.height + 20 : 0 }
    clip: true
    TableView { id: bids; anchors.fill: parent; cell: "Prefabs/Auction/AuctionViewBidItem"; cellHeight: 156 }
    Label {
      id: none
      visible: false
      y: 60
      width: parent.width
      alignment: Qt.AlignHCenter
      text: view.isMine ? "Nobody has bid yet." : "NO BIDS RECEIVED"
      color: Theme.dim
      fontSize: 50
    }
  }
}
