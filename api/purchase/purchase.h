#pragma once
#include <deque>
#include <optional>

#include "api/purchase/platform_store.h"
#include "api/record.h"

// What can be bought with money: the platform store's product and the server's item behind it.
struct InAppPurchaseModel {
  FIELD(QString, productIdentifier)
  FIELD(QString, id)
  FIELD(QString, productType)
  FIELD(QString, name)
  FIELD(double, price)
};

// Purchases with real money: the platform store takes the payment, the server checks the store's receipt and
// hands out the goods, and only then the store may close the purchase. Whatever falls silent on the way, the
// store delivers the purchase again, at the next start at the latest, and the server counts each receipt
// once.
class Purchase : public QObject, private StoreListener {
 public:
  // Success, then the server's whole reply (or a word for the failure), then the error.
  using Ended = Callback<bool, const QString&, const QString&>;

  explicit Purchase(QObject* parent);
  ~Purchase() override;
  static Purchase* Instance();

  void Initialize(const std::vector<InAppPurchaseModel>& catalogue, Callback<bool> callback);
  bool IsInitialized() const { return store_.IsInitialized(); }
  // With the price as the store writes it; none when it doesn't sell that.
  const StoreProduct* GetLocalizedProductData(const QString& productId) const {
    return store_.Find(productId);
  }

  void PurchaseProduct(const QString& productId, const QString& itemId, Ended callback);

  // What a selling screen does: holds the item on the server, sells it, and lets go of what it held. A
  // time-out of the first step ends it with the error "TimedOut".
  void Sell(const QString& itemType, const QString& itemId, const QString& productId, Ended callback);

  // A purchase of an earlier run, or one whose screen is gone, was delivered after all.
  Event<> OnLateDelivery;

 private:
  void OnInitialized() override;
  void OnInitializeFailed() override;
  void ProcessPurchase(const StorePurchase& purchase) override;
  void OnPurchaseFailed(const QString& productId, EPurchaseFailure reason) override;

  InAppPurchaseModel ModelFor(const QString& productId) const;
  void ValidateNext();
  void Validate();
  QByteArray ValidationBody() const;
  void OnValidated(int status, const QString& reply, bool timedOut);
  void End(bool success, const QString& result, const QString& error);
  void Refuse(const QString& result, const QString& error, const QString& message);

  PlatformStore store_;
  std::vector<InAppPurchaseModel> inApps_;
  Callback<bool> initializeCallback_;

  std::optional<InAppPurchaseModel> wanted_;  // what the user is paying for
  Ended purchaseCallback_;
  std::deque<StorePurchase> delivered_;  // paid for and not yet validated; the first one is being validated
  InAppPurchaseModel validated_;
  bool isValidating_ = false;
};
