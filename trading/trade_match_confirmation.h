#pragma once
#include "engine/input_field.h"
#include "shell/navigation/pop_up_view.h"
#include "trading/tc_player_cell.h"
#include "trading/trade_cards.h"

// Both sides of a proposal to certain collectors, and what led the player to it, for the analytics.
struct TradeMatchCardsDetail {
  std::vector<Card> cardsCreatorWant, cardsCreatorGive;
  QString tradeFrom = "Trade";
  // The message to the other side. It is shared with the composer, so that it survives when the user goes
  // back to edit the trade.
  std::shared_ptr<QString> comment = std::make_shared<QString>();

  void EditComment(InputField* field) const;  // shows the field, and keeps what is typed there
};

// The last look at it: who gets it, and which cards change hands.
class TradeMatchConfirmation : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PARTS(TCPlayerCell, users)
  PART(TradeCards, mCardsGive)
  PART(TradeCards, mCardsWant)
  PART(InputField, mComments)

 public:
  static constexpr int kMostUsers = 5;
  enum Comment { WithoutComment, WithComment };

  TradeMatchConfirmation() : PopUpView(BackOrder::Form) {}
  static void Open(const std::vector<TradeMatchData>& users, const TradeMatchCardsDetail& cards,
                   Comment comment, Callback<const QString&> confirmed);
  Q_INVOKABLE void OnDone();

 private:
  Callback<const QString&> confirmed_;  // with the comment
};
