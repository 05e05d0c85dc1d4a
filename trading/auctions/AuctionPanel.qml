import QtQuick
import Auctions
import Trading
import Ui

AuctionCreation {
  haveCardsTableView: cards
  baseScroll: lowest
  sellScroll: price
  CoinWheel { id: lowest; x: Theme.margin; width: 500; height: 390 }
  CoinWheel { id: price; x: 980; width: 500; height: 390 }
  CardsTable { id: cards; anchors { fill: parent; topMargin: 420 } }
}
