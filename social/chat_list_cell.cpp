#include "social/chat_list_cell.h"

#include "engine/markup.h"
#include "shell/chat/chat_cell_size_controller.h"
#include "social/chat_list_view_controller.h"
#include "social/chathandler.h"

void ChatListCell::Load(const RecentChat& chat, ChatListViewController* list) {
  if (chat.partner.user_id != partner_.user_id) movable->CloseInstantly();
  chatListView = list;
  partner_ = chat.partner;
  proficPic->Load(partner_.profile_picture, partner_.nick_name);
  userName = Markup::Escape(partner_.nick_name);
  lastMsg = Markup::Escape(chat.last.message.simplified());
  time = ChatCellSizeController::TimeText(chat.last.Time);
  unreadMsgCount = Conversation{.partner = partner_}.CountUnread();
  emit changed();
}

void ChatListCell::TapAction() { Chathandler::OpenPrivate(partner_); }
void ChatListCell::DeleteButtonAction() { chatListView->Delete(partner_.user_id); }
