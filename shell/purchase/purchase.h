#pragma once
#include <map>
#include <optional>

#include "engine/callback.h"
#include "engine/frames.h"
#include "shell/purchase/open_orders.h"
#include "shell/purchase/platform_store.h"

// An item sold for real money. `productIdentifier` is its ID in the app store, and `id` its ID on the game
// server.
struct InAppPurchaseModel {
  QString productIdentifier, id, productType, name;
  double price = 0;
};

// Handles real-money purchases. The app store takes the payment, the game server checks the receipt and
// delivers the item, and only then is the purchase confirmed to the app store. If anything goes wrong in
// between, the order saved on this device makes sure that the buyer still gets the item once they are signed
// in and the server responds. The server accepts each receipt only once.
class Purchase : public QObject, private StoreListener {
 public:
  // Receives a success flag, a result, and an error. On success, the result is the server's full reply or,
  // for a seat in a contest, "Success". On failure, it is a code such as "UserCancelled", and the error is
  // the same code or a more specific reason.
  using Ended = Callback<bool, const QString&, const QString&>;

  explicit Purchase(QObject* parent);
  ~Purchase() override;
  static Purchase* Instance();

  // Loads the product catalog, unless it is already loaded and contains `product`. The callback receives true
  // if purchases are possible; otherwise, the caller can try again later.
  void InitializeIAP(Callback<bool> callback, const QString& product = {});
  bool IsInitialized() const { return store_.IsInitialized(); }
  // Returns the product with its formatted price, or nullptr if the store doesn't sell it.
  const StoreProduct* GetLocalizedProductData(const QString& productId) const {
    return store_.Find(productId);
  }

  // Reserves the item on the server (unless `itemType` is empty), asks the user to pay, has the item
  // delivered, releases the reservation, and reloads the user's record. If the reservation times out, the
  // result is "NotReserved" and the error is "TimedOut". Fails if another purchase is still running.
  void Buy(const QString& itemType, const QString& itemId, const QString& productId, Ended callback);

 private:
  struct ActivePurchase {
    Order order;
    QString itemType;
    Ended ended;
  };
  struct Paid {
    StorePurchase purchase;
    bool isValidating = false;  // the server is checking the receipt
    QString failedInSession;    // token of the session in which the last attempt failed
    Frames::Id retry = 0;       // timer for the next attempt; not started after a client error
    double retryDelay = 0;      // in seconds
  };

  void Initialize(const std::vector<InAppPurchaseModel>& catalog);
  void EndInitialize(bool success);
  void OnInitialized() override { EndInitialize(true); }
  void OnInitializeFailed() override;
  void ProcessPurchase(const StorePurchase& purchase) override;
  void OnPurchaseFailed(const StorePurchase& purchase, EPurchaseFailure reason) override;

  bool IsInProgress(const QString& order) const { return active_ && active_->order.id == order; }
  void Reserve();
  void PurchaseProduct();
  void FailWithAlert(const QString& result, const QString& error, const QString& message);
  void End(QString order, bool success, const QString& result, const QString& error);

  void RequestPaidItems(const QString& retriedOrder = {});
  Order OrderOf(const StorePurchase& purchase) const;
  void CheckAndValidate(const QString& order);
  void ValidatePurchase(const QString& order);
  void Close(const QString& order);
  void GiveUp(const Order& order);
  void AnnounceLateItem(const Order& order, const QString& reply) const;
  void UpdateBuyer(const Order& order, double retryDelay);
  void OnValidated(Order order, const QString& session, int status, const QString& reply, bool timedOut);
  void OnDelivered(const Order& order, const QString& reply);

  PlatformStore store_;
  std::vector<InAppPurchaseModel> inApps_;
  std::vector<Callback<bool>> catalogCallbacks_;  // called when the catalog has loaded or failed to load
  std::optional<ActivePurchase> active_;          // the purchase that a screen is waiting for
  std::map<QString, Paid> paid_;  // paid purchases not yet confirmed to the app store, by order ID
};
