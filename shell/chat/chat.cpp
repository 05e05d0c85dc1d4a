#include "shell/chat/chat.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "shell/analytics_manager.h"
#include "shell/chat/chat_controller.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

void Chat::InitChat() {
  if (chatController && !chatController->IsOfUser()) DestroyChat();
  if (chatController) return;
  GameManager* game = GameManager::GetInstance();
  chatController = new ChatController(game);
  game->OnForget.Listen({chatController, DestroyChat});
}

void Chat::DestroyChat() {
  if (chatController) chatController->Leave();
  chatController = nullptr;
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
