#pragma once
#include <algorithm>
#include <vector>

#include "api/models/reward.h"

// Sorts rewards into the order that all mini-games use.
template <class Reward>
void SortRewards(std::vector<Reward>& rewards) {
  using enum CommonRewardType;
  static constexpr CommonRewardType order[] = {Coins, VIP, Pack, Sleeves, HardCovers, FreeSpin, Fumble};
  std::ranges::stable_sort(
      rewards, {}, [](const Reward& reward) { return std::ranges::find(order, reward.RewardType()); });
}
