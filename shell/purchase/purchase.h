#pragma once
#include <map>
#include <optional>

#include "engine/callback.h"
#include "shell/purchase/open_orders.h"
#include "shell/purchase/platform_store.h"

// What can be bought with money: the platform store's product and the server's item behind it.
struct InAppPurchaseModel {
  QString productIdentifier, id, productType, name;
  double price = 0;
};

// Purchases with real money: the platform store takes the payment, the server checks the store's receipt and
// hands out the goods, and only then the store may close the purchase. All of it goes by the order that
// this device keeps. Whatever falls silent on the way, and whoever plays here meanwhile: the one who paid
// gets the goods once he is signed in and the server answers, and the server counts each receipt once.
class Purchase : public QObject, private StoreListener {
 public:
  // Success, then the server's whole reply ("Success" for a contest's seat, a word for a failure), then the
  // error.
  using Ended = Callback<bool, const QString&, const QString&>;

  explicit Purchase(QObject* parent);
  ~Purchase() override;
  static Purchase* Instance();

  // Reports whether there can be any. Without a catalogue there are none until the next try. It is fetched
  // again for a product that it lacks.
  void InitializeIAP(Callback<bool> callback, const QString& product = {});
  bool IsInitialized() const { return store_.IsInitialized(); }
  // With the price as the store writes it; none when it doesn't sell that.
  const StoreProduct* GetLocalizedProductData(const QString& productId) const {
    return store_.Find(productId);
  }

  // What a selling screen does: holds the item on the server, sells it, and lets go of what it held. A
  // time-out of the first step ends it with the error "TimedOut". Without an item type nothing is held. One
  // sale at a time. What was bought is in the user's record soon after: he is read again.
  void Sell(const QString& itemType, const QString& itemId, const QString& productId, Ended callback);

 private:
  struct Sale {
    Order order;
    QString itemType;
    Ended ended;
  };
  struct Paid {
    StorePurchase purchase;
    bool isAsked = false;  // the server is looking at it
    QString refusedTo;     // the session that has had its answer
  };

  void Initialize(const std::vector<InAppPurchaseModel>& catalogue);
  void EndInitialize(bool success);
  void OnInitialized() override { EndInitialize(true); }
  void OnInitializeFailed() override;
  void ProcessPurchase(const StorePurchase& purchase) override;
  void OnPurchaseFailed(const StorePurchase& purchase, EPurchaseFailure reason) override;

  bool IsSelling(const QString& order) const { return sale_ && sale_->order.id == order; }
  void Reserve();
  void PurchaseProduct();
  void Refuse(const QString& result, const QString& error, const QString& message);
  void End(QString order, bool success, const QString& result, const QString& error);

  void Settle();
  Order OrderOf(const StorePurchase& purchase) const;
  void CheckAndValidate(const QString& order);
  void ValidatePurchase(const QString& order);
  void Close(const QString& order);
  void GiveUp(const Order& order);
  void TellOfLate(const Order& order, const QString& reply) const;
  void OnValidated(Order order, const QString& session, int status, const QString& reply, bool timedOut);

  PlatformStore store_;
  std::vector<InAppPurchaseModel> inApps_;
  std::vector<Callback<bool>> waiting_;  // for the catalogue
  std::optional<Sale> sale_;             // whose screen waits for its end
  std::map<QString, Paid> paid_;         // by order: what the store holds open
};
