#include "home/streak_row.h"

#include "shell/data_handler.h"
#include "shell/game_manager.h"

void StreakRow::SetStreakRewardsData() {
  const auto fill = [this](const std::vector<StreakDailyRewardModel>& days) {
    for (int i = 0; i < int(days.size()) && i < dailyStreaksList.size(); ++i)
      dailyStreaksList[i]->SetData(days[i]);
  };
  GameManager::GetInstance()->dataHandler->OnStreakRewardAPI({this, fill});
}
