#include "home/add_rewards_to_score.h"

#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/vip_manager.h"

void AddRewardsToScore(const std::vector<QuestReward>& rewards, const QString& source) {
  GameManager* game = GameManager::GetInstance();
  for (const QuestReward& reward : rewards) {
    switch (const CommonRewardType kind = reward.RewardType()) {
      case CommonRewardType::XP:
      case CommonRewardType::Coins:
      case CommonRewardType::HardCovers:
      case CommonRewardType::Sleeves:
        game->dataHandler->AddLocalUserScore(kind, reward.count, source);
        break;
      case CommonRewardType::VIP:
        game->vipManager->CheckUserVIP();
        game->vipManager->Celebrate(reward.count * 3600);
        break;
      default:
        break;
    }
  }
}
