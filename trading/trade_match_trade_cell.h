#pragma once
#include "engine/label.h"
#include "shell/ui/table_view_cell.h"
#include "trading/trade_actions.h"
#include "trading/trade_cards.h"

// A trade of any kind, and what the player can do with it.
class TradeMatchTradeCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, mPlayerProfile)
  PART(Label, mTradeType)
  PART(Label, mPlayerName)
  PART(Label, mTradeTimer)
  PART(TradeCards, mCardsGive)
  PART(TradeCards, mCardsWant)
  Q_PROPERTY(QStringList captions READ Captions NOTIFY filled)  // of the buttons
  Q_PROPERTY(bool isMine READ IsMine NOTIFY filled)  // "YOU GIVE" and "YOU GET" stand over the cards

 public:
  using TableViewCell::TableViewCell;
  void SetData(const TradeResponse& trade, AllTradesView* list);  // no list: in the details, without buttons
  Q_INVOKABLE void Run(int button) const { (actions_.*offer_.buttons[button].run)(); }

 signals:
  void filled();

 private:
  QStringList Captions() const;
  bool IsMine() const;
  TradeActions actions_;
  TradeOffer offer_;
};
