#include "contests/multi_contest_manager.h"

#include "shell/navigation/ui_manager.h"

MultiContestManager* MultiContestManager::Get() {
  return qobject_cast<MultiContestManager*>(UIManager::Instance()->CurrentView());
}

void MultiContestManager::ReturnTo(Tab, const QString&) { UIManager::Instance()->DismissAllSubviews(); }
