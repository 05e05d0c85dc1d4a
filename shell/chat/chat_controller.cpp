#include "shell/chat/chat_controller.h"

#include <QRegularExpression>

#include "api/api_handler.h"
#include "api/me.h"
#include "api/settings.h"
#include "engine/node.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/ui_manager.h"

namespace {

constexpr int kLoadsAtATime = 4;

bool Contains(const std::vector<ChatMessage>& messages, const QString& text) {
  return std::ranges::find(messages, text, &ChatMessage::text) != messages.end();
}

}  // namespace

ChatController::ChatController(QObject* parent) : QObject(parent), userId_(Me().user_id) {
  connection_.onOpen.Listen(
      {this, [this] {
         if (IsOfUser())
           return SendJson({{"token", APIHandler::GetInstance()->GetAuthToken()}, {"subscribe", channels_}});
         connection_.Close();
         Destroy(this);
       }});
  connection_.onLost.Listen({this, [this] {
                               isConnected_ = false;
                               for (auto& [key, history] : histories) history.isLoaded = false;
                               OnConnection(false);
                             }});
  connection_.onText.Listen({this, [this](const QString& text) { OnText(text); }});
  connection_.Open(
      QUrl(AppConfig::FillPlaceholders(Settings::ChatUrl()).replace(QRegularExpression("^http"), "ws")));
}

bool ChatController::IsOfUser() const { return userId_ == Me().user_id; }

void ChatController::Leave() {
  if (!connection_.HasUnacknowledged()) return Destroy(this);
  isLeaving_ = true;
  connection_.onAllAcknowledged.Listen({this, [this] { Destroy(this); }});
}

void ChatController::OnText(const QString& text) {
  const Json data = Json::parse(text.toStdString(), nullptr, false);
  if (!data.is_object()) return;
  if (data.contains("taken") || data.contains("refused")) {
    const QString sent = connection_.OnAcknowledged();
    if (!data.contains("refused")) return;
    Inform("Warning", data.value("refused", QString()));
    return OnRefused(Json::parse(sent.toStdString(), nullptr, false));
  }
  if (isLeaving_) return;
  if (!data.contains("hello")) return OnChatMessage(data);
  isConnected_ = true;
  ++connectionCount_;
  for (auto& [key, history] : histories) history.isRequested = false;
  OnConnection(true);
  GetFriendsList();
}

void ChatController::OnChatMessage(const Json& data) {
  const ChatMessage message(data.value("text", QString()));
  if (!message.isMessage) return;
  const QString sender = data.value("sender", QString());
  Conversation conversation{.channel = data.value("channel", QString())};
  if (conversation.channel.isEmpty())
    conversation.partner.user_id = sender == userId_ ? data.value("to", QString()) : sender;
  if (!message.message.userBlocked) {
    ChatHistory& history = histories[conversation.HistoryKey()];
    if (Contains(history.messages, message.text)) return;  // the message was already loaded with the history
    history.messages.push_back(message);
    ++history.receivedCount;
    NotifyChange();
  }
  if (!conversation.channel.isEmpty()) return;
  if (conversation.Has(message.message)) {
    recentchat.removeAll(conversation.partner.user_id);
    recentchat.prepend(conversation.partner.user_id);
  }
  privateMessgeRecived(sender, message.message);
}

void ChatController::OnRefused(const Json& request) {
  if (!request.is_object()) return;
  const Conversation conversation{.channel = request.value("publish", QString()),
                                  .partner = {.user_id = request.value("to", QString())}};
  onRefused(conversation, GetChatModel(request.value("text", QString())));
}

void ChatController::NotifyChange() {
  if (!Frames::IsRunning(pendingChange_)) pendingChange_ = Frames::Next(this, [this] { OnChange(); });
}

void ChatController::Subscribe(const QStringList& channels) {
  QStringList added;
  for (const QString& channel : channels)
    if (!channels_.contains(channel)) added << channel;
  if (added.isEmpty()) return;
  channels_ << added;
  SendJson({{"subscribe", added}});
}

bool ChatController::SendGroupMessage(const QString& channel, const QString& text) {
  return Send({{"publish", channel}, {"text", text}});
}

bool ChatController::SendPrivateMessage(const QString& userId, const QString& text) {
  return Send({{"to", userId}, {"text", text}});
}

bool ChatController::Send(const Json& text) {
  if (!isConnected_) return false;
  connection_.SendReliably(QString::fromUtf8(JsonText(text)));
  return true;
}

void ChatController::GetFriendsList(Callback<bool> ended) {
  const auto update = [=, this](bool success, const Friendshistory& recent) {
    if (success) {
      isRecentKnown = true;
      recentchat.clear();
      unreadPartners_.clear();
      for (const auto& [partner, last_msg] : recent.data.content) {
        recentchat << partner;
        const Conversation conversation{.partner = {.user_id = partner}};
        ChatHistory& history = histories[conversation.HistoryKey()];
        const ChatMessage last(last_msg);
        if (last.isMessage && !Contains(history.messages, last_msg)) history.messages.push_back(last);
        // If the last message belongs to a trade, there may be unread private messages before it, so load the
        // chat to find out.
        if (!history.isLoaded && (!conversation.Has(last.message) || conversation.CountUnread()))
          unreadPartners_ << partner;
      }
      NotifyChange();
      for (int i = 0; i < kLoadsAtATime; ++i) LoadNextUnread();
    }
    ended(success);
  };
  APIHandler::GetInstance()->ChatCalls::GetFriendsList(userId_, {this, update});
}

// Loads the next private chat that may have unread messages. Only a few chats are loaded at a time, because
// there may be hundreds, and parsing them takes a while.
void ChatController::LoadNextUnread() {
  if (unreadPartners_.isEmpty()) return;
  const QString partner = unreadPartners_.takeFirst();
  const auto ended = [=, this] {
    if (!Call::HasTimedOut()) return LoadNextUnread();
    unreadPartners_ << partner;
    RetryIfTimedOut(this, [this] { LoadNextUnread(); });
  };
  Load({.partner = {.user_id = partner}}, {this, ended});
}

const ChatHistory* ChatController::Find(const Conversation& conversation) const {
  const auto history = histories.find(conversation.HistoryKey());
  return history == histories.end() ? nullptr : &history->second;
}

void ChatController::Load(const Conversation& conversation, Callback<bool> ended) {
  const QString key = conversation.HistoryKey();
  ChatHistory& history = histories[key];
  history.isRequested = true;
  const int receivedBefore = history.receivedCount, connection = isConnected_ ? connectionCount_ : 0;
  const auto loaded = [=, this](bool success, const QStringList& texts) {
    if (success) SetMessages(key, texts, receivedBefore, connection);
    ended(success);
  };
  RequestMessages(conversation, {this, loaded});
}

// Requests the messages of a conversation, without those that have been reported.
void ChatController::RequestMessages(const Conversation& conversation,
                                     Callback<bool, const QStringList&> callback) {
  APIHandler* api = APIHandler::GetInstance();
  if (conversation.channel.isEmpty()) {
    const auto answered = [=](bool success, const ChatChistory& history) { callback(success, history.data); };
    return api->GetPrivateChatHistory(userId_ + '/' + conversation.partner.user_id, {this, answered});
  }
  // Load the list of reported messages first, because they must be removed from the history before it is
  // shown.
  const auto loadMessages = [=, this](bool success, const std::vector<ChatFlagBody>& flagged) {
    if (!success) return callback(false, {});
    const auto removeFlagged = [=](bool success, const ChatChistory& history) {
      QStringList texts = history.data;
      for (const ChatFlagBody& message : flagged) texts.removeAll(message.full_message);
      callback(success, texts);
    };
    api->GetForumChatHistory(conversation.channel, {this, removeFlagged});
  };
  api->GetFlaggedMessagesList(conversation.channel, {this, loadMessages});
}

// Replaces a conversation's messages with those that the server has returned. `receivedBefore` is the value
// of the history's `receivedCount` when the request was sent, and `connection` is the number of the
// connection at that time, or 0 if there was none.
void ChatController::SetMessages(const QString& key, const QStringList& texts, int receivedBefore,
                                 int connection) {
  const auto known = histories.find(key);
  if (known == histories.end()) return;  // the user has deleted the chat in the meantime
  ChatHistory& history = known->second;
  std::vector<ChatMessage> loaded;
  for (const QString& text : texts)
    if (ChatMessage message(text); message.isMessage) loaded.push_back(std::move(message));
  // Keep messages that arrived after the request was sent, because the response may lack them.
  const size_t late = qMin(size_t(history.receivedCount - receivedBefore), history.messages.size());
  for (auto message = history.messages.end() - late; message != history.messages.end(); ++message)
    if (!Contains(loaded, message->text)) loaded.push_back(*message);
  history.messages = std::move(loaded);
  history.isLoaded = isConnected_ && connection == connectionCount_;
  NotifyChange();
}

void ChatController::Forget(const Conversation& conversation, const QString& text) {
  std::erase_if(histories[conversation.HistoryKey()].messages,
                [&](const ChatMessage& message) { return message.text == text; });
  NotifyChange();
}

void ChatController::Deleteuser(const QString& userId, Callback<bool> ended) {
  const auto deleted = [=, this](bool success) {
    if (success) {
      recentchat.removeAll(userId);
      histories.erase(Conversation{.partner = {.user_id = userId}}.HistoryKey());
      NotifyChange();
    }
    ended(success);
  };
  APIHandler::GetInstance()->DeleteUserhistory(userId, {this, deleted});
}
