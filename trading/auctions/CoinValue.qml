import QtQuick
import Auctions
import Engine
import Ui

AuctionCoinValueItem {
  id: item
  coinValueText: value
  Tappable {
    anchors.fill: parent
    sound: ""
    onClicked: item.OnTapAction()
    Caption { id: value; anchors.centerIn: parent; fontSize: 90 }
  }
}
