#include "shell/game_manager.h"
#include "shell/ui/grid_adapter.h"
#include "tests/bench/phone_window.h"
#include "trading/trade_match_trade_cell.h"

BENCH("a frame while flinging through 1,000 trades, 99th percentile", "ms", 0) {
  PhoneWindow phone;
  const GameManager game;
  TableView table;
  table.SetCellTemplate("Prefabs/Trade/TradeRow");
  table.cellHeight = 760;
  table.setSize(phone.stage.Canvas()->size());
  table.setParentItem(phone.stage.Canvas());
  GridAdapter<TradeResponse, TradeMatchTradeCell> trades;
  trades.Show(&table,
              [](TradeMatchTradeCell* row, TradeResponse& trade, int) { row->SetData(trade, nullptr); });
  for (int i = 0; i < 1000; ++i) {
    TradeResponse& trade = trades.items.emplace_back();
    trade._id = trade.user_info.nick_name = QString::number(i);
    trade.type = i % 2 ? "direct" : "open";
    for (int card = 0; card < 9; ++card) {
      trade.offered_cards.push_back(SampleCards::Get(18 * i + card));
      trade.preferred_cards.push_back(SampleCards::Get(18 * i + card + 9));
    }
  }
  trades.Refresh();
  return phone.Fling([&](double to) { table.SetOffset({0, std::fmod(to, table.MaxOffset().y())}); });
}

BENCH("the same, compared with the fling through 3,000 cards ", "times", 2) {
  return Measured("a frame while flinging through 1,000 trades, 99th percentile") /
         Measured("a frame while flinging through 3,000 cards, 99th percentile");
}
