#include "shell/purchase/purchase.h"

#include <QUuid>

#include "api/api_handler.h"
#include "api/json.h"
#include "api/me.h"
#include "api/models/contest.h"
#include "api/models/store_purchase.h"
#include "api/network_check.h"
#include "engine/frames.h"
#include "engine/markup.h"
#include "shell/busy_indicator.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/ui_manager.h"
#include "shell/vip_manager.h"

namespace {

constexpr auto kCanceled = "Your Purchase was cancelled. Please Try Again";

struct FailureText {
  EPurchaseFailure reason;
  const char* code;
  const char* message;
};
constexpr FailureText kFailures[] = {
    {EPurchaseFailure::ExistingPurchasePending, "ExistingPurchasePending",
     "Oops! Looks like your purchase didn't go through. Please try again."},
    {EPurchaseFailure::ProductUnavailable, "ProductUnavailable", kCanceled},
    {EPurchaseFailure::SignatureInvalid, "SignatureInvalid", kCanceled},
    {EPurchaseFailure::UserCanceled, "UserCancelled", kCanceled},
    {EPurchaseFailure::PaymentDeclined, "PaymentDeclined",
     "Oops! Looks like your payment got declined. Please try again."},
};

bool IsContest(const Order& order) { return order.productType == "contest"; }

// The shortest and the longest delay before asking the server again to deliver a paid item.
constexpr double kRetrySeconds = 15, kMaxRetrySeconds = 60;
// On how many days the server must reject a receipt before the app gives up.
constexpr int kMaxRefusedDays = 3;
constexpr qint64 kDay = 86400;  // in seconds

const QString& SignedInUser() { return Me().user_id; }

// Includes orders that the user placed as a guest before signing in to this account.
bool IsOrderOfUser(const Order& order) {
  const UserDetailsResponseModel& user = Me();
  return order.user == user.user_id || user.joined_guests.contains(order.user);
}

// Returns the user's unfinished order for this item, or a new order if there is none.
Order OrderFor(const QString& itemId, const QString& productId) {
  for (const Order& order : OpenOrders::Read())
    if (IsOrderOfUser(order) && order.itemId == itemId && order.productId == productId) return order;
  return {QUuid::createUuid().toString(QUuid::WithoutBraces), SignedInUser(), itemId, productId};
}

void ShowPurchaseAlert(const QString& text, Callback<bool> read = {}) {
  Inform("PURCHASE", text, {.buttonTapped = read, .path = "Prefabs/Alerts/StoreAlertView", .sign = "store"});
}

std::string TextIn(const Json& json, const char* key) {
  return json.is_object() && json.contains(key) && json[key].is_string() ? json[key].get<std::string>() : "";
}

// The signed data in the store's receipt: order, product and buyer.
struct Receipt {
  explicit Receipt(const QString& text) {
    const auto parse = [](const std::string& text) { return Json::parse(text, nullptr, false); };
    const Json payload = parse(TextIn(parse(text.toStdString()), "Payload"));
    data = parse(TextIn(payload, "json"));
    signature = TextIn(payload, "signature");
  }
  QString Text(const char* key) const { return QString::fromStdString(TextIn(data, key)); }
  Json data;
  std::string signature;
};

QByteArray ValidationBody(const Order& order, const Receipt& receipt) {
  Json attributes = {
      {"purchase_mode", "cash"},
      {"item_id", order.itemId.toStdString()},
      {"purchased", IsContest(order) ? "contest_inapp_purchase" : order.productType.toStdString()},
      {"refferal_enable", 1}};
  if (order.dealType) attributes["deal_type"] = order.dealType;
  const Json body = {{"data", receipt.data.is_object() ? receipt.data : Json()},
                     {"signature", receipt.signature},
                     {"attributes", attributes}};
  return JsonText(body);
}

Purchase* thePurchase = nullptr;

}  // namespace

Purchase::Purchase(QObject* parent) : QObject(parent), store_(this) {
  thePurchase = this;
  GameManager* game = GameManager::GetInstance();
  game->dataHandler->OnUserDetails.Listen({this, [this] { RequestPaidItems(); }});
  game->OnLogout.Listen({this, [this] {
                           if (active_) End(active_->order.id, false, "Failed", "Failed");
                         }});
}
Purchase::~Purchase() { thePurchase = nullptr; }
Purchase* Purchase::Instance() { return thePurchase; }

void Purchase::InitializeIAP(Callback<bool> callback, const QString& product) {
  if (IsInitialized() && (product.isEmpty() || GetLocalizedProductData(product))) return callback(true);
  if (!GameManager::GetInstance()->IsTokenAvailable()) return callback(false);
  catalogCallbacks_.push_back(callback);
  if (catalogCallbacks_.size() > 1) return;
  const auto answered = [this](bool, const std::vector<IAPBundle>& bundles) {
    std::vector<InAppPurchaseModel> catalog;
    for (const IAPBundle& bundle : bundles)
      if (!bundle.app_bundle.isEmpty())
        catalog.push_back(
            {bundle.app_bundle, bundle.item_id, bundle.product_type, bundle.item_name, bundle.price});
    Initialize(catalog);
  };
  APIHandler::GetInstance()->GetAllIAPItems({this, answered});
}

void Purchase::Initialize(const std::vector<InAppPurchaseModel>& catalog) {
  if (!catalog.empty()) inApps_ = catalog;  // if the new catalog couldn't be loaded, keep the old one
  std::vector<StoreProduct> products;
  for (const InAppPurchaseModel& item : catalog)
    products.push_back({item.productIdentifier, item.name, item.price, {}});
  store_.Initialize(products, this);
}

void Purchase::EndInitialize(bool success) {
  for (const auto& callback : std::exchange(catalogCallbacks_, {})) callback(success);
}

void Purchase::OnInitializeFailed() {
  qWarning("Purchase initalization failed");
  EndInitialize(false);
}

// ---- Purchase: from the tap on BUY to the result

void Purchase::Buy(const QString& itemType, const QString& itemId, const QString& productId, Ended callback) {
  if (active_ && !active_->ended.IsOrphaned()) {
    const FailureText& failure = kFailures[0];
    callback(false, failure.code, failure.code);
    return ShowPurchaseAlert(failure.message);
  }
  active_ = {OrderFor(itemId, productId), itemType, callback};
  const auto proceed = [this, order = active_->order.id](bool success) {
    if (!IsInProgress(order)) return;
    if (!success) return FailWithAlert("Unknown", QString(kCanceled) + "...", QString(kCanceled) + "...");
    active_->itemType.isEmpty() || paid_.contains(order) ? PurchaseProduct() : Reserve();
  };
  InitializeIAP({this, proceed}, productId);
}

void Purchase::Reserve() {
  IAPReserveBody body;
  body.attributes = {active_->order.itemId, active_->itemType};
  const auto answered = [this, order = active_->order.id](bool success, bool timedOut) {
    if (!IsInProgress(order)) return;
    if (success) return PurchaseProduct();
    std::exchange(active_, {})->ended(false, "NotReserved", timedOut ? "TimedOut" : "Failed");
  };
  APIHandler::GetInstance()->IAPReserve(body, {this, answered});
}

void Purchase::PurchaseProduct() {
  Order& order = active_->order;
  if (active_->ended.IsOrphaned()) return End(order.id, false, "UserCancelled", "UserCancelled");
  const auto item = std::ranges::find(inApps_, order.productId, &InAppPurchaseModel::productIdentifier);
  if (item == inApps_.end())
    return FailWithAlert("Unknown", QString(kCanceled) + "..", QString(kCanceled) + "..");
  order.productType = item->productType;
  const ScreenId screen = UIManager::Instance()->GetCurrentScreenID();
  if (order.productType == "deal")
    order.dealType = screen == ScreenId::Home ? 1 : screen == ScreenId::Store ? 2 : 0;
  if (!OpenOrders::Write(order)) return FailWithAlert("Unknown", "Unknown", kCanceled);
  store_.InitiatePurchase(order.productId, order.id, order.user);
}

void Purchase::OnPurchaseFailed(const StorePurchase& purchase, EPurchaseFailure reason) {
  if (reason == EPurchaseFailure::DuplicateTransaction) return ProcessPurchase(purchase);
  OpenOrders::Remove(purchase.order);
  if (!IsInProgress(purchase.order)) return;
  for (const FailureText& failure : kFailures)
    if (failure.reason == reason) return FailWithAlert(failure.code, failure.code, failure.message);
  FailWithAlert("Unknown", "Unknown", kCanceled);
}

void Purchase::FailWithAlert(const QString& result, const QString& error, const QString& message) {
  End(active_->order.id, false, result, error);
  ShowPurchaseAlert(message);
}

void Purchase::End(QString order, bool success, const QString& result, const QString& error) {
  if (!IsInProgress(order)) return;
  // Clear active_ first, because `ended` may start the next purchase.
  const ActivePurchase purchase = *std::exchange(active_, {});
  APIHandler* api = APIHandler::GetInstance();
  if (!purchase.itemType.isEmpty()) {
    IAPUnReserveBody release;
    release.attributes = {purchase.order.itemId, purchase.itemType, error};
    api->IAPUnReserve(release);
  }
  if (!success) api->SendPurchaseStatus(purchase.order.itemId, result, error);
  purchase.ended(success, result, error);
}

// ---- Delivery: from the store's receipt to the item

void Purchase::ProcessPurchase(const StorePurchase& purchase) {
  Paid& paid = paid_[purchase.order];
  paid.purchase = purchase;
  // Another user may have signed in while the payment dialog was open, so this requests only what the current
  // user has paid for.
  RequestPaidItems(purchase.order);
}

// Requests everything that the current user has paid for but not received. Skips orders that have already
// failed in this session, except for `retriedOrder`.
void Purchase::RequestPaidItems(const QString& retriedOrder) {
  if (!IsInitialized()) {
    if (!OpenOrders::Read().empty()) InitializeIAP({});
    return;
  }
  for (auto& [order, paid] : paid_) {
    const bool hasFailed = paid.failedInSession == APIHandler::GetInstance()->GetAuthToken();
    if (paid.isValidating || (hasFailed && order != retriedOrder)) continue;
    if (!IsOrderOfUser(OrderOf(paid.purchase))) continue;
    paid.isValidating = true;
    Frames::Stop(paid.retry);
    CheckAndValidate(order);
  }
}

// Returns the order that a purchase belongs to. If the order is no longer saved, restores it from the
// receipt, which contains the buyer's ID. If the receipt has no ID, because the purchase was started in the
// app store itself, the current user gets the item.
Order Purchase::OrderOf(const StorePurchase& purchase) const {
  for (const Order& order : OpenOrders::Read())
    if (order.id == purchase.order) return order;
  const QString accountId = Receipt(purchase.receipt).Text("accountId");
  const QString buyer = accountId.isEmpty() ? SignedInUser() : accountId;
  for (const InAppPurchaseModel& item : inApps_)
    if (item.productIdentifier == purchase.productId)
      return {purchase.order, buyer, item.id, purchase.productId, item.productType};
  return {purchase.order, buyer, {}, purchase.productId};
}

// Has the server check a receipt. If a screen is waiting for the purchase, first checks the connection and
// alerts the user if they are offline.
void Purchase::CheckAndValidate(const QString& order) {
  if (!IsInProgress(order)) return ValidatePurchase(order);
  const auto checked = [=, this](bool reachable) {
    if (reachable) return ValidatePurchase(order);
    if (IsInProgress(order)) ShowNetworkAlert("OK");
    // treat a missing connection as a timeout
    OnValidated(OrderOf(paid_.at(order).purchase), APIHandler::GetInstance()->GetAuthToken(), 0, {}, true);
  };
  NetworkCheck::CheckConnectivity(WithScreenBlocked(this, checked));
}

// Tells the user that an item they paid for earlier has arrived.
void Purchase::AnnounceLateItem(const Order& order, const QString& reply) const {
  const StoreProduct* product = store_.Find(order.productId);
  const QString name = product ? " \"" + Markup::Escape(product->name) + '"' : QString();
  const bool isPacked = order.productType == "pack" || order.productType == "box";
  const auto packs = FromJson<PackPurchaseResponse>(reply.toUtf8());
  const bool isForBattle = packs && packs->data.pack_info.pack_type == "pack_wars";
  const auto entry = FromJson<DataResponse<ContestSeat>>(reply.toUtf8());
  const ContestSeat seat = IsContest(order) && entry && entry->data ? *entry->data : ContestSeat();
  ShowPurchaseAlert(
      "Your purchase" + name + " has arrived" +
      (isForBattle ? ". Find it in PACK WARS, under MY PACKS."
       : isPacked  ? ". Find it in your album, under PACKS."
       : seat.paid ? ". Your spot is reserved. Confirm your team!"
       : seat.coins
           ? QString(", but the games have already started. You'll get %1 coins instead.").arg(seat.coins)
           : "."));
}

void Purchase::ValidatePurchase(const QString& id) {
  Paid& paid = paid_.at(id);
  const Order order = OrderOf(paid.purchase);
  if (!IsOrderOfUser(order)) {  // the buyer signed out during the connection check
    paid.isValidating = false;
    return;
  }
  APIHandler* api = APIHandler::GetInstance();
  const auto answered = [=, this, session = api->GetAuthToken()](int status, const QString& reply,
                                                                 bool timedOut) {
    OnValidated(order, session, status, reply, timedOut);
  };
  const QByteArray body = ValidationBody(order, Receipt(paid.purchase.receipt));
  const bool isQuiet = !IsInProgress(id);
  if (IsContest(order))
    api->ContestPayment(body, order.itemId, {this, answered}, isQuiet);
  else
    api->PurchaseWithIAP(body, {this, answered}, isQuiet);
}

void Purchase::Close(const QString& order) {
  store_.ConfirmPendingPurchase(order);
  OpenOrders::Remove(order);
  paid_.erase(order);
}

// Reports an order whose receipt the server keeps rejecting, tells the user, and then closes the order. If
// that fails, the app sends the receipt again in the next session.
void Purchase::GiveUp(const Order& order) {
  const QString number = Receipt(paid_.at(order.id).purchase.receipt).Text("orderId");
  const auto read = [=, this] {
    const auto paid = paid_.find(order.id);
    if (paid != paid_.end() && !paid->second.isValidating && IsOrderOfUser(order)) Close(order.id);
  };
  const auto reported = [=, this](bool arrived) {
    if (!arrived || !IsOrderOfUser(order)) return;
    ShowPurchaseAlert(
        "We couldn't verify one of your payments. Our team has been notified. If you contact "
        "HELP AND SUPPORT, mention this order:\n\n" +
            Markup::Escape(number),
        {this, read});
  };
  const QString error = QString("paid, but rejected on %1 days").arg(order.refusedDays);
  APIHandler::GetInstance()->SendPurchaseStatus(number, "Refused", error, {this, reported});
}

// Called when the server has checked a receipt, or when the request has failed. Until the item is delivered,
// keeps the order and tries again later.
void Purchase::OnValidated(Order order, const QString& session, int status, const QString& reply,
                           bool timedOut) {
  if (status == 200) return OnDelivered(order, reply);
  const bool isClientError = status >= 400 && status < 500;
  // An expired session (401) or an outdated app (426) doesn't mean that the receipt is invalid.
  const bool isReceiptRejected = isClientError && status != 401 && status != 426;
  // The server may reject valid receipts for a while, so several rejections within a day count as one.
  if (isReceiptRejected && qAbs(ServerClock::Now() - order.refusedAt) >= kDay) {
    ++order.refusedDays;
    order.refusedAt = ServerClock::Now();
  }
  OpenOrders::Write(order);
  Paid& paid = paid_.at(order.id);
  paid.isValidating = false;
  if (std::exchange(paid.failedInSession, session) != session) paid.retryDelay = 0;
  paid.retryDelay = qBound(kRetrySeconds, 2 * paid.retryDelay, kMaxRetrySeconds);
  if (!isClientError)
    paid.retry = Frames::After(this, paid.retryDelay, [=, this] { RequestPaidItems(order.id); });
  const QString failure = timedOut ? "TimedOut" : "Failed";
  End(order.id, false, failure, failure);
  if (isReceiptRejected && order.refusedDays >= kMaxRefusedDays) GiveUp(order);
}

void Purchase::OnDelivered(const Order& order, const QString& reply) {
  Close(order.id);
  const bool isLate = !IsInProgress(order.id);
  End(order.id, true, IsContest(order) ? "Success" : reply, "");
  if (!IsOrderOfUser(order)) return;
  // Usually, the screen that sold the packs updates the album. If they arrive late, no screen is waiting for
  // them, so the album is updated here.
  if (isLate && QStringList{"pack", "box", "deal"}.contains(order.productType))
    GameManager::GetInstance()->OnNewCards();
  UpdateBuyer(order, kRetrySeconds);
  if (isLate) AnnounceLateItem(order, reply);
}

// Reloads the buyer's coin balance and VIP status. If either fails, tries again after `retryDelay` seconds,
// and then after twice as long each time, until the buyer signs out. Only the first attempt shows error
// messages.
void Purchase::UpdateBuyer(const Order& order, double retryDelay) {
  if (!IsOrderOfUser(order)) return;
  const bool isRetry = retryDelay > kRetrySeconds;
  const auto answered = [=, this, isRetrying = std::make_shared<bool>()](bool success) {
    if (success || std::exchange(*isRetrying, true)) return;
    Frames::After(this, retryDelay, [=, this] { UpdateBuyer(order, 2 * retryDelay); });
  };
  GameManager* game = GameManager::GetInstance();
  game->vipManager->CheckUserVIP(isRetry, {this, answered});
  game->dataHandler->GetUpdatedUserDetails(false, {this, answered}, isRetry);
}
