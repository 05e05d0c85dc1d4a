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
  UserCancelled,
  PaymentDeclined,
  DuplicateTransaction,
  Unknown,
};

struct StoreProduct {
  QString id, name;
  double price = 0;
  QString localizedPrice;  // as the user's country writes it
};

struct StorePurchase {
  FIELD(QString, order)  // the app's own name for it
  FIELD(QString, productId)
  FIELD(QString, receipt)  // once it is paid
};

// Whom the store tells. It is told of a purchase until that is confirmed, in later runs too.
class StoreListener {
 public:
  virtual ~StoreListener() = default;
  virtual void OnInitialized() = 0;
  virtual void OnInitializeFailed() = 0;
  virtual void ProcessPurchase(const StorePurchase& purchase) = 0;
  // A duplicate has been paid before, and brings its receipt.
  virtual void OnPurchaseFailed(const StorePurchase& purchase, EPurchaseFailure reason) = 0;
};

// The shop that a phone's maker runs, played by a sheet on which one can pay, cancel or have the card
// declined. Its answers come a frame later at the earliest, as those of a real one.
class PlatformStore : public QObject {
 public:
  explicit PlatformStore(QObject* parent) : QObject(parent) {}

  // Fails without products. Later ones may be added.
  void Initialize(const std::vector<StoreProduct>& products, StoreListener* listener);
  bool IsInitialized() const { return listener_; }
  const StoreProduct* Find(const QString& productId) const;

  // The receipt will name the buyer, so that it serves nobody else.
  void InitiatePurchase(const QString& productId, const QString& order, const QString& buyer);
  // The goods have been delivered: the store may forget the purchase.
  void ConfirmPendingPurchase(const QString& order);

 private:
  void Pay(StorePurchase purchase, const QString& buyer);
  void Fail(const StorePurchase& purchase, EPurchaseFailure reason);

  std::map<QString, StoreProduct> products_;
  StoreListener* listener_ = nullptr;
  bool isSheetOpen_ = false;
};
