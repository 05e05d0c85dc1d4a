#include "shell/chat_controller.h"

#include <QRegularExpression>

#include "api/api_handler.h"
#include "api/json.h"
#include "api/settings.h"
#include "shell/chat.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

namespace {

QString Me() { return GameManager::GetInstance()->dataHandler->User().user_id; }
// What a history ends with already came with it.
void Append(QStringList& history, const QString& text) {
  if (history.isEmpty() || history.last() != text) history << text;
}

}  // namespace

ChatController::ChatController(QObject* parent) : QObject(parent) {
  line_.onOpen.Listen({this, [this] {
                         Say(JsonText({{"token", APIHandler::GetInstance()->GetAuthToken()}}));
                       }});
  line_.onLost.Listen({this, [this] {
                         isConnected_ = false;
                         OnConnection(false);
                       }});
  line_.onText.Listen({this, [this](const QString& text) { Hear(text); }});
  line_.Open(QUrl(AppConfig::Resolve(Settings::ChatLine()).replace(QRegularExpression("^http"), "ws")));
}

void ChatController::Hear(const QString& text) {
  const Json said = Json::parse(text.toStdString(), nullptr, false);
  if (!said.is_object()) return;
  if (said.contains("hello")) {
    isConnected_ = true;
    OnConnection(true);
    const QStringList channels = std::exchange(channels_, {});
    return Subscribe(channels);
  }
  if (said.contains("refused")) return Inform("Warning", said.value("refused", QString()));
  const QString channel = said.value("channel", QString()), sender = said.value("sender", QString()),
                message = said.value("text", QString());
  if (!channel.isEmpty()) {
    if (Chat::Forums().contains(channel)) Append(forumHistory[channel], message);
    return ChannelMessgeRecived(channel, sender, message);
  }
  // One's own have been kept as they were sent; a notice is no message.
  if (sender != Me() && !GetChatModel(message).userBlocked) {
    UpdateRecenData(sender, message);
    UpdateChatHistory(sender, message);
  }
  privateMessgeRecived(channel, sender, message);
}

void ChatController::Subscribe(const QStringList& channels) {
  channels_ << channels;
  channels_.removeDuplicates();
  if (!isConnected_) return;
  if (!channels_.isEmpty()) Say(JsonText({{"subscribe", channels_}}));
  GetFriendsList();
}

void ChatController::Unsubscribe(const QStringList& channels) {
  for (const QString& channel : channels) channels_.removeAll(channel);
  Say(JsonText({{"unsubscribe", channels}}));
}

bool ChatController::SendGroupMessage(const QString& channel, const QString& text) {
  return isConnected_ && Say(JsonText({{"publish", channel}, {"text", text}}));
}

bool ChatController::SendPrivateMessage(const QString& userId, const QString& text) {
  return isConnected_ && Say(JsonText({{"to", userId}, {"text", text}}));
}

void ChatController::GetFriendsList() {
  const auto take = [this](bool success, const Friendshistory& recent) {
    if (!success) return;
    recentchat = recent.data.content;
    for (const FriendsMessageContent& partner : recentchat) GetChatHistory(partner.fr_id);
  };
  APIHandler::GetInstance()->ChatCalls::GetFriendsList(Me(), {this, take});
  for (const QString& channel : Chat::Forums()) GetForumHistory(channel);
}

void ChatController::GetChatHistory(const QString& userId) {
  const auto take = [=, this](bool success, const ChatChistory& history) {
    if (!success) return;
    privateChatHistory[userId] = history.data;
    dataChatDownloaded();
  };
  APIHandler::GetInstance()->GetPrivateChatHistory(Me() + '/' + userId, {this, take});
}

void ChatController::GetForumHistory(const QString& channel) {
  const auto take = [=, this](bool success, const ChatChistory& history) {
    if (!success) return;
    forumHistory[channel] = history.data;
    dataChatDownloaded();
  };
  APIHandler::GetInstance()->GetForumChatHistory(channel, {this, take});
}

void ChatController::UpdateRecenData(const QString& userId, const QString& text) {
  const auto partner = std::ranges::find(recentchat, userId, &FriendsMessageContent::fr_id);
  if (partner != recentchat.end())
    partner->last_msg = text;
  else
    recentchat.push_back({userId, text});
}

void ChatController::UpdateChatHistory(const QString& userId, const QString& text) {
  Append(privateChatHistory[userId], text);
}

void ChatController::Deleteuser(const QString& userId) {
  APIHandler::GetInstance()->DeleteUserhistory(userId, {});
  std::erase_if(recentchat, [&](const FriendsMessageContent& partner) { return partner.fr_id == userId; });
  privateChatHistory.remove(userId);
}

ChatModel ChatController::GetChatModel(const QString& text) {
  ChatModel message = FromJson<ChatModel>(text.toUtf8()).value_or(ChatModel());
  message.Time = qMin(message.Time, APIHandler::GetCurrentTimeStamp());
  return message;
}
