#pragma once
#include "api/models/trade.h"
#include "trading/trade_composer.h"
#include "trading/trade_match_confirmation.h"

// Lets the user put together an offer for a friend, or for other users who have a card that the user needs.
// Also used to revise or counter such an offer.
class TradeMatchCreateHandler : public TradeComposer {
  Q_OBJECT
  QML_ELEMENT

 public:
  // Opens the screen for a trade with users who have a card that the user needs. The offer starts with the
  // preselected cards, if any.
  static void OpenForMatch();
  // Opens the screen for a trade with this friend. Can be called in any scene.
  static void OpenForFriend(const QString& userId);
  // Opens the screen to revise the user's own trade, or to counter another user's.
  static void OpenForUpdate(const TradeDetailsModel& trade);

 protected:
  void OnFirstActive() override;
  Icon CentralIcon() const override;
  void OnTradeCreateButtonAction() override;

 private:
  static TradeMatchCreateHandler* Create(const SideSource& wants, const SideSource& gives);
  static void OpenComposerFor(const QString& userId);
  // the other user's ID; empty while searching for users who have the wanted card
  const QString& Partner() const { return wantSide->Source().friend_id; }
  void OnTradeCreateAction(const TradeMatchCardsDetail& cards);
  void CallTradeMatchListAPI(const TradeMatchCardsDetail& cards);
  void MergeMatches(const std::vector<TradeMatchData>& users);
  void OpenTradeConfirmation(const TradeMatchCardsDetail& cards);
  void ConfirmUpdate(const TradeMatchCardsDetail& cards);
  void CallUpdateAPI(const TradeMatchCardsDetail& cards);
  void EndUpdate();

  std::optional<TradeDetailsModel> response;  // the trade to revise or counter; not set for a new trade
  // the message to the other user; shared with the confirmation dialog, which edits it
  const std::shared_ptr<QString> comment = std::make_shared<QString>();

  // the `card_meta_id` of the card in the latest search for matches
  QString searchedCard;
  int tradeMatchesListPage = 0;  // the next page to load
  std::vector<TradeMatchData> prevtTradeMatchList;
};
