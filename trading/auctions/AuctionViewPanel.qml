import QtQuick
import Auctions
import Ui

AuctionViewController {
  id: view
  auctionInfoText: info
  auctionCreatePanel: body
  Column {
    id: body
    x: Theme.margin
    width: parent.width - 2 * x
    topPadding: 60
    spacing: Theme.gap
    Button { caption: "SELL A CARD"; onClicked: view.OnAuctionCreate() }
    Button { caption: "ALL AUCTIONS"; onClicked: view.OnViewAllAuction() }
    Button { caption: "MY AUCTIONS"; onClicked: view.OnViewMyAuction() }
    Label { id: info; width: parent.width; wrap: true; alignment: Qt.AlignHCenter }
  }
}
