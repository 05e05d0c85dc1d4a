#include "shell/navigation/tutorial_screen_scroll.h"

#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/navigation/ui_manager.h"

void TutorialScreenScroll::OnCreated() { cover_ = UIManager::Instance()->UINatigationController->Cover(); }

void TutorialScreenScroll::OnTutorialDestroy() {
  const bool isOverMap = UIManager::Instance()->GetCurrentScreenID() == ScreenId::CardHunterOrvel;
  AnalyticsManager::FireAnalyticsEvent(QStringLiteral("CardHunterSwipeTips"));
  Close(isOverMap ? "CardHunterTutorial" : nullptr);
}

void TutorialScreenScroll::Close(const char* preferenceKey) {
  if (preferenceKey) Preferences::Set(QLatin1String(preferenceKey), QStringLiteral("true"));
  Destroy(this);
}
