#pragma once
#include "api/server_calls.h"

struct ChatChistory;
struct ChatFlagBody;
struct Friendshistory;
struct PushNotificationModel;

// Calls for message history, push notifications for messages, and reported messages.
class ChatCalls : protected ServerCalls {
 public:
  // `usersId` consists of the user's own ID and the other user's ID, separated by a slash.
  void GetPrivateChatHistory(const QString& usersId, Callback<bool, const ChatChistory&> callback);
  void GetForumChatHistory(const QString& groupId, Callback<bool, const ChatChistory&> callback);
  // Loads a user's conversations: the other user and the last message of each. `groupId` is the user's ID.
  void GetFriendsList(const QString& groupId, Callback<bool, const Friendshistory&> callback);
  // Deletes a conversation for the signed-in user, but not for the other user.
  void DeleteUserhistory(const QString& userid, Callback<bool> callback);
  void SendpushTouser(const PushNotificationModel& model);

  void GetFlaggedMessagesList(const QString& channel_name,
                              Callback<bool, const std::vector<ChatFlagBody>&> callback);
  void FlagMessage(const ChatFlagBody& flagBody, Callback<bool> callback);
};
