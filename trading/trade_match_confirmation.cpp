#include "trading/trade_match_confirmation.h"

#include "api/models/trade_requests.h"

void TradeMatchConfirmation::Open(const std::vector<TradeMatchData>& users,
                                  const TradeMatchCardsDetail& cards, Comment comment,
                                  Callback<const QString&> confirmed) {
  auto* view = PopUpView::Open<TradeMatchConfirmation>("Prefabs/TradeMatch/TradeMatchConfirmation");
  if (!view) return;
  view->confirmed_ = std::move(confirmed);
  for (size_t i = 0; i < size_t(view->users.size()); ++i) {
    view->users[i]->setVisible(i < users.size());
    if (i < users.size()) view->users[i]->SetData(users[i]);
  }
  view->mCardsGive->SetData(cards.cardsCreatorGive);
  view->mCardsWant->SetData(cards.cardsCreatorWant);
  view->mComments->setVisible(comment == WithComment);
  view->mComments->SetCharacterLimit(kLongestTradeMessage);
}

void TradeMatchConfirmation::OnDone() {
  Destroy(this);
  std::exchange(confirmed_, {})(mComments->Text());
}
