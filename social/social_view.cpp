#include "social/social_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/social.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/chat/chat.h"
#include "shell/chat/chat_controller.h"
#include "shell/game_manager.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/navigation/ui_manager.h"

static constexpr char kGuidelinesRead[] = "ChatGuidelinesTutorial";

SocialView* SocialView::Get() { return qobject_cast<SocialView*>(UIManager::Instance()->CurrentView()); }

void SocialView::OnCreated() {
  tabBarAnimationHandler->SetTabAction(SocialTab::kTabs, {this, [this](int tab) { SelectTab(tab); }});
  chatguidelinesTutorial = !Preferences::Has(kGuidelinesRead);
  emit changed();
}

void SocialView::OnOpened(const QVariantMap& data) {
  ListenToChat();
  GetBlockedUsers();
  AnalyticsManager::FireActivity("Social");
  tabBarAnimationHandler->OpenTab(data.value("loadTab").toInt());
}

void SocialView::OnDestroyed() {
  if (GameManager::GetInstance()) Chat::DestroyChat();
}

void SocialView::ListenToChat() {
  Chat::InitChat();
  Chat::chatController->OnChange.Listen({this, [this] { UpdateCount(); }});
  Chat::chatController->privateMessgeRecived.Listen(
      {this, [this](const QString& sender, const ChatModel& message) {
         if (message.userBlocked && sender != Me().user_id) AddBlockedUser(sender);
       }});
  UpdateCount();
}

void SocialView::GetBlockedUsers() {
  const auto answered = [this](bool success, const std::vector<BlockedUserDetails>& blocked) {
    if (!success) return;
    for (const BlockedUserDetails& user : blocked) AddBlockedUser(user.user_id);
  };
  APIHandler::GetInstance()->GetBlockedUsers("", "100", "0", {this, answered});
}

void SocialView::UpdateCount() {
  const ChatController* chat = Chat::chatController;
  if (!chat) return;
  unreadMessageCount = int(std::ranges::count_if(chat->recentchat, [](const QString& id) {
    return Conversation{.partner = {.user_id = id}}.CountUnread();
  }));
  emit changed();
}

void SocialView::SelectTab(int tab) {
  if (tab >= SocialTab::PrivateChat && !Chat::MayChat())
    return tabBarAnimationHandler->OpenTab(currentTab >= SocialTab::PrivateChat ? SocialTab::AllUsers
                                                                                : currentTab);
  currentTab = tab;
  static constexpr const char* kPages[] = {"USERS",     "FRIENDS",      "FOLLOWERS",
                                           "FOLLOWING", "PRIVATE_CHAT", "FORUM"};
  AnalyticsManager::FirePage(kPages[tab]);
  if (tab == SocialTab::Friends) AnalyticsManager::FireActivity("Friends");
}

void SocialView::ShowGuidelines() {
  Preferences::Set(kGuidelinesRead, 1);
  chatguidelinesTutorial = false;
  emit changed();
  AnalyticsManager::FireAnalyticsEvent("ViewInfo", {{"Module", "Chat"}});
  PopUpView::Open("Prefabs/Social/ChatGuidelinesView");
}

void SocialView::OnRemoveLastSubView() { tabBarAnimationHandler->OpenTab(currentTab); }

bool SocialView::StepBack() {
  if (UIManager::Instance()->GetSubViewCount()) Chat::SendChatAnalytics();
  return false;
}
