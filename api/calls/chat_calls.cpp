/*
 * Sends the requests for chat histories, conversation lists, pushes and flagged messages. IDs go
 * into the URL and models into the body, and replies are passed to the callback as parsed.
 */
#include "api/calls/chat_calls.h"

#include "api/me.h"
#include "api/models/chat.h"

void ChatCalls::GetPrivateChatHistory(const QString& usersId, Callback<bool, const ChatChistory&> callback) {
  // Splits at the first slash, so "12/34" gives 12 and 34. Without a slash, the second part is
  // empty.
  Get(Config().GetChatHistoryPrivate, "{}/{}", usersId.section('/', 0, 0), usersId.section('/', 1))
      .Answer(callback);
}

void ChatCalls::GetForumChatHistory(const QString& groupId, Callback<bool, const ChatChistory&> callback) {
  Get(Config().GetChatHistoryPublic, "{}", groupId).Answer(callback);
}

void ChatCalls::GetFriendsList(const QString& groupId, Callback<bool, const Friendshistory&> callback) {
  Get(Config().GetFriendsList, "{}", groupId).Answer(callback);
}

void ChatCalls::DeleteUserhistory(const QString& userid, Callback<bool> callback) {
  // Same endpoint as in GetPrivateChatHistory, again with the user's own ID first.
  Delete(Config().GetChatHistoryPrivate, "{}/{}", Me().user_id, userid).Answer(callback);
}

void ChatCalls::SendpushTouser(const PushNotificationModel& model) {
  // There is no callback, so the caller doesn't learn whether the push was sent.
  Post(Config().SendPushNotification).Body(model).Send();
}

void ChatCalls::GetFlaggedMessagesList(const QString& channel_name,
                                       Callback<bool, const std::vector<ChatFlagBody>&> callback) {
  Get(Config().GetFlaggedMessages, "{}", channel_name).Answer(callback);
}

void ChatCalls::FlagMessage(const ChatFlagBody& flagBody, Callback<bool> callback) {
  Post(Config().PostChatFlag).Body(flagBody).NeverSetsClock().Answer(callback);
}
