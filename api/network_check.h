#pragma once
#include "engine/callback.h"

// Asks whether the game server can be reached, before a step that must not start without it.
class NetworkCheck {
 public:
  // Any answer will do, a refusal too.
  static void CheckConnectivity(Callback<bool> callback);
};
