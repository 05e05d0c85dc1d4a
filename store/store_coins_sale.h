#pragma once
#include "api/models/store.h"
#include "engine/callback.h"

// The sale of a bundle of coins, from the answer to "BUY COINS" until they are in the purse. It doesn't need
// the row that they were bought on.
struct StoreCoinsSale {
  CoinsBundle bundle;
  QString drivenFrom;  // what led the player to the coins
  int coins = 0;       // that he had before, for the analytics

  void Start(Callback<> bought) const;
  void Report(const QString& status) const;  // "Cancel", "FAIL" or "Success"

 private:
  void Grant(const QString& reply) const;
  void GrantReferralBonus(int coins) const;
};
