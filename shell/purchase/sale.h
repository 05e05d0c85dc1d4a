#pragma once
#include <QStringList>
#include <functional>

#include "engine/callback.h"

class Picture;

// What every screen sells with. A sale covers the screen until it has ended, and ends whatever becomes of
// that screen: let what the buyer gets belong to the app ({GameManager::GetInstance(), …}), and only what his
// screen shows of it to the screen. After a failure all has been said that there is to say.

// For money. Brings the server's whole reply, or a word for why it failed: "UserCancelled", "NotReserved"
// if the server didn't hold the item, so that no payment was tried, or "TimedOut" for what is paid and comes
// later. Without an item type nothing is held in reserve meanwhile.
void SellForMoney(const QString& itemType, const QString& itemId, const QString& productId,
                  Callback<bool, const QString&> ended);

// What is sold, as it lies on the counter.
struct Wares {
  QString art;                 // the address of its picture
  Picture* onShelf = nullptr;  // from where it leaps
  int count = 1;
  bool isForCoins = false;
};
// The question before a sale. Its buttons: no, yes.
void AskToBuy(const QString& title, const QString& text, const Wares& wares, const QStringList& buttons,
              Callback<bool> answer);
// The lines of most such questions. The name may come from outside.
QString DescribeSale(const QString& name, const QString& quantity, const QString& cost,
                     const QString& colour = "#FFDB2BFF");

// The price as the store of this country writes it, or in dollars when it doesn't sell that.
QString PriceInMoney(const QString& productId, double price);

// For the league's coins.
struct CoinSale {
  int price;                                 // of all that is bought
  QString source;                            // who sells, for the analytics
  std::function<void(Callback<bool>)> send;  // the request, which insists
};
// The goods are in the answer to the request; this only says whether they were sold.
void SellForCoins(const CoinSale& sale, Callback<bool> ended);
