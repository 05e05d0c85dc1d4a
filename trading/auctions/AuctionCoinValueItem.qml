import QtQuick
import Auctions
import Ui

AuctionCoinValueItem {
  id: item
  coinValueText: value
  Caption {
    id: value
    anchors.centerIn: parent
    fontSize: 92
    color: item.scale > 0.9 ? Theme.cyan : Theme.ink  // only the selected amount has a scale above 0.9
  }
}
