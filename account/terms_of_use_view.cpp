#include "account/terms_of_use_view.h"

#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"

void TermsOfUseView::OnPrivacyAction() {
  PlaySoundManager::PlaySound(ESoundEffect::button_tap);
  UIManager::Instance()->CreateSubScreen("Prefabs/Settings/PrivacyPolicyPanel");
}
