#pragma once
#include "shell/chat/chat_room.h"
#include "trading/trade_match_trade_cell.h"

// Returns the conversation between the two users in a trade. It starts with the comment that was sent with
// the trade, if any.
Conversation ConversationAbout(const TradeResponse& trade);

// The chat about a trade. It closes when the trade's countdown ends.
class TradeChat : public ChatRoom {
  Q_OBJECT
  QML_ELEMENT
  PART(TradeMatchTradeCell, tradeCell)
 public:
  static void Open(const TradeDetailsModel& trade);
};
