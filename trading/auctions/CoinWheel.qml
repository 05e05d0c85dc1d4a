import QtQuick
import Auctions
import Ui

// A vertical picker for a coin amount. The amount inside the frame is selected.
AuctionCoinScrollBase {
  id: picker
  property color frameColor: Theme.raised
  property real rowHeight: 150
  cell: "Prefabs/Auction/AuctionCoinValueItem"
  cellHeight: rowHeight
  reach: 2
  sideScale: 0.6
  sideOpacity: 0.25
  sound: "collection_year_swipe"
  implicitWidth: 500
  implicitHeight: 5 * rowHeight
  Panel {
    z: -1
    anchors.verticalCenter: parent.verticalCenter
    width: parent.width
    height: picker.rowHeight
    color: picker.frameColor
    CoinIcon { x: 40; anchors.verticalCenter: parent.verticalCenter }
  }
}
