import QtQuick
import Auctions
import Ui

// A vertical picker for a number of coins. The amount inside the frame is selected.
AuctionCoinScrollBase {
  id: wheel
  property color tone: Theme.raised
  property real lineHeight: 150
  cell: "Prefabs/Auction/CoinValue"
  cellHeight: lineHeight
  reach: 2
  sideScale: 0.6
  sideOpacity: 0.25
  sound: "collection_year_swipe"
  implicitWidth: 500
  implicitHeight: 5 * lineHeight
  Panel {
    z: -1
    anchors.verticalCenter: parent.verticalCenter
    width: parent.width
    height: wheel.lineHeight
    color: wheel.tone
    CoinIcon { x: 40; anchors.verticalCenter: parent.verticalCenter }
  }
}
