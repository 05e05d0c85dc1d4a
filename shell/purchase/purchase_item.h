#pragma once
#include <QStringList>
#include <functional>

#include "engine/callback.h"

class Picture;

// Functions for screens that sell something. They block the screen until the purchase has ended, and if it
// fails, tell the user why. A purchase continues even if the screen is destroyed, so the callback that
// delivers the item must be owned by an object that outlives the screen: {GameManager::GetInstance(), …}.

// Starts a real-money purchase, and first reserves the item unless `itemType` is empty. On success, `ended`
// receives the server's full reply or, for a seat in a contest, "Success". On failure, it receives the
// reason, such as "NotReserved" if the item wasn't available and the user hasn't paid, or "TimedOut" if they
// have paid and will get the item later.
void PurchaseWithMoney(const QString& itemType, const QString& itemId, const QString& productId,
                       Callback<bool, const QString&> ended);

// How the purchase dialog shows the item.
struct PurchaseItem {
  QString art;  // URL of the picture
  // The item's picture on the screen, where the purchase animation starts. Its opacity must be 1.
  Picture* sourcePicture = nullptr;
  int count = 1;
  bool isForCoins = false;
};
// Asks the user to confirm a purchase. `buttons` are the captions for no and yes, in that order.
void ConfirmPurchase(const QString& title, const QString& text, const PurchaseItem& item,
                     const QStringList& buttons, Callback<bool> answer);
// Returns the standard text for the purchase dialog: name, quantity and cost. Escapes markup in the name.
QString DescribePurchase(const QString& name, const QString& quantity, const QString& cost,
                         const QString& color = "#FFDB2BFF");

// Returns the price as formatted by the app store, or in dollars if it doesn't sell the product.
QString FormatMoneyPrice(const QString& productId, double price);

// A purchase with coins, the in-game currency.
struct CoinPurchase {
  int price;       // total price
  QString source;  // the feature that charges the coins, for analytics
  // sends the request; must use Call::OffersRetry(), so that the user can retry after a timeout without
  // paying twice
  std::function<void(Callback<bool>)> send;
};
// Makes a purchase with coins. `ended` is only told whether the purchase succeeded; to get the purchased
// items, handle the server's reply in `send`.
void PurchaseWithCoins(const CoinPurchase& purchase, Callback<bool> ended);
