#include "social/chathandler.h"

#include "api/api_handler.h"
#include "engine/markup.h"
#include "shell/chat_controller.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

void Chathandler::OpenForum(const QString& channel, const QString& name) {
  auto* view = UIManager::Instance()->CreateSubScreen<Chathandler>("Prefabs/Social/ForumChat");
  if (!view) return;
  view->channel_ = view->content->channel_name = channel;
  view->name_ = name;
  emit view->begun();
  view->Load();
}

void Chathandler::OpenPrivate(const BaseUserDetails& partner) {
  GameManager* game = GameManager::GetInstance();
  if (!game->MayChat()) return;
  game->InitChat();
  auto* view = UIManager::Instance()->CreateSubScreen<Chathandler>("Prefabs/Social/Chat");
  if (!view) return;
  view->userDetails = partner;
  emit view->begun();
  view->Load();
}

QString Chathandler::Title() const {
  return channel_.isEmpty() ? Markup::Escape(userDetails.nick_name) : name_;
}

void Chathandler::OnCreated() {
  ChatController* chat = GameManager::GetInstance()->chatController;
  if (!chat) return;
  chat->ChannelMessgeRecived.Listen(
      {this, [this](const QString& channel, const QString&, const QString& text) {
         if (!channel_.isEmpty() && channel == channel_) content->Add(text);
       }});
  chat->privateMessgeRecived.Listen(
      {this, [this](const QString&, const QString& sender, const QString& text) {
         if (channel_.isEmpty() && sender == userDetails.user_id) content->Add(text);
       }});
  chat->dataChatDownloaded.Listen({this, [this] { Load(); }});
}

void Chathandler::Load() {
  const ChatController* chat = GameManager::GetInstance()->chatController;
  if (!chat) return;
  content->SetMessages(channel_.isEmpty() ? chat->privateChatHistory.value(userDetails.user_id)
                                          : chat->forumHistory.value(channel_));
}

bool Chathandler::Send(const QString& text) {
  GameManager* game = GameManager::GetInstance();
  if (!channel_.isEmpty()) return game->SendForumMessage(text, channel_);
  const UserDetailsResponseModel& me = game->dataHandler->User();
  ChatModel message;
  message.message = text;
  message.userNickName = userDetails.nick_name;
  message.friendNickName = me.nick_name;
  message.userProfilePicture = userDetails.profile_picture;
  message.friendProfilePicture = me.profile_picture;
  message.otheruserId = me.user_id;
  message.userid = userDetails.user_id;
  message.Time = APIHandler::GetCurrentTimeStamp();
  const QString whole = ToJson(message);
  if (!game->SendPrivateMessage(userDetails, whole, true)) return false;
  content->Add(whole);
  return true;
}
