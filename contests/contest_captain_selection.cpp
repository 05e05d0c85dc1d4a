#include "contests/contest_captain_selection.h"

#include "shell/navigation/ui_manager.h"

void ContestCaptainSelection::Open(const CreateTeamBody&, const ContestData&) {
  UIManager::Instance()->CreateSubScreen<ContestCaptainSelection>(
      "Prefabs/Contest/ContestCaptainSelectionPanel", 2);
}
