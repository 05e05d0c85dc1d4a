#include "social/chat_list_cell.h"

#include "shell/chat_controller.h"
#include "social/chathandler.h"

void ChatListCell::Load(const FriendsMessageContent& chat) {
  const ChatModel last = ChatController::GetChatModel(chat.last_msg);
  const bool isHis = last.otheruserId == chat.fr_id;
  partner_.user_id = chat.fr_id;
  partner_.nick_name = isHis ? last.friendNickName : last.userNickName;
  partner_.profile_picture = isHis ? last.friendProfilePicture : last.userProfilePicture;
  userName->SetText(Markup::Escape(partner_.nick_name));
  lastMsg->SetText(Markup::Escape(last.message));
}

void ChatListCell::TapAction() { Chathandler::OpenPrivate(partner_); }
