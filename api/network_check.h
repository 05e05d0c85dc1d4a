#pragma once
#include "engine/callback.h"

// Checks whether the game server can be reached, before an action that must not start offline.
class NetworkCheck {
 public:
  // Any reply counts as success, even an error.
  static void CheckConnectivity(Callback<bool> callback);
};
