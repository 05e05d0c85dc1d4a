#pragma once
#include "shell/claim_tile.h"

// Free covers, which the user can claim every few hours.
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
