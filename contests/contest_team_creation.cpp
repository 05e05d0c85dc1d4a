#include "contests/contest_team_creation.h"

#include "shell/navigation/ui_manager.h"

void ContestTeamCreation::Open(const ContestData&, const TeamBody*) {
  UIManager::Instance()->CreateSubScreen<ContestTeamCreation>("Prefabs/Contest/ContestTeamCreationPanel", 2);
}
