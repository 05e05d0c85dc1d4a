import QtQuick
import Auctions
import Ui

AuctionViewBidItem {
  id: bid
  readonly property color tone: isRejected ? Theme.red : Theme.gold
  face: face
  coins: coins
  nameText: name
  bidText: title
  Panel {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 20 }
    border { color: title.text ? bid.tone : Theme.line; width: title.text ? 5 : 3 }
    UserPicture { id: face; x: 28; width: 90; height: 90; anchors.verticalCenter: parent.verticalCenter }
    Label { id: name; anchors { left: face.right; leftMargin: 28; right: title.left; rightMargin: 24; verticalCenter: parent.verticalCenter } fontSize: 50 }
    Caption { id: title; anchors { right: coin.left; rightMargin: 40; verticalCenter: parent.verticalCenter } fontSize: 50; color: bid.tone }
    CoinIcon { id: coin; x: parent.width - 280; width: 54; anchors.verticalCenter: parent.verticalCenter }
    Caption { id: coins; anchors { left: coin.right; leftMargin: 18; verticalCenter: parent.verticalCenter } fontSize: 66 }
  }
}
