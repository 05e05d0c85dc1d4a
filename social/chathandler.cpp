#include "social/chathandler.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/markup.h"
#include "shell/chat/chat.h"
#include "shell/chat/chat_controller.h"
#include "shell/play_sound_manager.h"
#include "social/other_user_profile_view.h"
#include "social/social_view.h"

static Chathandler* Open(const QString& path) {
  if (!Chat::MayChat()) return nullptr;
  return UIManager::Instance()->CreateSubScreen<Chathandler>(path);
}

void Chathandler::OpenForum(const QString& channel, const QString& name, const QString& icon) {
  Chathandler* view = Open("Prefabs/Social/ForumChat");
  if (!view) return;
  PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);
  view->icon_ = icon;
  view->SetConversation({.channel = channel}, name);
}

void Chathandler::OpenContest(const QString& contestId, const QString& name) {
  if (Chathandler* view = Open("Prefabs/Contest/ContestChatPanel"))
    view->SetConversation({.channel = contestId}, Markup::Escape(name.toUpper()));
}

void Chathandler::OpenPrivate(const BaseUserDetails& partner) {
  Chathandler* view = Open("Prefabs/Social/Chat");
  if (!view) return;
  PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);
  view->partnerPicture->Load(partner.profile_picture, partner.nick_name);
  view->SetConversation({.partner = partner}, Markup::Escape(partner.nick_name));
  Chat::chatController->privateMessgeRecived.Listen(
      {view, [=](const QString& sender, const ChatModel& message) {
         if (sender == partner.user_id && view->GetConversation().Has(message))
           view->didReceiveAnymessage = true;
       }});
}

void Chathandler::OnCreated() {
  content->openProfile = [](const QString& userId) {
    const SocialView* social = SocialView::Get();
    if (!social || !social->IsBlockedUser(userId)) OtherUserProfileView::Open(userId);
  };
}

void Chathandler::OnSent(const QString& text) {
  if (!icon_.isEmpty()) PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);  // only in forums
  lastMessage = text;
}

// If the user leaves a private chat before the other user has replied, sends the other user a push
// notification with the user's last message.
void Chathandler::OnDestroyed() {
  if (partnerPicture && !lastMessage.isEmpty() && !didReceiveAnymessage) SendPush();
}

void Chathandler::SendPush() {
  const QString partner = GetConversation().partner.user_id;
  PushNotificationModel push;
  push.attributes.s_id = Me().user_id;
  push.attributes.r_id = {partner};
  push.attributes.message = lastMessage;
  push.attributes.alertMessage = "inboxMessage";
  push.attributes.notification_type = "chat_message";
  push.attributes.details = {"chat_message", partner};
  APIHandler::GetInstance()->SendpushTouser(push);
}
