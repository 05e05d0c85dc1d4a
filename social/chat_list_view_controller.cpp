#include "social/chat_list_view_controller.h"

#include "shell/chat_controller.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "social/unread_messages.h"

// With everybody the last thing that belongs to their conversation; with whom there is none is left out.
static std::vector<RecentChat> RecentChats(const ChatController& chat) {
  std::vector<RecentChat> chats;
  for (const auto& [partner, last_msg] : chat.recentchat) {
    const QStringList said = chat.privateChatHistory.value(partner, {last_msg});
    for (auto text = said.crbegin(); text != said.crend(); ++text) {
      const ChatModel last = ChatController::GetChatModel(*text);
      if (!UnreadMessages::IsPrivateTalk(last)) continue;
      const bool isHis = last.otheruserId == partner;
      BaseUserDetails user;
      user.user_id = partner;
      user.nick_name = isHis ? last.friendNickName : last.userNickName;
      user.profile_picture = isHis ? last.friendProfilePicture : last.userProfilePicture;
      chats.push_back({user, last});
      break;
    }
  }
  return chats;
}

void ChatListViewController::OnCreated() {
  items.Show(
      recentChatContent, [this](ChatListCell* cell, RecentChat& chat, int) { cell->Load(chat, this); },
      noDataObject);
  connect(searchInputField, &InputField::textChanged, this, &ChatListViewController::LoadRecentChat);
}

void ChatListViewController::OnFirstActive() {
  ChatController* chat = GameManager::GetInstance()->chatController;
  if (!chat) return;
  chat->dataChatDownloaded.Listen({this, [this] { LoadRecentChat(); }});
  // What is new changes only the counts while the list is seen.
  chat->privateMessgeRecived.Listen(
      {this, [this](const QString&, const QString&, const QString&) { items.Refresh(); }});
}

void ChatListViewController::LoadRecentChat() {
  const ChatController* chat = GameManager::GetInstance()->chatController;
  if (!chat) return;
  const QString name = searchInputField->Text().trimmed();
  items.items = RecentChats(*chat);
  std::erase_if(items.items, [&](const RecentChat& recent) {
    return !recent.partner.nick_name.contains(name, Qt::CaseInsensitive);
  });
  items.Refresh();
}

void ChatListViewController::Delete(const QString& partner) {
  const auto confirmed = [=, this](bool isSure) {
    if (!isSure) return;
    if (ChatController* chat = GameManager::GetInstance()->chatController) chat->Deleteuser(partner);
    LoadRecentChat();
  };
  UIManager::Instance()->alertViewController->CreateAlert(
      "SOCIAL", "Would you like to delete <color=#FFC300FF>the chat</color>?", AlertType::Confirmation,
      {"CANCEL", "OK"}, {this, confirmed});
}
