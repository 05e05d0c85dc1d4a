#pragma once
#include "engine/callback.h"

// Checks whether the game server can be reached. Call this before an action that must not start offline, such
// as a purchase.
class NetworkCheck {
 public:
  // Passes true to the callback if the server replies at all, even with an error.
  static void CheckConnectivity(Callback<bool> callback);
};
