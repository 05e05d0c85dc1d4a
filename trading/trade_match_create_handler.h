#pragma once
#include "api/models/trade.h"
#include "trading/trade_composer.h"
#include "trading/trade_match_confirmation.h"

// Puts together what is proposed to certain collectors: to a friend, or to whoever has the card that the
// player needs. Also revises such a trade, and counters one.
class TradeMatchCreateHandler : public TradeComposer {
  Q_OBJECT
  QML_ELEMENT

 public:
  static void OpenForMatch();                                 // with the cards that the hub carries, if any
  static void OpenForFriend(const QString& userId);           // the same, and from any scene
  static void OpenForUpdate(const TradeDetailsModel& trade);  // revises the user's own, counters another one

 protected:
  void OnFirstActive() override;
  Icon CentralIcon() const override;
  void OnTradeCreateButtonAction() override;

 private:
  static TradeMatchCreateHandler* Create(const SideSource& wants, const SideSource& gives);
  static void ComposeFor(const QString& userId);
  const QString& Partner() const { return wantSide->Source().friend_id; }  // none: he is still to be found
  void OnTradeCreateAction(const TradeMatchCardsDetail& cards);
  void CallTradeMatchListAPI(const TradeMatchCardsDetail& cards);
  void TakeMatches(const std::vector<TradeMatchData>& users);
  void OpenTradeConfirmation(const TradeMatchCardsDetail& cards);
  void ConfirmUpdate(const TradeMatchCardsDetail& cards);
  void CallUpdateAPI(const TradeMatchCardsDetail& cards);
  void EndUpdate();

  std::optional<TradeDetailsModel> response;                             // that is revised or countered
  const std::shared_ptr<QString> comment = std::make_shared<QString>();  // see TradeMatchCardsDetail

  // Who has the card that was looked for last.
  QString searchedCard;
  int tradeMatchesListPage = 0;  // that is asked for next
  std::vector<TradeMatchData> prevtTradeMatchList;
};
