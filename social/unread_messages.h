#pragma once
#include <functional>

#include "api/record.h"

struct ChatModel;

struct UnreadMessage {
  FIELD(int, time)        // when the user last looked into it or wrote there; 0: never
  FIELD(QString, userID)  // the partner, or a trade
};
struct UnreadData {
  FIELD(std::vector<UnreadMessage>, unreadMessage)
};

// How far each conversation was read. Kept on the device for as long as its user is signed in.
class UnreadMessages {
 public:
  static void AddreadMessageofUser(const QString& id, bool updateTime);
  static int TimeOf(const QString& id);                    // 0: never
  static int GetChathistoryCount(const QString& partner);  // messages that he hasn't read
  static int Count();                                      // partners with such messages
  // The same for a part of what they say to each other, with a marker of its own.
  static int CountNew(const QString& partner, const QString& marker,
                      const std::function<bool(const ChatModel&)>& isPart);

  // Part of a conversation between two people: no notice, nor what they say beside a trade.
  static bool IsPrivateTalk(const ChatModel& message);
};
