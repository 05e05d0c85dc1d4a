#include "social/social_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/chat_controller.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/navigation/ui_manager.h"
#include "social/unread_messages.h"

static constexpr char kGuidelinesRead[] = "ChatGuidelinesTutorial";

SocialView* SocialView::Get() { return qobject_cast<SocialView*>(UIManager::Instance()->CurrentView()); }

void SocialView::OnCreated() {
  tabBarAnimationHandler->tabAction = {this, [this](int tab) { SelectTab(SocialTab(tab)); }};
  chatguidelinesTutorial = !Preferences::Has(kGuidelinesRead);
  emit changed();
}

void SocialView::OnOpened(const QVariantMap& data) {
  ListenToChat();
  GetBlockedUsers();
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true);
  AnalyticsManager::FireActivity("Social");
  tabBarAnimationHandler->OpenTab(data.value("loadTab").toInt());
}

void SocialView::OnDestroyed() {
  if (GameManager* game = GameManager::GetInstance()) game->DestroyChat();
}

// The chats open once it is known what was said, or that it can't be had now.
void SocialView::ListenToChat() {
  for (Toggle* chat : buttons) chat->setEnabled(false);
  GameManager* game = GameManager::GetInstance();
  game->InitChat(Chat::Forums());
  ChatController* chat = game->chatController;
  chat->onLoaded.Listen({this, [this] { UnlockChats(); }});
  chat->OnConnection.Listen({this, [this](bool stands) {
                               if (!stands) UnlockChats();
                             }});
  chat->dataChatDownloaded.Listen({this, [this] {
                                     isChatKnown = true;
                                     UpdateCount();
                                   }});
  chat->privateMessgeRecived.Listen({this, [this](const QString&, const QString& sender,
                                                  const QString& text) { MessageRecived(sender, text); }});
}

void SocialView::UnlockChats() {
  for (Toggle* chat : buttons) chat->setEnabled(true);
}

void SocialView::MessageRecived(const QString& sender, const QString& text) {
  const bool isOwn = sender == Me().user_id;
  if (!isOwn && ChatController::GetChatModel(text).userBlocked) AddBlockedUser(sender);
  UpdateCount();
}

void SocialView::GetBlockedUsers() {
  const auto take = [this](bool success, const std::vector<BlockedUserDetails>& blocked) {
    if (!success) return;
    for (const BlockedUserDetails& user : blocked) AddBlockedUser(user.user_id);
  };
  APIHandler::GetInstance()->GetBlockedUsers("", "100", "0", {this, take});
}

void SocialView::UpdateCount() {
  unreadMessageCount = UnreadMessages::Count();
  emit changed();
}

void SocialView::SelectTab(SocialTab tab) {
  using enum SocialTab;
  if (tab >= PrivateChat && !Chat::MayChat())
    return tabBarAnimationHandler->OpenTab(int(currentTab >= PrivateChat ? AllUsers : currentTab));
  currentTab = tab;
  static constexpr const char* kPages[] = {"USERS",     "FRIENDS",      "FOLLOWERS",
                                           "FOLLOWING", "PRIVATE_CHAT", "FORUM"};
  AnalyticsManager::FirePage(kPages[int(tab)]);
  if (tab == Friends) AnalyticsManager::FireActivity("Friends");
}

void SocialView::ShowGuidelines() {
  Preferences::Set(kGuidelinesRead, 1);
  chatguidelinesTutorial = false;
  emit changed();
  AnalyticsManager::FireAnalyticsEvent("ViewInfo", {{"Module", "Chat"}});
  PopUpView::Open("Prefabs/Social/ChatGuidelinesView");
}

void SocialView::OnRemoveLastSubView() {
  if (basePanel->isVisible()) return;
  basePanel->setVisible(true);
  UpdateCount();  // he may have read something
  tabBarAnimationHandler->OpenTab(int(currentTab));
}

bool SocialView::StepBack() {
  if (UIManager::Instance()->GetSubViewCount()) GameManager::GetInstance()->SendChatAnalytics();
  return false;
}
