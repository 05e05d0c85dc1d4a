#include "trading/trade_chat.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "shell/chat_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/waiting.h"
#include "social/unread_messages.h"

namespace {

// Users have markers, too, and a trade may bear the number of one.
QString Marker(const TradeResponse& trade) { return "trade " + trade._id; }

bool IsAbout(const TradeResponse& trade, const ChatModel& message) {
  return message.tradeChat && message.tradeId == trade._id;
}

// What the trade's maker wrote when he made it.
QString Comment(const TradeResponse& trade) {
  ChatModel message;
  message.message = trade.trade_message;
  message.friendNickName = trade.user_info.nick_name;
  message.friendProfilePicture = trade.user_info.profile_picture;
  message.otheruserId = trade.user_info.user_id;
  message.Time = trade.created_at;
  message.tradeChat = true;
  message.tradeId = trade._id;
  return ToJson(message);
}

}  // namespace

void TradeChat::Open(const TradeDetailsModel& trade) {
  auto* view = UIManager::Instance()->CreateSubScreen<TradeChat>("Prefabs/TradeMatch/TradeChatPanel");
  if (view) view->SetDetail(trade);
}

void TradeChat::FetchNews(const TradeResponse& trade) {
  const QString& partner = PartnerOf(trade).user_id;
  if (Chats() && !Chats()->privateChatHistory.contains(partner)) Chats()->GetChatHistory(partner);
}

bool TradeChat::HasNews(const TradeResponse& trade) {
  const int seen = UnreadMessages::TimeOf(Marker(trade));
  if (!trade.IsMyTrade(Me().user_id) && !trade.trade_message.isEmpty() && trade.created_at > seen)
    return true;
  return UnreadMessages::CountNew(PartnerOf(trade).user_id, Marker(trade),
                                  [&](const ChatModel& message) { return IsAbout(trade, message); });
}

void TradeChat::SetDetail(const TradeDetailsModel& trade) {
  mTradeModel = trade;
  otherUserDetail = PartnerOf(trade);
  content->keep = [this](const ChatModel& message) { return IsAbout(mTradeModel, message); };
  connect(tradeCell, &TradeMatchTradeCell::ended, this, [this] {
    UIManager* ui = UIManager::Instance();
    if (ui->UINatigationController->TopSubview() == this) ui->BackToPreviousScreen();
  });
  tradeCell->SetData(trade, nullptr);

  Chats()->privateMessgeRecived.Listen(
      {this, [this](const QString&, const QString& sender, const QString& text) {
         ReceivedPrivateMessage(sender, text);
       }});
  Chats()->dataChatDownloaded.Listen({this, [this] {
                                        if (Chats()->privateChatHistory.value(otherUserDetail.user_id) !=
                                            shown_)
                                          ShowMessages();
                                      }});
  Chats()->OnConnection.Listen({this, [this](bool isConnected) {
                                  if (isConnected) LoadHistory();
                                }});
  ShowMessages();
  LoadHistory();
}

void TradeChat::LoadHistory() {
  SetHistoryMissing(false);
  Chats()->GetChatHistory(otherUserDetail.user_id, Loading(content, [this](bool success) {
                            if (!success) SetHistoryMissing(true);
                          }));
}

void TradeChat::ShowMessages() {
  QStringList texts = shown_ = Chats()->privateChatHistory.value(otherUserDetail.user_id);
  if (!mTradeModel.trade_message.isEmpty()) texts.prepend(Comment(mTradeModel));
  content->SetMessages(texts);
  UnreadMessages::AddreadMessageofUser(Marker(mTradeModel), true);
}

// One's own come back once they have got through.
void TradeChat::ReceivedPrivateMessage(const QString& sender, const QString& text) {
  if (!IsAbout(mTradeModel, ChatController::GetChatModel(text))) return;
  if (sender != Me().user_id && sender != otherUserDetail.user_id) return;
  content->Add(text);
  shown_ = Chats()->privateChatHistory.value(otherUserDetail.user_id);
  UnreadMessages::AddreadMessageofUser(Marker(mTradeModel), true);
}

bool TradeChat::Send(const QString& text) {
  ChatModel message = Chat::Message(text, otherUserDetail);
  message.tradeChat = true;
  message.tradeId = mTradeModel._id;
  return Chats()->SendPrivateMessage(otherUserDetail.user_id, ToJson(message));
}
