#include "social/chat_list_view_controller.h"

#include "shell/chat_controller.h"
#include "shell/game_manager.h"

void ChatListViewController::OnCreated() {
  items.Show(
      recentChatContent, [](ChatListCell* cell, FriendsMessageContent& chat, int) { cell->Load(chat); },
      noDataObject);
}

void ChatListViewController::LoadRecentChat() {
  if (const ChatController* chat = GameManager::GetInstance()->chatController)
    items.Begin(chat->recentchat, false);
}
