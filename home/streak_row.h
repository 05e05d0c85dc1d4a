#pragma once
#include "home/streak_reward_cell.h"

// The days on which the user came, one after the other. A day that waits to be claimed is offered at once.
class StreakRow : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(StreakRewardCell, dailyStreaksList)
 public:
  using Node::Node;
  void SetStreakRewardsData();
};
