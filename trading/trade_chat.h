#pragma once
#include "social/chat_room.h"
#include "trading/trade_match_trade_cell.h"

// What the two say to each other who make a trade. It closes when the trade's time is over.
class TradeChat : public ChatRoom {
  Q_OBJECT
  QML_ELEMENT
  PART(TradeMatchTradeCell, tradeCell)
 public:
  static void Open(const TradeDetailsModel& trade);
  static void FetchNews(const TradeResponse& trade);  // unless it is known what was said
  // Whether the partner has said something since the player was there, be it the trade's comment.
  static bool HasNews(const TradeResponse& trade);
  void LoadHistory() override;

 protected:
  bool Send(const QString& text) override;

 private:
  void SetDetail(const TradeDetailsModel& trade);
  void ShowMessages();
  void ReceivedPrivateMessage(const QString& sender, const QString& text);

  QStringList shown_;  // of the history
  TradeResponse mTradeModel;
  BaseUserDetails otherUserDetail;
};
