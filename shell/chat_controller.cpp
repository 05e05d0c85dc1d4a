#include "shell/chat_controller.h"

#include <QRegularExpression>

#include "api/api_handler.h"
#include "api/json.h"
#include "api/me.h"
#include "api/settings.h"
#include "shell/chat.h"
#include "shell/navigation/ui_manager.h"

// Whoever wrote it may not be using this app.
static bool IsMessage(const QString& text) {
  return text.toUtf8().size() <= kLongestChatText &&
         Json::parse(text.toStdString(), nullptr, false).is_object();
}

// False: it is no message, or came with the history already.
static bool Append(QStringList& history, const QString& text) {
  if (!IsMessage(text) || history.contains(text)) return false;
  history << text;
  return true;
}

ChatController::ChatController(QObject* parent) : QObject(parent) {
  line_.onOpen.Listen(
      {this, [this] {
         Say({{"token", APIHandler::GetInstance()->GetAuthToken()}, {"subscribe", channels_}});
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
    return GetFriendsList();
  }
  if (said.contains("taken") || said.contains("refused")) {
    line_.TakeAnswer();
    if (said.contains("refused")) Inform("Warning", said.value("refused", QString()));
    return;
  }
  const QString channel = said.value("channel", QString()), sender = said.value("sender", QString()),
                message = said.value("text", QString());
  if (!channel.isEmpty()) {
    const bool isNew =
        Chat::Forums().contains(channel) ? Append(forumHistory[channel], message) : IsMessage(message);
    if (isNew) ChannelMessgeRecived(channel, sender, message);
    return;
  }
  const ChatModel model = GetChatModel(message);
  const QString partner = sender == Me().user_id ? said.value("to", QString()) : sender;
  if (!model.userBlocked) {
    if (!Append(privateChatHistory[partner], message)) return;
    if (!model.tradeChat) UpdateRecenData(partner, message);
  }
  privateMessgeRecived(channel, sender, message);
}

void ChatController::Subscribe(const QStringList& channels) {
  channels_ << channels;
  channels_.removeDuplicates();
  if (channels.isEmpty()) return;
  Say({{"subscribe", channels}});
  if (isConnected_) GetFriendsList();
}

void ChatController::Unsubscribe(const QStringList& channels) {
  for (const QString& channel : channels) channels_.removeAll(channel);
  Say({{"unsubscribe", channels}});
}

bool ChatController::SendGroupMessage(const QString& channel, const QString& text) {
  return Send({{"publish", channel}, {"text", text}});
}

bool ChatController::SendPrivateMessage(const QString& userId, const QString& text) {
  return Send({{"to", userId}, {"text", text}});
}

bool ChatController::Send(const Json& text) {
  if (!isConnected_) return false;
  line_.Deliver(QString::fromUtf8(JsonText(text)));
  return true;
}

// Kept by every answer that is still to come.
Hold ChatController::Loading() {
  return TakeHold(loading_, {this, [this](bool begins) {
                               if (!begins) onLoaded();
                             }});
}

void ChatController::GetFriendsList() {
  const auto take = [this, loading = Loading()](bool success, const Friendshistory& recent) {
    if (!success) return;
    recentchat = recent.data.content;
    for (const FriendsMessageContent& partner : recentchat) GetChatHistory(partner.fr_id);
  };
  APIHandler::GetInstance()->ChatCalls::GetFriendsList(Me().user_id, {this, take});
  for (const QString& channel : Chat::Forums()) GetForumHistory(channel);
}

void ChatController::GetChatHistory(const QString& userId, Callback<bool> ended) {
  APIHandler::GetInstance()->GetPrivateChatHistory(Me().user_id + '/' + userId,
                                                   Into(privateChatHistory, userId, ended));
}

void ChatController::GetForumHistory(const QString& channel, Callback<bool> ended) {
  APIHandler::GetInstance()->GetForumChatHistory(channel, Into(forumHistory, channel, ended));
}

Callback<bool, const ChatChistory&> ChatController::Into(Histories& histories, const QString& key,
                                                         const Callback<bool>& ended) {
  const auto take = [=, this, &histories, before = histories.value(key), loading = Loading()](
                        bool success, const ChatChistory& history) {
    if (success) {
      QStringList texts;
      std::ranges::copy_if(history.data, std::back_inserter(texts), IsMessage);
      // What was said since it was asked for may be missing in it.
      for (const QString& text : histories.value(key))
        if (!before.contains(text)) Append(texts, text);
      histories[key] = texts;
      dataChatDownloaded();
    }
    ended(success);
  };
  return {this, take};
}

void ChatController::UpdateRecenData(const QString& userId, const QString& text) {
  const auto partner = std::ranges::find(recentchat, userId, &FriendsMessageContent::fr_id);
  if (partner != recentchat.end())
    partner->last_msg = text;
  else
    recentchat.push_back({userId, text});
}

void ChatController::Deleteuser(const QString& userId) {
  APIHandler::GetInstance()->DeleteUserhistory(userId, {});
  std::erase_if(recentchat, [&](const FriendsMessageContent& partner) { return partner.fr_id == userId; });
  privateChatHistory.remove(userId);
  dataChatDownloaded();
}

ChatModel ChatController::GetChatModel(const QString& text) {
  ChatModel message = FromJson<ChatModel>(text.toUtf8()).value_or(ChatModel());
  message.Time = qMin(message.Time, APIHandler::GetCurrentTimeStamp());
  return message;
}
