#include "trading/all_trades_view.h"

#include "api/api_handler.h"

void AllTradesView::OnCreated() {
  trades.fetch = [this](const auto& page) { Fetch(page); };
  trades.nextPageAt = 3;
  trades.Show(
      tableView, [this](TradeMatchTradeCell* cell, TradeResponse& trade, int) { cell->SetData(trade, this); },
      noTradesObject);
}

void AllTradesView::TabEnabled() { trades.Restart(); }

void AllTradesView::SetTradeType(EMyTradeCellType type) {
  myTradeCellType = type;
  trades.Restart();
}

void AllTradesView::Fetch(const GridAdapter<TradeResponse, TradeMatchTradeCell>::Page& page) {
  const auto answer = [page](bool success, const std::vector<TradeResponse>& found, bool) {
    page.Answer(success, found, found.size() >= 30);
  };
  const int after = !page.last ? 0 : isMine ? page.last->updated_at : page.last->expires_at;
  APIHandler::GetInstance()->GetTradesList(isMine ? ETradeCellType::Alerts : ETradeCellType::All, after, 30,
                                           tradeBody, myTradeCellType, {this, answer});
}

void AllTradesView::Refresh(const TradeResponse& trade, FollowUp next) {
  if (next != Remove)
    return SetTradeType(next == ShowActive ? EMyTradeCellType::Active : EMyTradeCellType::Completed);
  std::erase_if(trades.items,
                [&](const TradeResponse& one) { return one._id == trade._id && one.bid_id == trade.bid_id; });
  trades.Refresh();
}
