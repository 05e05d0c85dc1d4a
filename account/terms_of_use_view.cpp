#include "account/terms_of_use_view.h"

#include "shell/navigation/ui_manager.h"

void TermsOfUseView::OnPrivacyAction() {
  UIManager::Instance()->CreateSubScreen("Prefabs/Settings/PrivacyPolicyView");
}
