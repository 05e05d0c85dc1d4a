#pragma once
#include <algorithm>
#include <vector>

#include "api/models/reward.h"

// The rewards that the user has won in a mini-game, with one total for each type.
class RewardTotals {
 public:
  void Add(const BaseReward& reward) {
    const auto total = std::ranges::find(totals_, reward.RewardType(), &BaseReward::RewardType);
    if (total == totals_.end())
      totals_.push_back(reward);
    else
      total->cnt += reward.cnt;
  }
  int Of(CommonRewardType type) const {
    const auto total = std::ranges::find(totals_, type, &BaseReward::RewardType);
    return total == totals_.end() ? 0 : total->cnt;
  }
  // in the order in which the user first won each type
  const std::vector<BaseReward>& List() const { return totals_; }
  bool IsEmpty() const { return totals_.empty(); }

 private:
  std::vector<BaseReward> totals_;
};
