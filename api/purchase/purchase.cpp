/*
 * Takes a purchase from the request to the server's verdict. PurchaseProduct asks the store for
 * payment, the store answers through ProcessPurchase or OnPurchaseFailed, and delivered purchases
 * are validated with the server one by one before the store may drop them. Sell wraps this in
 * reserving and releasing the item. wanted_ is the purchase that a caller is waiting for,
 * delivered_ is the queue for validation, and a file remembers which item each product was bought
 * for. Initialize has to finish first, or PurchaseProduct refuses.
 */
#include "api/purchase/purchase.h"

#include "api/api_handler.h"
#include "api/json.h"
#include "api/network_check.h"
#include "engine/files.h"
#include "shell/navigation/no_answer.h"
#include "shell/navigation/ui_manager.h"

namespace {

constexpr auto kCancelled = "Your Purchase was cancelled. Please Try Again";

struct FailureText {
  EPurchaseFailure reason;
  const char* word;
  const char* message;
};
// Reasons without a row here, such as PurchasingUnavailable, are reported as "Unknown" by
// OnPurchaseFailed.
constexpr FailureText kFailures[] = {
    {EPurchaseFailure::ExistingPurchasePending, "ExistingPurchasePending",
     "Oops! Looks like your purchase didn't go through. Please try again."},
    {EPurchaseFailure::ProductUnavailable, "ProductUnavailable", kCancelled},
    {EPurchaseFailure::SignatureInvalid, "SignatureInvalid", kCancelled},
    {EPurchaseFailure::UserCancelled, "UserCancelled", kCancelled},
    {EPurchaseFailure::PaymentDeclined, "PaymentDeclined",
     "Oops! Looks like your payment got declined. Please try again."},
};

// What each open purchase was for. The store knows only its own product, and a contest's seat, say, is sold
// under the same product as all others.
struct OpenItems {
  FIELD(std::vector<InAppPurchaseModel>, items)
};

QString ItemsFile() { return Files::Persistent() + "/open_purchases.json"; }

OpenItems ReadItems() {
  const auto data = Files::Read(ItemsFile());
  return (data ? FromJson<OpenItems>(*data) : std::nullopt).value_or(OpenItems());
}

// Keeps at most one item per product: the old entry goes first, and item takes its place only if
// isOpen is true.
void Remember(const InAppPurchaseModel& item, bool isOpen) {
  OpenItems open = ReadItems();
  std::erase_if(open.items,
                [&](const auto& other) { return other.productIdentifier == item.productIdentifier; });
  if (isOpen) open.items.push_back(item);
  Files::Write(ItemsFile(), ToJson(open));
}

Purchase* thePurchase = nullptr;

}  // namespace

Purchase::Purchase(QObject* parent) : QObject(parent), store_(this) { thePurchase = this; }
Purchase::~Purchase() { thePurchase = nullptr; }
Purchase* Purchase::Instance() { return thePurchase; }

void Purchase::Initialize(const std::vector<InAppPurchaseModel>& catalogue, Callback<bool> callback) {
  inApps_ = catalogue;
  initializeCallback_ = callback;
  std::vector<StoreProduct> products;
  for (const InAppPurchaseModel& item : catalogue)
    products.push_back({item.productIdentifier, item.name, item.price, {}});
  store_.Initialize(products, this);
}

// The callback leaves the member before it runs, so if it sets a new one, that one isn't cleared
// afterwards.
void Purchase::OnInitialized() { std::exchange(initializeCallback_, {})(true); }

void Purchase::OnInitializeFailed() {
  qWarning("Purchase initalization failed");
  std::exchange(initializeCallback_, {})(false);
}

void Purchase::PurchaseProduct(const QString& productId, const QString& itemId, Ended callback) {
  // Stored before the checks, because Refuse answers through this member.
  purchaseCallback_ = callback;
  // The number of dots at the end is all that tells this refusal's text from the next one's.
  if (!IsInitialized()) return Refuse("Unknown", QString(kCancelled) + "...", QString(kCancelled) + "...");
  if (!store_.Find(productId))
    return Refuse("Unknown", QString(kCancelled) + "..", QString(kCancelled) + "..");
  // Must be set before the store is asked, since ProcessPurchase and OnPurchaseFailed compare the
  // product with wanted_.
  wanted_ = ModelFor(productId);
  wanted_->id = itemId;
  store_.InitiatePurchase(productId);
}

// The remembered items come before the catalogue, because they hold the ID of the item actually
// bought. A product found in neither gets a model made from its ID alone.
InAppPurchaseModel Purchase::ModelFor(const QString& productId) const {
  for (const auto& items : {ReadItems().items, inApps_})
    for (const InAppPurchaseModel& item : items)
      if (item.productIdentifier == productId) return item;
  return {productId, {}, {}, {}, 0};
}

void Purchase::OnPurchaseFailed(const QString& productId, EPurchaseFailure reason) {
  if (reason == EPurchaseFailure::DuplicateTransaction) return;  // the store delivers it again by itself
  if (wanted_ && wanted_->productIdentifier == productId) wanted_.reset();
  for (const FailureText& failure : kFailures)
    if (failure.reason == reason) return Refuse(failure.word, failure.word, failure.message);
  Refuse("Unknown", "Unknown", kCancelled);
}

// Ends the purchase before showing the alert. The caller gets result and error, while message is
// what the user reads.
void Purchase::Refuse(const QString& result, const QString& error, const QString& message) {
  End(false, result, error);
  AlertModel alert;
  alert.title = "PURCHASE";
  alert.description = message;
  alert.alertType = AlertType::Information;
  alert.buttonTitles = {"OK"};
  alert.path = "Prefabs/Alerts/StoreAlertView";
  UIManager::Instance()->alertViewController->CreateAlert(alert);
}

void Purchase::ProcessPurchase(const StorePurchase& purchase) {
  // Saved before validation, so that the item is still known if the app restarts before the server
  // answers. A delivery that nobody is waiting for leaves the saved item as it is.
  if (wanted_ && wanted_->productIdentifier == purchase.productId) Remember(*wanted_, true);
  delivered_.push_back(purchase);
  ValidateNext();
}

// One at a time, because validated_ and the front of the queue both describe the purchase being
// checked. A second start would overwrite validated_ while the first answer is still due.
void Purchase::ValidateNext() {
  if (isValidating_ || delivered_.empty()) return;
  isValidating_ = true;
  validated_ = ModelFor(delivered_.front().productId);
  Validate();
}

void Purchase::Validate() {
  const PurchaseCalls::Validated answer = {this, [this](int status, const QString& reply, bool timedOut) {
                                             OnValidated(status, reply, timedOut);
                                           }};
  const auto validate = [=, this](bool reachable) {
    // OK tries the same purchase again. isValidating_ stays true meanwhile, so later deliveries
    // wait in the queue.
    if (!reachable) return ShowNetworkAlert("OK", {this, [this](bool) { Validate(); }});
    APIHandler* api = APIHandler::GetInstance();
    if (validated_.productType == "contest")
      api->ContestPayment(ValidationBody(), validated_.id, answer);
    else
      api->PurchaseWithIAP(ValidationBody(), answer);
  };
  NetworkCheck::CheckConnectivity({this, validate}, true);
}

// Unwraps the receipt: its "Payload" string holds the "json" string and the signature. Needs a
// purchase at the front of delivered_.
QByteArray Purchase::ValidationBody() const {
  // With these arguments, parse returns a discarded value instead of throwing. Together with text,
  // which gives "" for a missing key, a malformed receipt leads to null data and an empty
  // signature.
  const auto parse = [](const std::string& text) { return Json::parse(text, nullptr, false); };
  const auto text = [](const Json& json, const char* key) {
    return json.is_object() && json.contains(key) && json[key].is_string() ? json[key].get<std::string>()
                                                                           : "";
  };
  const Json payload = parse(text(parse(delivered_.front().receipt.toStdString()), "Payload"));
  const Json data = parse(text(payload, "json"));
  const bool isContest = validated_.productType == "contest";
  Json attributes = {
      {"purchase_mode", "cash"},
      {"item_id", validated_.id.toStdString()},
      {"purchased", isContest ? "contest_inapp_purchase" : validated_.productType.toStdString()},
      {"refferal_enable", 1}};
  const ScreenId screen = UIManager::Instance()->GetCurrentScreenID();
  // Goes by the screen shown while the body is built, not when the purchase began: 1 for Home, 2
  // for Store. On other screens the field is left out.
  if (validated_.productType == "deal" && (screen == ScreenId::Home || screen == ScreenId::Store))
    attributes["deal_type"] = screen == ScreenId::Home ? 1 : 2;
  const Json body = {{"data", data.is_object() ? data : Json()},
                     {"signature", text(payload, "signature")},
                     {"attributes", attributes}};
  return QByteArray::fromStdString(body.dump());
}

void Purchase::OnValidated(int status, const QString& reply, bool timedOut) {
  // A refusal is an answer too. Silence, a broken server, a lost session and an app that is too old are none:
  // the store keeps the purchase and delivers it again.
  const bool isSettled = status == 200 || (status >= 400 && status < 500 && status != 401 && status != 426);
  // Copied, because the queue's entry is gone after the next line but the product ID is still
  // needed.
  const StorePurchase purchase = delivered_.front();
  delivered_.pop_front();
  isValidating_ = false;
  // After 200 or 404, for example, both files drop the purchase. After 401 or 503 both keep it, so
  // a later delivery still knows its item.
  if (isSettled) {
    store_.ConfirmPendingPurchase(purchase.productId);
    Remember(validated_, false);
  }
  if (wanted_ && wanted_->productIdentifier == purchase.productId) {
    // Reset before End, so that a callback which starts another purchase doesn't lose its new
    // wanted_.
    wanted_.reset();
    if (status == 200)
      End(true, reply, "");
    else
      End(false, timedOut ? "TimedOut" : "Failed", timedOut ? "TimedOut" : "Failed");
  } else if (status == 200) {
    // Reached when nobody is waiting, for example for a purchase paid for in an earlier run. If
    // such a purchase fails, no one is told.
    OnLateDelivery();
  }
  ValidateNext();
}

void Purchase::End(bool success, const QString& result, const QString& error) {
  // Taken first: a later delivery must not reach a screen that has had its answer.
  std::exchange(purchaseCallback_, {})(success, result, error);
}

// Reserves the item before any payment; if that fails, nothing is bought and there is nothing to
// release.
void Purchase::Sell(const QString& itemType, const QString& itemId, const QString& productId,
                    Ended callback) {
  auto* api = APIHandler::GetInstance();
  IAPReserveBody reserve;
  reserve.attributes.item_id = itemId;
  reserve.attributes.item_type = itemType;
  api->IAPReserve(reserve, {this, [=, this](bool success, bool timedOut) {
                              if (!success)
                                return callback(false, "Failed", timedOut ? "TimedOut" : "Failed");
                              PurchaseProduct(
                                  productId, itemId,
                                  {this, [=](bool success, const QString& result, const QString& error) {
                                     // The reservation is released after a success as well;
                                     // iap_error is then empty, because OnValidated passes "" as
                                     // the error.
                                     IAPUnReserveBody release;
                                     release.attributes.item_id = itemId;
                                     release.attributes.item_type = itemType;
                                     release.attributes.iap_error = error;
                                     api->IAPUnReserve(release);
                                     // Only failures are reported here; a success has already been
                                     // validated by the server.
                                     if (!success) api->SendPurchaseStatus(itemId, result, error);
                                     callback(success, result, error);
                                   }});
                            }});
}
