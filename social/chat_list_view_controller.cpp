#include "social/chat_list_view_controller.h"

#include <ranges>

#include "shell/chat/chat.h"
#include "shell/chat/chat_controller.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

static ChatController* Chats() { return Chat::chatController; }

// Returns the private chats with users whose nickname contains the search text, each with its latest message.
// Leaves out users with whom the current user has only discussed trades.
std::vector<RecentChat> ChatListViewController::RecentChats() const {
  std::vector<RecentChat> chats;
  const QString name = searchInputField->Text().trimmed();
  for (const QString& partner : Chats()->recentchat) {
    const Conversation conversation{.partner = {.user_id = partner}};
    const ChatHistory* history = Chats()->Find(conversation);
    if (!history) continue;
    for (const ChatMessage& chatMessage : history->messages | std::views::reverse) {
      const ChatModel& last = chatMessage.message;
      if (!conversation.Has(last)) continue;
      const bool isFromPartner = last.otheruserId == partner;
      const QString& nickName = isFromPartner ? last.friendNickName : last.userNickName;
      if (nickName.contains(name, Qt::CaseInsensitive))
        chats.push_back(
            {{partner, nickName, isFromPartner ? last.friendProfilePicture : last.userProfilePicture}, last});
      break;
    }
  }
  return chats;
}

void ChatListViewController::OnCreated() {
  items.fetch = [this](const auto& page) {
    if (Chats())
      Chats()->GetFriendsList(
          {this, [=, this](bool success) { page.Answer(success, RecentChats(), false); }});
  };
  items.Show(recentChatContent, [this](ChatListCell* cell, RecentChat& chat) { cell->Load(chat, this); });
  connect(searchInputField, &InputField::textChanged, this, &ChatListViewController::LoadRecentChat);
}

void ChatListViewController::OnFirstActive() {
  if (Chats()) Chats()->OnChange.Listen({this, [this] { LoadRecentChat(); }});
}

void ChatListViewController::OnActivated() {
  if (Chats() && !Chats()->isRecentKnown) items.Restart();
  LoadRecentChat();
}

void ChatListViewController::LoadRecentChat() {
  if (!Chats() || !Chats()->isRecentKnown) return;
  if (!std::exchange(isFilled_, true)) return items.Begin(RecentChats(), false);
  items.items = RecentChats();
  items.Refresh();
}

void ChatListViewController::Delete(const QString& partner) {
  const auto confirmed = [=, this] {
    if (Chats()) Chats()->Deleteuser(partner, WithScreenBlocked(this, [] {}));
  };
  Confirm("SOCIAL", "Would you like to delete <color=#FFC300FF>the chat</color>?", {"CANCEL", "OK"},
          {this, confirmed}, {.isLeftDefault = true});
}
