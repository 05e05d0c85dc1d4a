#pragma once
#include "shell/shelf/shelf.h"

struct Progress;

// The sale of packs or boxes, from the answer to "BUY PACK" to the opening. It doesn't need the cell that
// they were bought on.
struct StoreSale : ShelfOrder {
  void Start(Callback<bool> ended) const;    // tells whether they were sold, for each try
  void Report(const QString& status) const;  // "Cancel", "Fail" or "Success"

 private:
  void BuyWithMoney(const Callback<bool>& ended) const;
  void BuyWithCoins(const Callback<bool>& ended) const;
  void Send(const Callback<bool>& answered) const;
  void Request(const Progress& progress, const Callback<bool>& answered) const;
  QString Source() const { return offer.isVIP ? "Store_VIP" : offer.isBox ? "Store_Box" : "Store_Packs"; }
};
