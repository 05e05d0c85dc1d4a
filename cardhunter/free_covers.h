#pragma once
#include "shell/claim_tile.h"

// The button to claim free covers, which are available every few hours.
class FreeCovers : public ClaimTile {
  Q_OBJECT
  QML_NAMED_ELEMENT(FreeCoversBase)
 public:
  using ClaimTile::ClaimTile;
  void GetRemainingTimeForReward();
  Q_INVOKABLE bool OnCollectReward();  // returns false if the next covers aren't ready yet

 protected:
  void Refresh() override { GetRemainingTimeForReward(); }
};
