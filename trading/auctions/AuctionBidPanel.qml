import Auctions
import Ui

AuctionBidsView {
  Caption { text: "AUCTION"; x: Theme.margin }
}
