#pragma once
#include "shell/chat/chat_room.h"
#include "trading/trade_match_trade_cell.h"

// What the two say to each other who make a trade; it begins with the trade's comment.
Talk TalkAbout(const TradeResponse& trade);

// The screen for that. It closes when the trade's time is over.
class TradeChat : public ChatRoom {
  Q_OBJECT
  QML_ELEMENT
  PART(TradeMatchTradeCell, tradeCell)
 public:
  static void Open(const TradeDetailsModel& trade);
};
