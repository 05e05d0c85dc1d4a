#pragma once
#include "api/models/daily_rewards.h"
#include "engine/node.h"

// A day of the login streak, with its rewards.
class StreakRewardCell : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int day MEMBER day NOTIFY changed)
  Q_PROPERTY(bool isReached MEMBER isReached NOTIFY changed)
  Q_PROPERTY(bool isClaimed MEMBER isClaimed NOTIFY changed)
  // whether the day has more than two rewards, which are shown as a single gift icon
  Q_PROPERTY(bool hasManyRewards MEMBER hasManyRewards NOTIFY changed)
  // maps with the keys "picture" and "count"; empty if hasManyRewards is set
  Q_PROPERTY(QVariantList rewards MEMBER rewards NOTIFY changed)
 public:
  using Node::Node;
  void SetData(const StreakDailyRewardModel& model);
  int Day() const { return day; }
  void ShowClaimed();  // marks the day as claimed and plays an animation

 signals:
  void tapped();  // emitted only if the day's reward can be claimed
  void claimShown();

 private:
  int day = 0;
  bool isReached = false, isClaimed = false, hasManyRewards = false;
  QVariantList rewards;
};
