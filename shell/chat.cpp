#include "shell/chat.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/user.h"
#include "engine/node.h"
#include "shell/analytics_manager.h"
#include "shell/chat_controller.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

QStringList Chat::Forums() {
  return {channelGeneralName, channelTradeName,      channelPackBattleName,
          channelContestName, channelCardHunterName, channelCollectionName};
}

void Chat::InitChat(const QStringList& channels) {
  if (!chatController) chatController = new ChatController(GameManager::GetInstance());
  chatController->Subscribe(channels);
}

void Chat::SubscribeChat(const QStringList& channels) {
  if (chatController) chatController->Subscribe(channels);
}

void Chat::UnsubscribeChat(const QStringList& channels) {
  if (!chatController) return;
  chatController->Unsubscribe(channels);
  chatController->Disconnect();
  Destroy(chatController);
  chatController = nullptr;
}

void Chat::DestroyChat() { UnsubscribeChat(Forums()); }

ChatModel Chat::Message(const QString& text, const BaseUserDetails& partner) {
  const UserDetailsResponseModel& me = Me();
  ChatModel message;
  message.message = text;
  message.userNickName = partner.nick_name;
  message.friendNickName = me.nick_name;
  message.userProfilePicture = partner.profile_picture;
  message.friendProfilePicture = me.profile_picture;
  message.otheruserId = me.user_id;
  message.userid = partner.user_id;
  message.Time = APIHandler::GetCurrentTimeStamp();
  return message;
}

bool Chat::SendForumMessage(const QString& text, const QString& channel) {
  AnalyticsManager::FireAnalyticsEvent("Chat", {{"Community", channel}});
  if (!chatController || !chatController->SendGroupMessage(channel, ToJson(Message(text)))) return false;
  groupChat = "YES";
  return true;
}

bool Chat::SendPrivateMessage(const BaseUserDetails& user, const QString& text, bool sendTouser) {
  if (!chatController || (sendTouser && !chatController->SendPrivateMessage(user.user_id, text)))
    return false;
  oneChat = "YES";
  return true;
}

void Chat::Blockuser(const QString& userId) {
  if (!chatController) return;
  ChatModel notice;
  notice.userBlocked = true;
  chatController->SendPrivateMessage(userId, ToJson(notice));
}

void Chat::DeleteChatHistory(const QString& userId) {
  if (!chatController) return APIHandler::GetInstance()->DeleteUserhistory(userId, {});
  chatController->Deleteuser(userId);
  Blockuser(userId);
}

bool Chat::MayChat() {
  if (Me().is_chat_blocked != 1) return true;
  Inform("Warning",
         "Chat privileges have been deactivated by the administrator. Please contact support for further "
         "assistance");
  return false;
}

void Chat::SendChatAnalytics() {
  AnalyticsManager::FireUserChatInfo(groupChat, oneChat);
  oneChat = groupChat = "NO";
}
