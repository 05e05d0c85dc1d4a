#pragma once
#include "home/streak_reward_cell.h"

using StreakRewards = std::vector<StreakDailyRewardModel>;

// A row with a cell for each day of the login streak. Days beyond the last cell aren't shown.
class StreakDays : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(StreakRewardCell, cells)
 public:
  using Node::Node;
  void Show(const StreakRewards& days);
  void ShowClaimed(int day);
};
