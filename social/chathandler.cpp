#include "social/chathandler.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/chat_controller.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "social/social_view.h"
#include "social/unread_messages.h"

void Chathandler::OpenForum(const QString& channel, const QString& name, const QString& sign) {
  auto* view = UIManager::Instance()->CreateSubScreen<Chathandler>("Prefabs/Social/ForumChat");
  if (!view) return;
  view->channel_ = view->content->channel_name = channel;
  view->sign_ = sign;
  view->SetTitle(name);
  view->LoadHistory();
}

void Chathandler::OpenPrivate(const BaseUserDetails& partner) {
  GameManager* game = GameManager::GetInstance();
  if (!game->MayChat()) return;
  auto* view = UIManager::Instance()->CreateSubScreen<Chathandler>("Prefabs/Social/Chat");
  if (!view) return;
  view->userDetails = partner;
  view->content->keep = UnreadMessages::IsPrivateTalk;
  view->partnerPicture->Load(partner.profile_picture, partner.nick_name);
  view->SetTitle(Markup::Escape(partner.nick_name));
  UnreadMessages::AddreadMessageofUser(partner.user_id, true);
  view->LoadHistory();
}

void Chathandler::OnCreated() {
  ChatRoom::OnCreated();
  Chats()->ChannelMessgeRecived.Listen(
      {this, [this](const QString& channel, const QString&, const QString& text) {
         if (IsForum() && channel == channel_) Receive(text);
       }});
  Chats()->privateMessgeRecived.Listen(
      {this, [this](const QString&, const QString& sender, const QString& text) {
         if (!IsForum()) ReceivedPrivateMessage(sender, text);
       }});
  Chats()->dataChatDownloaded.Listen({this, [this] {
                                        if (History() != shown_) LoadHistory();
                                      }});
}

void Chathandler::Receive(const QString& text) {
  content->Add(text);
  shown_ = History();
}

void Chathandler::ReceivedPrivateMessage(const QString& sender, const QString& text) {
  const ChatModel message = ChatController::GetChatModel(text);
  const bool isHis = sender == userDetails.user_id;
  if (!UnreadMessages::IsPrivateTalk(message) || (!isHis && message.userid != userDetails.user_id)) return;
  Receive(text);
  if (!isHis) return;
  didReceiveAnymessage = true;
  UnreadMessages::AddreadMessageofUser(userDetails.user_id, true);
}

QStringList Chathandler::History() const {
  return IsForum() ? Chats()->forumHistory.value(channel_)
                   : Chats()->privateChatHistory.value(userDetails.user_id);
}

// What isn't there yet is asked for; it is shown when it comes.
void Chathandler::LoadHistory() {
  ChatController* chat = Chats();
  SetHistoryMissing(false);
  shown_ = History();
  const auto fetched = Loading(content, [this](bool success) {
    if (!success) SetHistoryMissing(true);
  });
  if (!IsForum()) {
    if (!chat->privateChatHistory.contains(userDetails.user_id))
      return chat->GetChatHistory(userDetails.user_id, fetched);
    return ShowHistory(shown_);
  }
  if (!chat->forumHistory.contains(channel_)) return chat->GetForumHistory(channel_, fetched);
  // Nothing is shown before it is known what others have reported.
  const auto show = [this](bool success, const std::vector<ChatFlagBody>& flagged) {
    if (!success) return SetHistoryMissing(true);
    ShowHistory(History(), flagged);
  };
  APIHandler::GetInstance()->GetFlaggedMessagesList(channel_, Loading(content, show));
}

bool Chathandler::Send(const QString& text) {
  GameManager* game = GameManager::GetInstance();
  if (IsForum()) return game->SendForumMessage(text, channel_);
  const QString whole = ToJson(Chat::Message(text, userDetails));
  const bool isBlocked = IsPartnerBlocked();
  if (!game->SendPrivateMessage(userDetails, whole, !isBlocked)) return false;
  lastMessage = text;
  AnalyticsManager::FireAnalyticsEvent("Chat", {{"Module", "Private"}});
  UnreadMessages::AddreadMessageofUser(userDetails.user_id, true);
  if (isBlocked) Chats()->privateMessgeRecived({}, Me().user_id, whole);  // nobody else will hear it
  return true;
}

bool Chathandler::IsPartnerBlocked() const {
  const SocialView* social = SocialView::Get();
  return social && social->IsBlockedUser(userDetails.user_id);
}

// Who was written to and said nothing finds a notification.
void Chathandler::OnDestroyed() {
  if (!IsForum() && !lastMessage.isEmpty() && !didReceiveAnymessage && !IsPartnerBlocked()) SendPush();
}

void Chathandler::SendPush() {
  const GameManager* game = GameManager::GetInstance();
  PushNotificationModel push;
  push.attributes.s_id = Me().user_id;
  push.attributes.r_id = {userDetails.user_id};
  push.attributes.message = lastMessage;
  push.attributes.alertMessage = "inboxMessage";
  push.attributes.notification_type = "chat_message";
  push.attributes.details = {"chat_message", userDetails.user_id};
  game->apiHandler->SendpushTouser(push);
}
