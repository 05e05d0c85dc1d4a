#pragma once
#include "shell/claim_tile.h"

// The tile for the free pack, which the user can claim every few hours.
class FreePackTimerHandler : public ClaimTile {
  Q_OBJECT
  QML_ELEMENT
 public:
  using ClaimTile::ClaimTile;
  Q_INVOKABLE void OnFreePackClaimed();

 protected:
  void Refresh() override;
};
