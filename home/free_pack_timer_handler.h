#pragma once
#include "shell/claim_tile.h"

// The free pack, some hours after the last one.
class FreePackTimerHandler : public ClaimTile {
  Q_OBJECT
  QML_ELEMENT
 public:
  using ClaimTile::ClaimTile;
  Q_INVOKABLE void OnFreePackClaimed();

 protected:
  void Refresh() override;
};
