#include "api/server_clock.h"
#include "shell/game_manager.h"
#include "tests/bench/phone_window.h"
#include "trading/all_trades_view.h"

// Each row has nine cards per side, a comment, the time left and all buttons.
BENCH("frame time when scrolling 1,000 trades, 99th percentile", "ms", 0) {
  PhoneWindow phone;
  const GameManager game;
  ServerClock::Set(1000);
  TableView table;
  table.SetCellTemplate("Prefabs/Trade/TradeRow");
  table.cellHeight = 770;
  table.setSize(phone.stage.Canvas()->size());
  table.setParentItem(phone.stage.Canvas());
  AllTradesView list;
  GridAdapter<TradeResponse, TradeMatchTradeCell> trades;
  trades.Show(&table, [&](auto* row, const TradeResponse& trade, int) { row->SetData(trade, &list); });
  for (int i = 0; i < 1000; ++i) {
    TradeResponse& trade = trades.items.emplace_back();
    trade.type = i % 2 ? "direct" : "open";
    trade.expires_at = 8000;
    trade.trade_message = "My captain for your Herons?";
    phone.Fill(trade.user_info, i);
    for (int card = 0; card < 9; ++card) {
      trade.offered_cards.push_back(SampleCards::Get(18 * i + card));
      trade.preferred_cards.push_back(SampleCards::Get(18 * i + card + 9));
    }
  }
  trades.Refresh();
  return phone.Fling([&](double to) { table.SetOffset({0, std::fmod(to, table.MaxOffset().y())}); });
}

BENCH("scrolling trades, relative to cards", "times", 2) {
  return Measured("frame time when scrolling 1,000 trades, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}
