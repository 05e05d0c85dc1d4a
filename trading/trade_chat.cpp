#include "trading/trade_chat.h"

#include "shell/navigation/ui_manager.h"

Conversation ConversationAbout(const TradeResponse& trade) {
  Conversation conversation{.partner = PartnerOf(trade), .trade = trade._id};
  if (trade.trade_message.isEmpty()) return conversation;
  ChatModel comment;
  comment.message = trade.trade_message;
  comment.friendNickName = trade.user_info.nick_name;
  comment.friendProfilePicture = trade.user_info.profile_picture;
  comment.otheruserId = trade.user_info.user_id;
  comment.Time = trade.created_at;
  conversation.comment.emplace(ToJson(comment));
  return conversation;
}

void TradeChat::Open(const TradeDetailsModel& trade) {
  auto* view = UIManager::Instance()->CreateSubScreen<TradeChat>("Prefabs/TradeMatch/TradeChatPanel");
  if (!view) return;
  view->tradeCell->SetData(trade, nullptr);
  view->SetConversation(ConversationAbout(trade));
  connect(view->tradeCell, &TradeMatchTradeCell::countdownEnded, view, [view] {
    UIManager* ui = UIManager::Instance();
    if (ui->UINatigationController->TopSubview() == view) ui->BackToPreviousScreen();
  });
}
