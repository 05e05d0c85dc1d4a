#include <QDir>

#include "api/app_config.h"
#include "api/server_clock.h"
#include "shell/game_manager.h"
#include "shell/ui/grid_adapter.h"
#include "tests/bench/phone_window.h"
#include "trading/all_trades_view.h"

namespace {

constexpr int kFaces = 20;
QString Face(int number) { return QStringLiteral("/face_%1.png").arg(number); }

}  // namespace

BENCH("a frame while flinging through 1,000 trades, 99th percentile", "ms", 0) {
  PhoneWindow phone;
  const GameManager game;
  ServerClock::Set(1000);
  for (int i = 0; i < kFaces; ++i) {
    QImage face(256, 256, QImage::Format_RGB32);
    face.fill(QColor::fromHsv(i * 47 % 360, 200, 160));
    QDir().mkpath(AppConfig::Instance().ProfilePicsPath());
    face.save(AppConfig::Instance().ProfilePicsPath() + Face(i));
  }
  TableView table;
  table.SetCellTemplate("Prefabs/Trade/TradeRow");
  table.cellHeight = 770;
  table.setSize(phone.stage.Canvas()->size());
  table.setParentItem(phone.stage.Canvas());
  AllTradesView list;
  GridAdapter<TradeResponse, TradeMatchTradeCell> trades;
  trades.Show(&table,
              [&](TradeMatchTradeCell* row, TradeResponse& trade, int) { row->SetData(trade, &list); });
  for (int i = 0; i < 1000; ++i) {
    TradeResponse& trade = trades.items.emplace_back();
    trade._id = trade.user_info.nick_name = QString::number(i);
    trade.user_info.profile_picture = "https://faces.invalid" + Face(i % kFaces);
    trade.is_separator_enabled = true;
    trade.expires_at = ServerClock::Now() + 7200;
    trade.trade_message = "My captain for your Herons?";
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
