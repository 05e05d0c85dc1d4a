#include "shell/game_manager.h"
#include "tests/bench/phone_window.h"
#include "trading/auctions/auction_cell.h"

// Each auction has six bids.
BENCH("frame time when scrolling 1,000 auctions, 99th percentile", "ms", 0) {
  PhoneWindow phone;
  const GameManager game;
  TableView table;
  table.SetCellTemplate("Prefabs/Auction/AuctionCell");
  table.cellHeight = 574;
  table.setSize(phone.stage.Canvas()->size());
  table.setParentItem(phone.stage.Canvas());
  GridAdapter<AuctionData, AuctionCell> auctions;
  auctions.Show(&table, [](AuctionCell* row, const AuctionData& auction) { row->Load(auction); });
  for (int i = 0; i < 1000; ++i) {
    AuctionData& auction = auctions.items.emplace_back();
    auction.card = SampleCards::Get(i);
    phone.Fill(auction.user_info, i);
    auction.is_featured = i % 5 == 0;
    for (int bid = 6; bid > 0; --bid) {
      AuctionBids& placed = auction.bids.emplace_back();
      placed.bid_coins = 100 * bid;
      phone.Fill(placed.user_info, i * 7 + bid);
    }
  }
  auctions.Refresh();
  return phone.Fling([&](double to) { table.SetOffset({0, std::fmod(to, table.MaxOffset().y())}); });
}

BENCH("scrolling auctions, relative to cards", "times", 2) {
  return Measured("frame time when scrolling 1,000 auctions, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}
