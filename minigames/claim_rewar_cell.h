#pragma once
#include "api/models/reward.h"
#include "engine/picture.h"

// A row that shows one reward from a mini-game.
class ClaimRewarCell : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, rewardIcon)
  Q_PROPERTY(QString rewardText MEMBER rewardText NOTIFY changed)

 public:
  void Load(const BaseReward& reward);
  // Returns the reward as text, such as "120 COINS" or "1 DAY 1 HOUR OF VIP".
  static QString TextOf(const BaseReward& reward);

 private:
  QString rewardText;
};
