#pragma once
#include "api/models/trade.h"
#include "trading/trade_composer.h"
#include "trading/trade_match_confirmation.h"

// Puts together what is proposed to certain collectors: to a friend, or to whoever has the card that the
// player needs. Also revises such a trade, and counters one.
class TradeMatchCreateHandler : public TradeComposer {
  Q_OBJECT
  QML_ELEMENT
  // Of a new match, the wanted card is looked for among all that the player lacks.
  Q_PROPERTY(bool isMatch READ IsMatch NOTIFY begun)
  PART(TradeCards, wantedCards)  // that are countered for, while they can't be changed

 public:
  static void OpenForMatch();                                 // with the cards that the hub carries, if any
  static void OpenForFriend(const QString& userId);           // the same, and from any scene
  static void OpenForUpdate(const TradeDetailsModel& trade);  // revises the user's own, counters another one

 signals:
  void begun();

 protected:
  Icon CentralIcon() const override;
  void OnTradeCreateButtonAction() override;

 private:
  static TradeMatchCreateHandler* Create(ETradeType type, const CardSource& wants, const CardSource& gives);
  bool IsMatch() const { return eTradeType == ETradeType::TradeMatch && !response; }
  void TakeCarriedCards(int mostWanted);
  void OnTradeCreateAction(const TradeMatchCardsDetail& cards);
  void CallTradeMatchListAPI(const TradeMatchCardsDetail& cards);
  void TakeMatches(const std::vector<TradeMatchData>& users);
  void OpenTradeConfirmation(const TradeMatchCardsDetail& cards);
  void ConfirmUpdate(const TradeMatchCardsDetail& cards);
  void CallUpdateAPI(const TradeMatchCardsDetail& cards);
  void EndUpdate();

  ETradeType eTradeType = ETradeType::TradeMatch;
  std::optional<TradeDetailsModel> response;  // that is revised or countered
  QString friend_id;
  QString tradeFrom = "Trade";

  // Who has the card that was looked for last.
  QString searchedCard;
  int tradeMatchesListPage = 0;  // that is asked for next
  std::vector<TradeMatchData> prevtTradeMatchList;
};
