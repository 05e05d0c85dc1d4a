#pragma once
#include "api/models/daily_rewards.h"
#include "engine/node.h"

// One day of the streak: reached or not, and what it brings.
class StreakRewardCell : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int day MEMBER day NOTIFY changed)
  Q_PROPERTY(bool isReached MEMBER isReached NOTIFY changed)
  Q_PROPERTY(bool isClaimed MEMBER isClaimed NOTIFY changed)
 public:
  using Node::Node;
  void SetData(const StreakDailyRewardModel& model);

 signals:
  void changed();

 private:
  int day = 0;
  bool isReached = false, isClaimed = false;
};
