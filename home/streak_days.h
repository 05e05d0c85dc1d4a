#pragma once
#include "home/streak_reward_cell.h"

using StreakRewards = std::vector<StreakDailyRewardModel>;

// The days of the streak side by side, as many as there are cells.
class StreakDays : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(StreakRewardCell, cells)
 public:
  using Node::Node;
  void Show(const StreakRewards& days);
  void LightUp(int day);
};
