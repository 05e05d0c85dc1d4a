#include "contests/contest_reward_item.h"

void ContestRewardItem::SetData(const std::vector<ContestReward>& rewards, int firstRank, int lastRank,
                                int row) {
  index = row;
  rankText =
      firstRank == lastRank ? QString::number(lastRank) : QString("%1-%2").arg(firstRank).arg(lastRank);
  reward1->SetActive(!rewards.empty());
  reward2->SetActive(rewards.size() > 1);
  if (!rewards.empty()) reward1->SetRewardData(rewards.front());
  if (rewards.size() > 1) reward2->SetRewardData(rewards.back());
  emit changed();
}
