#pragma once
#include "api/models/reward.h"
#include "engine/callback.h"

// The purchase of a deal, from the confirmation to the thank-you message. It continues even if the user
// leaves the screen where it started.
struct DealPurchase {
  QString id;
  QString productId;  // product ID in the platform's app store
  std::vector<DealsReward> rules;
  int vipHours = 0;
  QString source;  // where the deal was offered, for analytics

  // If the purchase succeeds, calls `sold` with the number of deals that were in stock before it.
  void Start(Callback<int> sold) const;
};
