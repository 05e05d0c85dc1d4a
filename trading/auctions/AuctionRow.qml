import QtQuick
import Auctions
import Engine
import Ui

AuctionCell {
  id: row
  nameText: name
  Tappable {
    anchors.fill: parent
    onClicked: row.OnTapAction()
    Caption { id: name; x: Theme.margin }
  }
}
