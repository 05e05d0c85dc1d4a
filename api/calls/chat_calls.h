#pragma once
#include "api/server_calls.h"

struct ChatChistory;
struct ChatFlagBody;
struct Friendshistory;
struct PushNotificationModel;

// The server's side of chat: what was said, and what was reported.
class ChatCalls : protected ServerCalls {
 public:
  // Of two users: "own id/other id".
  void GetPrivateChatHistory(const QString& usersId, Callback<bool, const ChatChistory&> callback);
  void GetForumChatHistory(const QString& groupId, Callback<bool, const ChatChistory&> callback);
  // With whom a user has chatted.
  void GetFriendsList(const QString& groupId, Callback<bool, const Friendshistory&> callback);
  // The player's side of a conversation.
  void DeleteUserhistory(const QString& userid, Callback<bool> callback);
  void SendpushTouser(const PushNotificationModel& model);

  void GetFlaggedMessagesList(const QString& channel_name,
                              Callback<bool, const std::vector<ChatFlagBody>&> callback);
  void FlagMessage(const ChatFlagBody& flagBody, Callback<bool> callback);
};
