#pragma once
#include <QObject>
#include <QStringList>
#include <map>
#include <vector>

#include "api/record.h"

enum class EPurchaseFailure {
  PurchasingUnavailable,
  ExistingPurchasePending,
  ProductUnavailable,
  SignatureInvalid,
  UserCanceled,
  PaymentDeclined,
  DuplicateTransaction,
  Unknown,
};

struct StoreProduct {
  QString id, name;
  double price = 0;
  QString localizedPrice;  // for example "$0.99"
};

struct StorePurchase {
  FIELD(QString, order)  // ID assigned by the app
  FIELD(QString, productId)
  FIELD(QString, receipt)  // empty until the user has paid
};

// Receives events from the app store. Until a purchase is confirmed, ProcessPurchase() is called again each
// time the app starts.
class StoreListener {
 public:
  virtual ~StoreListener() = default;
  virtual void OnInitialized() = 0;
  virtual void OnInitializeFailed() = 0;
  virtual void ProcessPurchase(const StorePurchase& purchase) = 0;
  // If the reason is DuplicateTransaction, the order has already been paid for, and `purchase` contains the
  // receipt.
  virtual void OnPurchaseFailed(const StorePurchase& purchase, EPurchaseFailure reason) = 0;
};

// Simulates a phone's app store with a dialog in which the user can pay, cancel, or simulate a declined
// payment. Like a real store, it never reports a result before the next frame.
class PlatformStore : public QObject {
 public:
  explicit PlatformStore(QObject* parent) : QObject(parent) {}

  // Adds products to the store's catalog. Fails if the catalog is empty afterward.
  void Initialize(const std::vector<StoreProduct>& products, StoreListener* listener);
  bool IsInitialized() const { return listener_; }
  const StoreProduct* Find(const QString& productId) const;

  // Asks the user to pay. The receipt will contain the buyer's ID, so that nobody else can use it.
  void InitiatePurchase(const QString& productId, const QString& order, const QString& buyer);
  // Call this once the item has been delivered. The store then forgets the purchase.
  void ConfirmPendingPurchase(const QString& order);

 private:
  void Pay(StorePurchase purchase, const QString& buyer);
  void Fail(const StorePurchase& purchase, EPurchaseFailure reason);

  std::map<QString, StoreProduct> products_;
  StoreListener* listener_ = nullptr;
  bool isSheetOpen_ = false;
};
