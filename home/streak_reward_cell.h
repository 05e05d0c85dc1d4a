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
  Q_PROPERTY(bool isChest MEMBER isChest NOTIFY changed)          // too much to show
  Q_PROPERTY(QVariantList rewards MEMBER rewards NOTIFY changed)  // otherwise: each a picture and a count
 public:
  using Node::Node;
  void SetData(const StreakDailyRewardModel& model);
  int Day() const { return day; }
  void LightUp();  // it has just been claimed

 signals:
  void changed();
  void tapped();  // while it waits to be claimed
  void lit();

 private:
  int day = 0;
  bool isReached = false, isClaimed = false, isChest = false;
  QVariantList rewards;
};
