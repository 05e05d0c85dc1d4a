/*
 * Sells products through a payment sheet and keeps each paid purchase in a JSON file until it is
 * confirmed. InitiatePurchase opens the sheet, Pay writes the receipt to the file, Deliver hands
 * it to the listener, and ConfirmPendingPurchase removes it. Initialize must come first, because
 * it fills the product list and sets the listener that reports go to.
 */
#include "api/purchase/platform_store.h"

#include <QLocale>
#include <QUuid>

#include "api/json.h"
#include "api/purchase/payment_sheet.h"
#include "api/record.h"
#include "api/settings.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/frames.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "gameserver/purchases.h"

namespace {

// What was paid for and not yet confirmed: product id -> receipt. The store never forgets it.
struct OpenPurchase {
  FIELD(QString, productId)
  FIELD(QString, receipt)
};
struct OpenPurchases {
  FIELD(std::vector<OpenPurchase>, purchases)
};

QString File() { return Files::Persistent() + "/platform_store.json"; }

// A missing file, or one that can't be parsed, counts as no open purchases.
std::vector<OpenPurchase> ReadOpen() {
  const auto data = Files::Read(File());
  const auto open = data ? FromJson<OpenPurchases>(*data) : std::nullopt;
  return open ? open->purchases : std::vector<OpenPurchase>();
}

bool WriteOpen(const std::vector<OpenPurchase>& purchases) {
  OpenPurchases open;
  open.purchases = purchases;
  return Files::Write(File(), ToJson(open));
}

// The signature covers the exact bytes of text, so text travels as a string inside the payload,
// which is itself a string inside the receipt. Purchase::ValidationBody unwraps these layers in
// the same order.
QString MakeReceipt(const QString& productId) {
  const QString order = "ZKL." + QUuid::createUuid().toString(QUuid::WithoutBraces);
  Json data = {{"orderId", order.toStdString()},
               {"productId", productId.toStdString()},
               {"purchaseTime", Clock::Now()},
               {"purchaseState", 0}};
  const std::string text = data.dump();
  const QByteArray signature = SignReceipt(QByteArray::fromStdString(text), Settings::AppSecret());
  const Json payload = {{"json", text}, {"signature", signature.toStdString()}};
  const Json receipt = {
      {"Store", "PlatformStore"}, {"TransactionID", order.toStdString()}, {"Payload", payload.dump()}};
  return QString::fromStdString(receipt.dump());
}

}  // namespace

void PlatformStore::Initialize(const std::vector<StoreProduct>& products, StoreListener* listener) {
  for (StoreProduct product : products) {
    // For example, a price of 4.99 becomes "$4.99", whatever the device's locale.
    product.localizedPrice = QLocale(QLocale::English, QLocale::UnitedStates).toCurrencyString(product.price);
    products_[product.id] = product;
  }
  Frames::Next(this, [this, listener] {
    listener_ = listener;
    listener_->OnInitialized();
    // Purchases left unconfirmed by an earlier run are delivered again here.
    for (const OpenPurchase& purchase : ReadOpen()) Deliver(purchase.productId);
  });
}

const StoreProduct* PlatformStore::Find(const QString& productId) const {
  const auto found = products_.find(productId);
  return found == products_.end() ? nullptr : &found->second;
}

void PlatformStore::InitiatePurchase(const QString& productId) {
  const StoreProduct* product = Find(productId);
  if (!product) return Fail(productId, EPurchaseFailure::ProductUnavailable);
  // Read from the file, so that a purchase paid for before a restart counts too.
  const std::vector<OpenPurchase> open = ReadOpen();
  const bool isOpen = std::any_of(open.begin(), open.end(), [&](const OpenPurchase& purchase) {
    return purchase.productId == productId;
  });
  if (isOpen) return Deliver(productId);  // paid already: never twice
  // Only one sheet at a time, even if the second request is for another product.
  if (isSheetOpen_) return Fail(productId, EPurchaseFailure::ExistingPurchasePending);

  auto* sheet = Templates::Create<PaymentSheet>("Prefabs/PlatformStore/PaymentSheet", Stage::Get()->Canvas());
  if (!sheet) return Fail(productId, EPurchaseFailure::PurchasingUnavailable);
  isSheetOpen_ = true;
  // Each choice must clear isSheetOpen_, or every later sheet would be refused. Anything but Pay
  // and Decline counts as a cancellation.
  sheet->Ask(*product, {this, [this, productId](PaymentSheet::Choice choice) {
                          isSheetOpen_ = false;
                          if (choice == PaymentSheet::Pay) return Pay(productId);
                          Fail(productId, choice == PaymentSheet::Decline ? EPurchaseFailure::PaymentDeclined
                                                                          : EPurchaseFailure::UserCancelled);
                        }});
}

// The receipt is written before it is delivered, so if the app stops in between, the next
// Initialize still finds it.
void PlatformStore::Pay(const QString& productId) {
  std::vector<OpenPurchase> open = ReadOpen();
  open.push_back({productId, MakeReceipt(productId)});
  if (!WriteOpen(open))
    return Fail(productId, EPurchaseFailure::Unknown);  // not taken, so nothing to deliver
  Deliver(productId);
}

// The file is read again when the frame comes, so a purchase confirmed in the meantime isn't
// delivered.
void PlatformStore::Deliver(const QString& productId) {
  Frames::Next(this, [this, productId] {
    for (const OpenPurchase& purchase : ReadOpen())
      if (purchase.productId == productId) return listener_->ProcessPurchase({productId, purchase.receipt});
  });
}

// Reported through Frames::Next, so that InitiatePurchase can return before the listener hears of
// the failure.
void PlatformStore::Fail(const QString& productId, EPurchaseFailure reason) {
  Frames::Next(this, [this, productId, reason] { listener_->OnPurchaseFailed(productId, reason); });
}

// Until this runs, InitiatePurchase delivers the old purchase of this product instead of asking
// for a new payment.
void PlatformStore::ConfirmPendingPurchase(const QString& productId) {
  std::vector<OpenPurchase> open = ReadOpen();
  std::erase_if(open, [&](const OpenPurchase& purchase) { return purchase.productId == productId; });
  WriteOpen(open);
}
