import QtQuick
import Auctions
import Shell
import Ui

// A bid in the details of an auction. Higher bids are wider, so the list looks like a staircase.
AuctionViewBidItem {
  id: bid
  property real animatedShare: share
  Behavior on animatedShare { NumberAnimation { duration: 500; easing.type: Easing.OutCubic } }
  face: face
  Rectangle {
    x: Theme.margin
    width: (parent.width - 2 * x) * (0.56 + 0.44 * bid.animatedShare)
    height: parent.height - 14
    radius: 34
    gradient: Gradient {
      orientation: Gradient.Horizontal
      GradientStop { position: 0; color: bid.isRejected ? "#24103a" : bid.isBest ? "#7a3a1c" : "#2c1650" }
      GradientStop { position: 1; color: bid.isRejected ? "#3d1a4c" : bid.isBest ? "#e58a2a" : "#5b2f8e" }
    }
    border {
      color: bid.isRejected ? "#5e2a58" : bid.isBest ? Theme.glow : "#7a4fb0"
      width: bid.isBest ? 5 : 3
    }
    UserPicture { id: face; x: 24; width: 92; height: 92; anchors.verticalCenter: parent.verticalCenter }
    Caption {
      text: bid.nameText
      x: 146
      width: (bid.bidText ? title.x : coin.x) - x - 24
      fontSize: 66
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      id: title
      text: bid.bidText
      anchors { right: coin.left; rightMargin: 40; verticalCenter: parent.verticalCenter }
      fontSize: 56
      color: bid.isRejected ? Theme.red : Theme.glow
    }
    CoinIcon {
      id: coin
      width: 54
      anchors { right: coins.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
    }
    Caption {
      id: coins
      text: bid.coins
      anchors { right: parent.right; rightMargin: 34; verticalCenter: parent.verticalCenter }
      fontSize: 88
    }
  }
}
