#pragma once
#include "home/streak_reward_cell.h"

using StreakRewards = std::vector<StreakDailyRewardModel>;

// A row with the days of the login streak. Shows as many days as there are cells.
class StreakDays : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(StreakRewardCell, cells)
 public:
  using Node::Node;
  void Show(const StreakRewards& days);
  void ShowClaimed(int day);
};
