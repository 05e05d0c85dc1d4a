#pragma once
#include "shell/countdown.h"
#include "shell/ui/table_view_cell.h"
#include "shell/user_picture.h"
#include "trading/trade_actions.h"
#include "trading/trade_sides.h"

// A list row for any kind of trade, with buttons for the available actions.
class TradeMatchTradeCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, mPlayerProfile)
  PART(TradeSides, sides)
  Q_PROPERTY(QString mTradeType MEMBER mTradeType NOTIFY changed)
  Q_PROPERTY(QString mPlayerName MEMBER mPlayerName NOTIFY changed)  // escaped
  Q_PROPERTY(QString mCardsCount MEMBER mCardsCount NOTIFY changed)
  Q_PROPERTY(QString mComment MEMBER mComment NOTIFY changed)       // escaped
  Q_PROPERTY(QString mTradeTimer MEMBER mTradeTimer NOTIFY ticked)  // time left, or empty
  Q_PROPERTY(QString mTradeBidsCount MEMBER mTradeBidsCount NOTIFY changed)
  Q_PROPERTY(QStringList buttonCaptions READ ButtonCaptions NOTIFY changed)
  Q_PROPERTY(
      QList<int> buttonWeights READ ButtonWeights NOTIFY changed)  // a TradeButton::Weight for each button
  Q_PROPERTY(bool canChat READ CanChat NOTIFY changed)
  Q_PROPERTY(
      bool hasMessage READ HasMessage NOTIFY chatChanged)  // whether the trade's chat has unread messages
  // "DECLINED" or "CLOSED"; empty if the trade is active or was successful
  Q_PROPERTY(QString outcome READ Outcome NOTIFY changed)
  Q_PROPERTY(bool isOpen READ IsOpen NOTIFY changed)  // whether anyone can bid on the trade
  Q_PROPERTY(bool isMine READ IsMine NOTIFY changed)  // the sides are labeled "YOU GIVE" and "YOU GET"
  // whether this is the trade's last row; a trade sent to several users has a row for each of them
  Q_PROPERTY(bool isLast READ IsLast NOTIFY changed)

 public:
  using TableViewCell::TableViewCell;
  QString mTradeType, mPlayerName;
  // `list` is null on the trade's details screen and in its chat
  void SetData(const TradeResponse& trade, AllTradesView* list);
  Q_INVOKABLE void Run(int button) const { (actions_.*options_.buttons[button].run)(); }
  Q_INVOKABLE void OnClickedChat() const { actions_.OnClickedChat(); }

 signals:
  void ticked();
  void chatChanged();
  void countdownEnded();  // emitted on the details and chat screens; in a list, the row is removed instead

 protected:
  void OnCreated() override;
  void OnActivated() override { emit chatChanged(); }

 private:
  const TradeResponse& Trade() const { return actions_.trade; }
  QStringList ButtonCaptions() const;
  QList<int> ButtonWeights() const;
  bool CanChat() const { return options_.canChat; }
  bool HasMessage() const;
  QString Outcome() const;
  bool IsOpen() const { return Trade().TradeType() == ETradeType::open; }
  bool IsMine() const;
  bool IsLast() const { return Trade().is_separator_enabled; }
  void CountDown();
  void ShowTime(const QString& time);
  void End();

  QString mCardsCount, mComment, mTradeTimer, mTradeBidsCount;
  TradeActions actions_;
  TradeOptions options_;
  Countdown countdown_;
};
