#pragma once
#include "shell/claim_tile.h"

// A few covers for nothing, some hours after the last ones.
class FreeCovers : public ClaimTile {
  Q_OBJECT
  QML_NAMED_ELEMENT(FreeCoversBase)
 public:
  using ClaimTile::ClaimTile;
  void GetRemainingTimeForReward();
  Q_INVOKABLE void OnCollectReward();

 protected:
  void Refresh() override { GetRemainingTimeForReward(); }
};
