#include "trading/trade_match_confirmation.h"

#include "api/models/trade_requests.h"

void TradeMatchCardsDetail::EditComment(InputField* field) const {
  field->setVisible(true);
  field->SetCharacterLimit(kLongestTradeMessage);
  field->SetText(*comment);
  QObject::connect(field, &InputField::textChanged, field,
                   [field, comment = comment] { *comment = field->Text(); });
}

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
  if (comment == WithComment) cards.EditComment(view->mComments);
}

void TradeMatchConfirmation::OnDone() {
  Destroy(this);
  std::exchange(confirmed_, {})(mComments->Text());
}
