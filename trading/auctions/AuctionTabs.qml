import QtQuick
import Auctions
import Navigation

BaseView {
  AuctionList { kind: 0; anchors.fill: parent }
}
