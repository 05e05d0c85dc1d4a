import Auctions

AuctionCoinScrollBase {
  cell: "Prefabs/Auction/CoinValue"
  cellHeight: 130
  clip: true
}
