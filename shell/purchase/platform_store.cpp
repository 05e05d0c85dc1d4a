#include "shell/purchase/platform_store.h"

#include <QLocale>
#include <QUuid>

#include "api/json.h"
#include "api/receipt.h"
#include "api/record.h"
#include "api/settings.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/frames.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "shell/purchase/payment_sheet.h"

namespace {

// Purchases that are paid for but not confirmed yet. Saved to a file, because a real app store also remembers
// them when the app is restarted.
struct OpenPurchases {
  FIELD(std::vector<StorePurchase>, purchases)
};

QString File() { return Files::Persistent() + "/platform_store.json"; }

std::vector<StorePurchase> ReadOpen() {
  const auto data = Files::Read(File());
  const auto open = data ? FromJson<OpenPurchases>(*data) : std::nullopt;
  return open ? open->purchases : std::vector<StorePurchase>();
}

bool WriteOpen(const std::vector<StorePurchase>& purchases) {
  return Files::Write(File(), ToJson(OpenPurchases{purchases}));
}

QString MakeReceipt(const QString& productId, const QString& buyer) {
  const QString order = "ZKL." + QUuid::createUuid().toString(QUuid::WithoutBraces);
  Json data = {{"orderId", order.toStdString()},
               {"productId", productId.toStdString()},
               {"accountId", buyer.toStdString()},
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
    product.localizedPrice = QLocale(QLocale::English, QLocale::UnitedStates).toCurrencyString(product.price);
    products_[product.id] = product;
  }
  Frames::Next(this, [this, listener] {
    if (products_.empty()) return listener->OnInitializeFailed();
    const bool isNew = !std::exchange(listener_, listener);
    listener_->OnInitialized();
    if (!isNew) return;
    for (const StorePurchase& purchase : ReadOpen()) listener_->ProcessPurchase(purchase);
  });
}

const StoreProduct* PlatformStore::Find(const QString& productId) const {
  const auto found = products_.find(productId);
  return found == products_.end() ? nullptr : &found->second;
}

void PlatformStore::InitiatePurchase(const QString& productId, const QString& order, const QString& buyer) {
  const StorePurchase wanted{order, productId};
  const StoreProduct* product = Find(productId);
  if (!product) return Fail(wanted, EPurchaseFailure::ProductUnavailable);
  for (const StorePurchase& open : ReadOpen())
    if (open.order == order) return Fail(open, EPurchaseFailure::DuplicateTransaction);
  if (isSheetOpen_) return Fail(wanted, EPurchaseFailure::ExistingPurchasePending);

  auto* sheet = Templates::Create<PaymentSheet>("Prefabs/PlatformStore/PaymentSheet", Stage::Get()->Canvas());
  if (!sheet) return Fail(wanted, EPurchaseFailure::PurchasingUnavailable);
  isSheetOpen_ = true;
  sheet->Ask(*product, {this, [=, this](PaymentSheet::Choice choice) {
                          isSheetOpen_ = false;
                          if (choice == PaymentSheet::Pay) return Pay(wanted, buyer);
                          Fail(wanted, choice == PaymentSheet::Decline ? EPurchaseFailure::PaymentDeclined
                                                                       : EPurchaseFailure::UserCanceled);
                        }});
}

void PlatformStore::Pay(StorePurchase purchase, const QString& buyer) {
  purchase.receipt = MakeReceipt(purchase.productId, buyer);
  std::vector<StorePurchase> open = ReadOpen();
  open.push_back(purchase);
  // If the purchase can't be saved, the user isn't charged.
  if (!WriteOpen(open)) return Fail(purchase, EPurchaseFailure::Unknown);
  Frames::Next(this, [=, this] { listener_->ProcessPurchase(purchase); });
}

void PlatformStore::Fail(const StorePurchase& purchase, EPurchaseFailure reason) {
  Frames::Next(this, [=, this] { listener_->OnPurchaseFailed(purchase, reason); });
}

void PlatformStore::ConfirmPendingPurchase(const QString& order) {
  std::vector<StorePurchase> open = ReadOpen();
  std::erase_if(open, [&](const StorePurchase& purchase) { return purchase.order == order; });
  WriteOpen(open);
}
