#include "shell/chat.h"

#include "api/api_handler.h"
#include "api/models/user.h"
#include "engine/node.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"

void Chat::InitChat() {
  if (!chatController && ChatController::Create)
    chatController = ChatController::Create(GameManager::GetInstance()->dataHandler->User().user_id);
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

void Chat::DestroyChat() {
  UnsubscribeChat({channelGeneralName, channelTradeName, channelPackBattleName, channelContestName,
                   channelCardHunterName, channelCollectionName});
}

void Chat::SendForumMessage(const QString& text, const QString& channel) {
  AnalyticsManager::FireAnalyticsEvent("Chat", {{"Community", channel}});
  if (!chatController) return;
  const UserDetailsResponseModel& user = GameManager::GetInstance()->dataHandler->User();
  ChatModel message;
  message.message = text;
  message.friendNickName = user.nick_name;
  message.friendProfilePicture = user.profile_picture;
  message.otheruserId = user.user_id;
  message.Time = APIHandler::GetCurrentTimeStamp();
  chatController->SendGroupMessage(channel, ToJson(message));
}

void Chat::SendPrivateMessage(const BaseUserDetails& user, const QString& text, bool sendTouser) {
  if (!chatController || !sendTouser) return;
  chatController->SendPrivateMessage(user.user_id, text, true);
  chatController->UpdateRecenData(user.user_id, text);
  chatController->UpdateChatHistory(user.user_id, text);
}

void Chat::Blockuser(const QString& userId) {
  if (!chatController) return;
  ChatModel notice;
  notice.userBlocked = true;
  chatController->SendPrivateMessage(userId, ToJson(notice), false);
}

void Chat::DeleteChatHistory(const QString& userId) {
  if (chatController) chatController->Deleteuser(userId);
  Blockuser(userId);
  APIHandler::GetInstance()->DeleteUserhistory(userId, {});
}

void Chat::SendChatAnalytics() {
  AnalyticsManager::FireUserChatInfo(groupChat, oneChat);
  oneChat = groupChat = "NO";
}
