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

bool Contains(const std::vector<ChatMessage>& said, const QString& text) {
  return std::ranges::find(said, text, &ChatMessage::text) != said.end();
}

}  // namespace

ChatController::ChatController(QObject* parent) : QObject(parent), userId_(Me().user_id) {
  line_.onOpen.Listen(
      {this, [this] {
         if (IsOfUser())
           return SendJson({{"token", APIHandler::GetInstance()->GetAuthToken()}, {"subscribe", channels_}});
         line_.Close();
         Destroy(this);
       }});
  line_.onLost.Listen({this, [this] {
                         isConnected_ = false;
                         for (auto& [place, history] : histories) history.isLoaded = false;
                         OnConnection(false);
                       }});
  line_.onText.Listen({this, [this](const QString& text) { OnText(text); }});
  line_.Open(
      QUrl(AppConfig::FillPlaceholders(Settings::ChatUrl()).replace(QRegularExpression("^http"), "ws")));
}

bool ChatController::IsOfUser() const { return userId_ == Me().user_id; }

void ChatController::Leave() {
  if (!line_.HasUnacknowledged()) return Destroy(this);
  isLeaving_ = true;
  line_.onAllAcknowledged.Listen({this, [this] { Destroy(this); }});
}

void ChatController::OnText(const QString& text) {
  const Json said = Json::parse(text.toStdString(), nullptr, false);
  if (!said.is_object()) return;
  if (said.contains("taken") || said.contains("refused")) {
    if (said.contains("refused")) Inform("Warning", said.value("refused", QString()));
    return line_.OnAcknowledged();
  }
  if (isLeaving_) return;
  if (!said.contains("hello")) return OnChatMessage(said);
  isConnected_ = true;
  ++connectionCount_;
  for (auto& [place, history] : histories) history.isAsked = false;
  OnConnection(true);
  GetFriendsList();
}

void ChatController::OnChatMessage(const Json& said) {
  const ChatMessage message(said.value("text", QString()));
  if (!message.isMessage) return;
  const QString sender = said.value("sender", QString());
  Conversation talk{.channel = said.value("channel", QString())};
  if (talk.channel.isEmpty()) talk.partner.user_id = sender == userId_ ? said.value("to", QString()) : sender;
  if (!message.message.userBlocked) {
    ChatHistory& history = histories[talk.HistoryKey()];
    if (Contains(history.messages, message.text)) return;  // already loaded with the history
    history.messages.push_back(message);
    ++history.receivedCount;
    Change();
  }
  if (!talk.channel.isEmpty()) return;
  if (talk.Has(message.message)) {
    recentchat.removeAll(talk.partner.user_id);
    recentchat.prepend(talk.partner.user_id);
  }
  privateMessgeRecived(sender, message.message);
}

void ChatController::Change() {
  if (!Frames::IsRunning(change_)) change_ = Frames::Next(this, [this] { OnChange(); });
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
  line_.SendReliably(QString::fromUtf8(JsonText(text)));
  return true;
}

void ChatController::GetFriendsList(Callback<bool> ended) {
  const auto take = [=, this](bool success, const Friendshistory& recent) {
    if (success) {
      isRecentKnown = true;
      recentchat.clear();
      withNews_.clear();
      for (const auto& [partner, last_msg] : recent.data.content) {
        recentchat << partner;
        const Conversation talk{.partner = {.user_id = partner}};
        ChatHistory& history = histories[talk.HistoryKey()];
        const ChatMessage last(last_msg);
        if (last.isMessage && !Contains(history.messages, last_msg)) history.messages.push_back(last);
        // If the last message belongs to a trade, there may be unread private messages before it.
        if (!history.isLoaded && (!talk.Has(last.message) || talk.CountUnread())) withNews_ << partner;
      }
      Change();
      for (int i = 0; i < kLoadsAtATime; ++i) LoadNextUnread();
    }
    ended(success);
  };
  APIHandler::GetInstance()->ChatCalls::GetFriendsList(userId_, {this, take});
}

// Loads the next history with unread messages. Only a few are loaded at a time, because there may be hundreds
// and parsing takes a while.
void ChatController::LoadNextUnread() {
  if (withNews_.isEmpty()) return;
  const QString partner = withNews_.takeFirst();
  const auto ended = [=, this](bool) {
    if (!Call::HasTimedOut()) return LoadNextUnread();
    withNews_ << partner;
    RetryIfTimedOut(this, [this] { LoadNextUnread(); });
  };
  Load({.partner = {.user_id = partner}}, {this, ended});
}

const ChatHistory* ChatController::Find(const Conversation& talk) const {
  const auto history = histories.find(talk.HistoryKey());
  return history == histories.end() ? nullptr : &history->second;
}

void ChatController::Load(const Conversation& talk, Callback<bool> ended) {
  ChatHistory& history = histories[talk.HistoryKey()];
  history.isAsked = true;
  const auto take = [=, this, heard = history.receivedCount, line = isConnected_ ? connectionCount_ : 0](
                        bool success, const QStringList& texts) {
    const auto known = histories.find(talk.HistoryKey());
    if (success && known != histories.end()) {  // the user may have deleted the chat since
      ChatHistory& history = known->second;
      std::vector<ChatMessage> said;
      for (const QString& text : texts)
        if (ChatMessage message(text); message.isMessage) said.push_back(std::move(message));
      // The response may lack messages that arrived after the request was sent.
      const size_t late = qMin(size_t(history.receivedCount - heard), history.messages.size());
      for (auto message = history.messages.end() - late; message != history.messages.end(); ++message)
        if (!Contains(said, message->text)) said.push_back(*message);
      history.messages = std::move(said);
      history.isLoaded = isConnected_ && line == connectionCount_;
      Change();
    }
    ended(success);
  };
  APIHandler* api = APIHandler::GetInstance();
  if (talk.channel.isEmpty())
    return api->GetPrivateChatHistory(
        userId_ + '/' + talk.partner.user_id,
        {this, [take](bool success, const ChatChistory& history) { take(success, history.data); }});
  // Load the reported messages first, so that they are never shown.
  const auto askForAll = [=, this](bool success, const std::vector<ChatFlagBody>& flagged) {
    if (!success) return take(false, {});
    const auto leaveOut = [=](bool success, const ChatChistory& history) {
      QStringList texts = history.data;
      for (const ChatFlagBody& message : flagged) texts.removeAll(message.full_message);
      take(success, texts);
    };
    api->GetForumChatHistory(talk.channel, {this, leaveOut});
  };
  api->GetFlaggedMessagesList(talk.channel, {this, askForAll});
}

void ChatController::Forget(const Conversation& talk, const QString& text) {
  std::erase_if(histories[talk.HistoryKey()].messages,
                [&](const ChatMessage& said) { return said.text == text; });
  Change();
}

void ChatController::Deleteuser(const QString& userId, Callback<bool> ended) {
  const auto deleted = [=, this](bool success) {
    if (success) {
      recentchat.removeAll(userId);
      histories.erase(Conversation{.partner = {.user_id = userId}}.HistoryKey());
      Change();
    }
    ended(success);
  };
  APIHandler::GetInstance()->DeleteUserhistory(userId, {this, deleted});
}
