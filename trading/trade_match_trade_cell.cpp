#include "trading/trade_match_trade_cell.h"

#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/timer.h"
#include "trading/all_trades_view.h"

void TradeMatchTradeCell::SetData(const TradeResponse& trade, AllTradesView* list) {
  actions_ = {trade, list};
  const QString& me = GameManager::GetInstance()->dataHandler->User().user_id;
  offer_ = OfferOf(trade, me);
  mPlayerName->SetText(Markup::Escape(trade.user_info.nick_name.toUpper()));
  mTradeType->SetText(trade.type);
  mTradeTimer->SetText(Timer::Format(trade.RemainingTime()));
  mCardsGive->SetData(trade.offered_cards);
  mCardsWant->SetData(trade.preferred_cards);
  emit filled();
}

QStringList TradeMatchTradeCell::Captions() const {
  QStringList captions;
  for (const TradeButton& button : offer_.buttons) captions << button.caption;
  return captions;
}

bool TradeMatchTradeCell::IsMine() const {
  return actions_.trade.TradeType() != ETradeType::open ||
         actions_.trade.IsMyTrade(GameManager::GetInstance()->dataHandler->User().user_id);
}
