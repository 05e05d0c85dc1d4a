import QtQuick
import Auctions
import Navigation

BaseView {
  AuctionList { kind: 2; anchors.fill: parent }
}
