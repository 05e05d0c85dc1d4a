#pragma once
#include "engine/input_field.h"
#include "shell/navigation/pop_up_view.h"
#include "trading/tc_player_cell.h"
#include "trading/trade_cards.h"

// The cards on both sides of an offer. For analytics, `tradeFrom` is "Collection" if the user preselected
// cards on a card's details screen, otherwise "Trade".
struct TradeMatchCardsDetail {
  std::vector<Card> cardsCreatorWant, cardsCreatorGive;
  QString tradeFrom = "Trade";
  // The message to the other user. It is shared with the screen where the offer was put together, so that it
  // isn't lost when the user goes back to edit the offer.
  std::shared_ptr<QString> comment = std::make_shared<QString>();

  // shows the input field, and copies what is typed there to `comment`
  void EditComment(InputField* field) const;
};

// Asks the user to confirm an offer, and shows its recipients and the cards on both sides.
class TradeMatchConfirmation : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PARTS(TCPlayerCell, users)
  PART(TradeCards, mCardsGive)
  PART(TradeCards, mCardsWant)
  PART(InputField, mComments)

 public:
  static constexpr int kMaxUsers = 5;
  enum Comment { WithoutComment, WithComment };

  TradeMatchConfirmation() : PopUpView(BackPriority::Form) {}
  static void Open(const std::vector<TradeMatchData>& users, const TradeMatchCardsDetail& cards,
                   Comment comment, Callback<const QString&> confirmed);
  Q_INVOKABLE void OnDone();

 private:
  Callback<const QString&> confirmed_;  // called with the user's message to the recipients
};
