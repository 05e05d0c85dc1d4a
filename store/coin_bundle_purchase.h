#pragma once
#include "api/models/store.h"
#include "engine/callback.h"

// The purchase of a coin bundle, from the confirmation until the coins are in the user's balance. It
// continues even if the list where it started is closed.
struct CoinBundlePurchase {
  CoinsBundle bundle;
  QString drivenFrom;  // where the user came from, for analytics
  int coins = 0;       // balance before the purchase, for analytics

  void Start(Callback<> bought) const;
  void Report(const QString& status) const;  // `status` is "Cancel", "FAIL" or "Success"

 private:
  void Grant(const QString& reply) const;
  void GrantReferralBonus(int bonus) const;
};
