#include "shell/chat/conversation.h"

#include <ranges>

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/chat/chat.h"
#include "shell/chat/chat_controller.h"

namespace {

// The time when the user last read a conversation. Stored on the device, separately for each user.
struct UnreadMessage {
  FIELD(qint64, time)
  FIELD(QString, userID)  // ID of the chat partner, or "trade " and the ID of the trade
};
struct UnreadData {
  FIELD(std::vector<UnreadMessage>, unreadMessage)
};
// Preferences key. The user's ID is appended to it, except in data from older versions.
constexpr char kUnreadMessageKey[] = "unreadMessage";
QString MarkersKey() { return kUnreadMessageKey + Me().user_id; }

// Returns when the user last read each conversation. Parses the stored data only if it has changed, because
// the app counts the unread messages of many conversations at once.
std::vector<UnreadMessage>& Markers() {
  static QString known;
  static std::vector<UnreadMessage> markers;
  const QString text = Preferences::Text(MarkersKey(), Preferences::Text(kUnreadMessageKey));
  if (text != known) {
    known = text;
    markers = FromJson<UnreadData>(text.toUtf8()).value_or(UnreadData()).unreadMessage;
  }
  return markers;
}

// How far in the future a message's timestamp may be, in seconds. Messages sent in quick succession get
// timestamps slightly ahead of the clock, because each timestamp must be unique.
constexpr qint64 kClockTolerance = 60;

ChatController* Chats() { return Chat::chatController; }

}  // namespace

ChatMessage::ChatMessage(const QString& text) : text(text) {
  const QByteArray json = text.toUtf8();
  if (json.size() > kLongestChatText) return;
  if (const auto parsed = FromJson<ChatModel>(json)) {
    message = *parsed;
    isMessage = true;
  }
}

QString Conversation::HistoryKey() const { return channel.isEmpty() ? '@' + partner.user_id : channel; }

bool Conversation::Has(const ChatModel& message) const {
  // not a chat message, but a notice that the sender has blocked the recipient
  if (message.userBlocked) return false;
  if (!channel.isEmpty()) return true;
  return trade.isEmpty() ? !message.tradeChat : message.tradeChat && message.tradeId == trade;
}

std::vector<ChatMessage> Conversation::All() const {
  std::vector<ChatMessage> all;
  if (comment) all.push_back(*comment);
  if (const ChatHistory* history = Chats() ? Chats()->Find(*this) : nullptr)
    std::ranges::copy_if(history->messages, std::back_inserter(all),
                         [this](const ChatMessage& message) { return Has(message.message); });
  return all;
}

bool Conversation::IsLoaded() const {
  const ChatHistory* history = Chats() ? Chats()->Find(*this) : nullptr;
  return history && history->isLoaded;
}

void Conversation::Load(Callback<bool> ended) const {
  if (Chats()) Chats()->Load(*this, std::move(ended));
}

void Conversation::LoadOnce() const {
  if (!Chats()) return;
  const ChatHistory* history = Chats()->Find(*this);
  if (!history || !history->isRequested) Load({});
}

void Conversation::Forget(const QString& text) const {
  if (Chats()) Chats()->Forget(*this, text);
}

// Returns the key under which the conversation's last-read time is saved. Trades get a prefix, because a
// trade and a user can have the same ID.
QString Conversation::MarkerId() const { return trade.isEmpty() ? partner.user_id : "trade " + trade; }

int Conversation::CountUnread() const {
  if (!channel.isEmpty() || !Chats()) return 0;
  const auto marker = std::ranges::find(Markers(), MarkerId(), &UnreadMessage::userID);
  const qint64 lastRead = marker == Markers().end() ? 0 : marker->time,
               now = APIHandler::GetCurrentTimeStamp();
  int count = 0;
  // Counts the message if it's unread. Otherwise, returns false to stop counting, because the user has read
  // all earlier messages as well.
  const auto countIfUnread = [&](const ChatModel& message) {
    if (message.Time <= lastRead || message.otheruserId == Me().user_id) return false;
    // A message with a time in the far future would stay unread forever, so it counts only if the user has
    // never opened the conversation.
    if (message.Time <= now + kClockTolerance || !lastRead) ++count;
    return true;
  };
  if (const ChatHistory* history = Chats()->Find(*this))
    for (const ChatMessage& message : history->messages | std::views::reverse)
      if (Has(message.message) && !countIfUnread(message.message)) return count;
  if (comment) countIfUnread(comment->message);
  return count;
}

void Conversation::MarkRead() const {
  std::vector<UnreadMessage>& markers = Markers();
  auto marker = std::ranges::find(markers, MarkerId(), &UnreadMessage::userID);
  if (marker == markers.end()) marker = markers.insert(marker, {.userID = MarkerId()});
  const qint64 now = APIHandler::GetCurrentTimeStamp();
  marker->time = now;
  for (const ChatMessage& message : All())
    if (message.message.Time <= now + kClockTolerance)
      marker->time = qMax(marker->time, message.message.Time);
  Preferences::Set(MarkersKey(), QString::fromUtf8(ToJson(UnreadData{markers})));
  if (Chats()) Chats()->NotifyChange();
}

bool Conversation::Send(const QString& text) const {
  if (!Chats()) return false;
  ChatModel message;
  message.message = text;
  message.userNickName = partner.nick_name;
  message.friendNickName = Me().nick_name;
  message.userProfilePicture = partner.profile_picture;
  message.friendProfilePicture = Me().profile_picture;
  message.otheruserId = Me().user_id;
  message.userid = partner.user_id;
  // Give each message a unique time, because messages with identical JSON are treated as duplicates.
  message.Time = Chats()->lastSentAt = qMax(APIHandler::GetCurrentTimeStamp(), Chats()->lastSentAt + 1);
  message.tradeChat = !trade.isEmpty();
  message.tradeId = trade;
  if (!channel.isEmpty()) {
    AnalyticsManager::FireAnalyticsEvent("Chat", {{"Community", channel}});
    if (!Chats()->SendGroupMessage(channel, ToJson(message))) return false;
    Chat::groupChat = "YES";
    return true;
  }
  if (!Chats()->SendPrivateMessage(partner.user_id, ToJson(message))) return false;
  if (!trade.isEmpty()) return true;
  AnalyticsManager::FireAnalyticsEvent("Chat", {{"Module", "Private"}});
  Chat::oneChat = "YES";
  return true;
}
