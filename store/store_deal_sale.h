#pragma once
#include "api/models/reward.h"
#include "engine/callback.h"

// The sale of a deal, from the answer to "BUY" to the thanks, wherever it was shown.
struct DealSale {
  QString id;
  QString productId;  // at the platform's store
  std::vector<DealsReward> rules;
  int vipHours = 0;
  QString source;  // who sells, for the analytics

  // Told how often it could be had before, once it is sold; otherwise never.
  void Start(Callback<int> sold) const;
};
