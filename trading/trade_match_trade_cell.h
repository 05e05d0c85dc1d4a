#pragma once
#include "engine/label.h"
#include "shell/countdown.h"
#include "shell/ui/table_view_cell.h"
#include "shell/user_picture.h"
#include "trading/trade_actions.h"
#include "trading/trade_sides.h"

// A trade of any kind, and what the player can do with it.
class TradeMatchTradeCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, mPlayerProfile)
  PART(Label, mTradeType)
  PART(Label, mPlayerName)
  PART(Label, mCardsCount)
  OPTIONAL_PART(Label, mComment)
  PART(Label, mTradeTimer)
  OPTIONAL_PART(Label, mTradeBidsCount)
  PART(TradeSides, sides)
  Q_PROPERTY(QStringList captions READ Captions NOTIFY filled)  // of the buttons, …
  Q_PROPERTY(QList<int> weights READ Weights NOTIFY filled)     // … and how loud each is
  Q_PROPERTY(bool canChat READ CanChat NOTIFY filled)
  Q_PROPERTY(bool hasMessage READ HasMessage NOTIFY talked)  // in the chat, for the user
  Q_PROPERTY(QString outcome READ Outcome NOTIFY filled)     // when it has ended without a success
  Q_PROPERTY(bool isOpen READ IsOpen NOTIFY filled)          // to everybody's bids
  Q_PROPERTY(bool isMine READ IsMine NOTIFY filled)          // "YOU GIVE" and "YOU GET" stand over the cards
  Q_PROPERTY(bool isLast READ IsLast NOTIFY filled)          // of the rows of its trade

 public:
  using TableViewCell::TableViewCell;
  void SetData(const TradeResponse& trade, AllTradesView* list);  // no list: in the details, without buttons
  Q_INVOKABLE void Run(int button) const { (actions_.*offer_.buttons[button].run)(); }
  Q_INVOKABLE void OnClickedChat() const { actions_.OnClickedChat(); }

 signals:
  void filled();
  void talked();
  void ended();  // it has run out of time; in a list it just goes

 protected:
  void OnCreated() override;
  void OnActivated() override { emit talked(); }

 private:
  const TradeResponse& Trade() const { return actions_.trade; }
  QStringList Captions() const;
  QList<int> Weights() const;
  bool CanChat() const { return offer_.canChat; }
  bool HasMessage() const;
  QString Outcome() const;
  bool IsOpen() const { return Trade().TradeType() == ETradeType::open; }
  bool IsMine() const;
  bool IsLast() const { return Trade().is_separator_enabled; }
  void CountDown();
  void End();

  TradeActions actions_;
  TradeOffer offer_;
  Countdown countdown_;
};
