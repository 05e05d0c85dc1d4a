#pragma once
#include "api/server_calls.h"

struct ChatChistory;
struct ChatFlagBody;
struct Friendshistory;
struct PushNotificationModel;

// Message history, push notifications for messages, and reported messages.
class ChatCalls : protected ServerCalls {
 public:
  // `usersId` has the form "own ID/other user's ID".
  void GetPrivateChatHistory(const QString& usersId, Callback<bool, const ChatChistory&> callback);
  void GetForumChatHistory(const QString& groupId, Callback<bool, const ChatChistory&> callback);
  // Loads the users with whom a user has chatted.
  void GetFriendsList(const QString& groupId, Callback<bool, const Friendshistory&> callback);
  // Deletes a conversation for the signed-in user, but not for the other user.
  void DeleteUserhistory(const QString& userid, Callback<bool> callback);
  void SendpushTouser(const PushNotificationModel& model);

  void GetFlaggedMessagesList(const QString& channel_name,
                              Callback<bool, const std::vector<ChatFlagBody>&> callback);
  void FlagMessage(const ChatFlagBody& flagBody, Callback<bool> callback);
};
