#include "social/unread_messages.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/preferences.h"
#include "shell/chat_controller.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"

static constexpr char kUnreadMessageKey[] = "unreadMessage";  // goes when its user signs out

static UnreadData ReadMarkers() {
  return FromJson<UnreadData>(Preferences::Text(kUnreadMessageKey).toUtf8()).value_or(UnreadData());
}

void UnreadMessages::AddreadMessageofUser(const QString& id, bool updateTime) {
  UnreadData markers = ReadMarkers();
  auto marker = std::ranges::find(markers.unreadMessage, id, &UnreadMessage::userID);
  if (marker == markers.unreadMessage.end())
    marker = markers.unreadMessage.insert(marker, {.time = 0, .userID = id});
  else if (!updateTime)
    return;
  if (updateTime) marker->time = APIHandler::GetCurrentTimeStamp();
  Preferences::Set(kUnreadMessageKey, QString::fromUtf8(ToJson(markers)));
}

int UnreadMessages::TimeOf(const QString& id) {
  const UnreadData markers = ReadMarkers();
  const auto marker = std::ranges::find(markers.unreadMessage, id, &UnreadMessage::userID);
  return marker == markers.unreadMessage.end() ? 0 : marker->time;
}

int UnreadMessages::GetChathistoryCount(const QString& partner) {
  return CountNew(partner, partner, IsPrivateTalk);
}

int UnreadMessages::CountNew(const QString& partner, const QString& marker,
                             const std::function<bool(const ChatModel&)>& isPart) {
  const GameManager* game = GameManager::GetInstance();
  if (!game->chatController) return 0;
  const QStringList history = game->chatController->privateChatHistory.value(partner);
  const int read = TimeOf(marker), now = APIHandler::GetCurrentTimeStamp();
  int count = 0;
  for (auto text = history.crbegin(); text != history.crend(); ++text) {
    const ChatModel message = FromJson<ChatModel>(text->toUtf8()).value_or(ChatModel());
    if (!isPart(message)) continue;
    // What stood there when he looked in or answered has been read, and all before it.
    if (message.Time <= read || message.otheruserId == Me().user_id) break;
    // When one of the future was written nobody knows; it is new to who has never looked in.
    if (message.Time <= now + 60 || !read) ++count;
  }
  return count;
}

int UnreadMessages::Count() {
  const ChatController* chat = GameManager::GetInstance()->chatController;
  return chat ? int(std::ranges::count_if(chat->privateChatHistory.keys(), GetChathistoryCount)) : 0;
}

bool UnreadMessages::IsPrivateTalk(const ChatModel& message) {
  return !message.userBlocked && !message.tradeChat;
}
