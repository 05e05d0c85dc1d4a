import QtQuick
import Auctions
import Trading
import Ui

AuctionViewController {
  id: view
  auctionInfoText: info
  body: scroll

  ScrollView {
    id: scroll
    anchors.fill: parent
    Column {
      id: tiles
      readonly property real otherHeight: info.height + 3 * spacing + topPadding + bottomPadding
      readonly property real tileHeight: Math.max(480, (scroll.height - otherHeight) / 3)
      x: Theme.margin
      topPadding: 30
      bottomPadding: Theme.gap
      spacing: Theme.gap
      MenuTile {
        height: tiles.tileHeight
        hasInfo: false
        title: "SELL A CARD"
        text: "Take the top bid after 24 hours, or sell sooner at your own price."
        icon: "coin"
        cards: 3
        from: "#7a3d00"; to: "#f07f13"
        onClicked: view.OnAuctionCreate()
      }
      MenuTile {
        height: tiles.tileHeight
        hasInfo: false
        title: "ALL AUCTIONS"
        text: "Bid on cards you need, or buy them now."
        icon: "hammer"
        cards: 7
        from: "#2d4f9e"; to: "#7d2cc4"
        onClicked: view.OnViewAllAuction()
      }
      MenuTile {
        height: tiles.tileHeight
        hasInfo: false
        title: "MY AUCTIONS"
        text: "Cards you're selling or bidding on."
        icon: "user"
        cards: 11
        from: "#0a4a66"; to: "#1fa2c4"
        onClicked: view.OnViewMyAuction()
      }
      Label { id: info; width: 1444; wrap: true; alignment: Qt.AlignHCenter; color: Theme.dim }
    }
  }
}
