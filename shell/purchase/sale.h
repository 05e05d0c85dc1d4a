#pragma once
#include <QStringList>
#include <functional>

#include "engine/callback.h"

class Picture;

// Functions for every screen that sells something. A purchase blocks the screen until it has ended, and
// continues even if the screen is destroyed. So make the app the owner of the callback that delivers the
// item: {GameManager::GetInstance(), …}. If a purchase fails, these functions tell the user why.

// Sells an item for real money. After a success, `ended` receives the server's full reply, otherwise the
// reason for the failure. "NotReserved" means that the item wasn't available and the user hasn't paid;
// "TimedOut" means that they have paid and will get the item later. Nothing is reserved if `itemType` is
// empty.
void SellForMoney(const QString& itemType, const QString& itemId, const QString& productId,
                  Callback<bool, const QString&> ended);

// How the purchase dialog shows the item.
struct Wares {
  QString art;                 // URL of the picture
  Picture* onShelf = nullptr;  // the picture on the screen below; the animation starts there
  int count = 1;
  bool isForCoins = false;
};
// Asks the user to confirm a purchase. `buttons` are the captions for no and yes, in this order.
void AskToBuy(const QString& title, const QString& text, const Wares& wares, const QStringList& buttons,
              Callback<bool> answer);
// Returns the usual text of the purchase dialog, with name, quantity and cost. Escapes the name.
QString DescribeSale(const QString& name, const QString& quantity, const QString& cost,
                     const QString& colour = "#FFDB2BFF");

// Returns the price as formatted by the app store, or in dollars if it doesn't sell the product.
QString PriceInMoney(const QString& productId, double price);

// A purchase with coins, the currency of the game.
struct CoinSale {
  int price;                                 // total price
  QString source;                            // the seller, for analytics
  std::function<void(Callback<bool>)> send;  // sends the request; it must use Call::Insists()
};
// `ended` only receives whether the purchase succeeded. The items are in the reply to `send`.
void SellForCoins(const CoinSale& sale, Callback<bool> ended);
