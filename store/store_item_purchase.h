#pragma once
#include "store/offer_list.h"

struct Progress;

// The purchase of packs or boxes, from the confirmation to the opening animation. It continues even if the
// list where it started is closed.
struct StoreItemPurchase : OfferPurchase {
  void Start(Callback<bool> ended) const;    // `ended` receives whether the purchase succeeded
  void Report(const QString& status) const;  // `status` is "Cancel", "Fail" or "Success"

 private:
  void BuyWithMoney(const Callback<bool>& ended) const;
  void BuyWithCoins(const Callback<bool>& ended) const;
  void Send(const Callback<bool>& answered) const;
  void Request(const Progress& progress, const Callback<bool>& answered) const;
  QString Source() const { return offer.isVIP ? "Store_VIP" : offer.isBox ? "Store_Box" : "Store_Packs"; }
};
