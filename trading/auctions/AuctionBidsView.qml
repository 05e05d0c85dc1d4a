import QtQuick
import Auctions
import Celebration
import Shell
import Ui

AuctionBidsView {
  id: view
  readonly property bool isRunning: isLoaded && status.isRunning
  // scales down the card and the prices in short windows
  readonly property real contentScale: Math.max(0.7, Math.min(1, height / 2300))
  readonly property color captionColor: "#d9b8ff"
  cardFace: card
  sellerPicture: face
  status: status
  bidScroll: picker
  bidsTable: bids
  onBidPlaced: coins.fly(Qt.point(1032, -83), 9)

  AuctionBackground {
    anchors.fill: parent
    kind: AuctionBackground.Page
    isLit: view.isRunning
    card: Qt.point(364 * view.contentScale, 458 * view.contentScale)
  }
  Item {
    id: details
    visible: view.isLoaded
    width: parent.width / view.contentScale
    height: 900
    scale: view.contentScale
    transformOrigin: Item.TopLeft
    CardFace {
      id: card
      x: 84; y: 66
      width: 560
      rotation: -3
      sound: "trade_card_select"
      onClicked: view.CardTapAction()
    }
    Chip {
      x: card.x + (card.width - width) / 2; y: 820
      text: view.isNeeded ? "YOU NEED IT" : "YOU HAVE IT"
      tone: view.isNeeded ? Theme.green : Theme.line
    }

    UserPicture { id: face; x: 720; y: 56; width: 110; height: 110 }
    Caption {
      text: view.sellerName
      anchors {
        left: face.right
        leftMargin: 32
        right: parent.right
        rightMargin: Theme.margin
        verticalCenter: face.verticalCenter
      }
      fontSize: 90
      color: Theme.cyan
    }
    Caption {
      x: 720; y: 210
      text: view.hasBids ? "CURRENT BID" : "MINIMUM BID"
      fontSize: 70
      color: view.captionColor
    }
    CoinIcon {
      id: coin
      x: 720; y: 338; width: 190
      SequentialAnimation on scale {
        id: coinBounce
        running: false
        NumberAnimation { to: 1.25; duration: 150; easing.type: Easing.OutQuad }
        NumberAnimation { to: 1; duration: 500; easing.type: Easing.OutBounce }
      }
    }
    CountingNumber {
      x: 934
      anchors.verticalCenter: coin.verticalCenter
      value: view.currentBidPrice
      lasting: view.isPriceAnimated ? 700 : 0
      fontSize: value > 9999 ? 236 : 310
      onValueChanged: if (view.isPriceAnimated) coinBounce.restart()
    }
    Caption { x: 720; y: 590; text: "BUY NOW"; fontSize: 60; color: view.captionColor }
    CoinIcon { x: 720; y: 676; width: 76 }
    Caption {
      x: 812; y: 640
      height: 148
      alignment: Qt.AlignVCenter
      text: view.buyNowPrice
      fontSize: view.buyNowPrice > 9999 ? 96 : 124
    }
    AuctionStatus {
      id: status
      fontSize: 86
      anchors { right: parent.right; rightMargin: Theme.margin }
      y: 712 - height / 2
    }
  }

  Item {
    id: actions
    visible: view.isRunning && (!view.isMine || !view.hasBids)
    x: Theme.margin; y: 930 * view.contentScale
    width: parent.width - 2 * x
    height: !visible ? 0 : view.isMine ? deleteButton.height : 306
    Panel { visible: !view.isMine; anchors.fill: picker; color: "#80080618"; border.color: "#6a3f9a" }
    CoinWheel {
      id: picker
      visible: !view.isMine
      width: 440; height: parent.height
      rowHeight: 130
      frameColor: "#3a2a6a"
    }
    Column {
      visible: !view.isMine
      anchors { left: picker.right; leftMargin: 34; right: parent.right }
      spacing: 20
      Button {
        width: parent.width; height: 168
        fontSize: 104
        caption: "PLACE BID"
        isDefault: true
        onClicked: view.PlaceBid()
      }
      Button {
        visible: !view.isConfirmingPurchase
        width: parent.width; height: 118
        kind: Button.Secondary
        caption: "BUY NOW FOR " + view.buyNowPrice
        onClicked: view.BuyNow()
      }
    }
    Button {
      id: deleteButton
      visible: view.isMine
      width: parent.width
      kind: Button.Secondary
      caption: "DELETE AUCTION"
      onClicked: view.DeleteAuction()
    }
  }

  Caption {
    id: title
    visible: view.isLoaded
    x: Theme.margin; y: actions.y + actions.height + (actions.visible ? 36 : 0)
    text: status.state === AuctionStatusBase.Completed ? "AUCTION DETAILS" : "BIDS"
    color: view.captionColor
  }
  Item {
    anchors { fill: parent; topMargin: view.isLoaded ? title.y + title.height + 12 : 0 }
    clip: true
    TableView { id: bids; anchors.fill: parent; cell: "Prefabs/Auction/AuctionViewBidItem"; cellHeight: 150 }
    Label {
      visible: bids.isEmpty
      y: 60
      width: parent.width
      alignment: Qt.AlignHCenter
      text: view.isMine ? "No one has bid yet." : "NO BIDS RECEIVED"
      color: view.captionColor
      fontSize: 50
    }
  }
  // While the animation for a new bid plays, a tap anywhere returns to the list of auctions.
  MouseArea { anchors.fill: parent; visible: view.hasPlacedBid; onClicked: view.Leave() }
  RewardFlight {
    id: coins
    anchors.fill: parent
    bend: Qt.point(1500, 300)
    to: Qt.point((coin.x + coin.width / 2) * view.contentScale, (coin.y + coin.width / 2) * view.contentScale)
  }
}
