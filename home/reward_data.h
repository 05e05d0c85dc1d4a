#pragma once
#include "shell/claim_tile.h"
#include "shell/daily_reward.h"

// The tile for the daily free coins.
class RewardData : public ClaimTile {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int coins MEMBER coins NOTIFY changed)
  // VIP bonus, such as "2x"; empty if there is no bonus
  Q_PROPERTY(QString multiplier MEMBER multiplier NOTIFY changed)
 public:
  using ClaimTile::ClaimTile;
  Q_INVOKABLE void RewardsTapAction();

 protected:
  void OnCreated() override;
  void Refresh() override;

 private:
  void SetView(const DailyRewardsStatus& status);
  int coins = 0;
  QString multiplier;
};
