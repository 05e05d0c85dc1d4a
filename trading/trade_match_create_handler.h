#pragma once
#include "api/models/trade.h"
#include "trading/trade_composer.h"

// Puts together what is proposed to certain collectors: to a friend, or to whoever has the card that the
// player needs. Also revises such a trade, and counters one.
class TradeMatchCreateHandler : public TradeComposer {
  Q_OBJECT
  QML_ELEMENT

  Q_PROPERTY(bool isMatch READ IsMatch NOTIFY
                 begun)  // of a new match, the wanted card is looked for among all that he lacks

 public:
  static void OpenForMatch();                        // with the cards that the hub carries, if any
  static void OpenForFriend(const QString& userId);  // from any scene
  // The user's own trade is revised, another one countered. The details say who the partner is.
  static void OpenForUpdate(const TradeResponse& trade, const TradeDetailsModel& details);

 signals:
  void begun();

 protected:
  Icon CentralIcon() const override;
  void OnCentralAction() override;

 private:
  bool IsMatch() const { return eTradeType == ETradeType::TradeMatch && !response; }
  static TradeMatchCreateHandler* Create();
  ETradeType eTradeType = ETradeType::TradeMatch;
  std::optional<TradeResponse> response;  // that is revised or countered
  QString friend_id;
};
