#include "social/social_view.h"

#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

SocialView* SocialView::Get() { return qobject_cast<SocialView*>(UIManager::Instance()->CurrentView()); }

void SocialView::OnOpened(const QVariantMap& data) {
  GameManager::GetInstance()->InitChat(Chat::Forums());
  tabBarAnimationHandler->OpenTab(data.value("loadTab").toInt());
}
