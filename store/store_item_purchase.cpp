#include "store/store_item_purchase.h"

#include "api/api_handler.h"
#include "api/json.h"
#include "api/me.h"
#include "api/models/album.h"
#include "api/models/store_purchase.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/engagement_service.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/purchase/purchase_item.h"
#include "shell/vip_manager.h"
#include "store/box.h"
#include "store/open_pack.h"

// The user's progress in a sub-collection.
struct Progress {
  int percent = 0, missing = 0;
};

namespace {

void OpenBought(const StoreOffer& offer, const QString& source, const PurchasePackData& bought) {
  OpenNewPacks({bought.pack_info, bought.cards, offer.no_of_vip_hours * 3600}, bought.pack_ids, source,
               offer.is_fotl);
}

void OpenBox(const StoreOffer& offer, const std::vector<PackDetail>& packs) {
  GameManager::GetInstance()->OnNewCards();
  Box::Open(packs, offer.box_image_url, offer.box_color, offer.no_of_vip_hours * 3600);
}

// ---- Analytics events

QString PaymentMethod(const StoreOffer& offer) { return offer.isForCoins ? "Coins" : "IAP"; }

QString ProductType(const StoreOffer& offer) {
  if (offer.isVIP) return offer.isBox ? "Boxes" : "Packs";
  return offer.isBox ? "Box" : "Pack";
}

// Events about packs report the balance after the purchase, all others the balance before it.
int CoinBalance(const OfferPurchase& order) {
  return order.offer.isBox || order.offer.isVIP ? order.coins : Me().score.coins;
}

QString IsGuestAsText() { return GameManager::GetInstance()->IsRegisteredUser() ? "False" : "True"; }

void ReportVIP(const OfferPurchase& order, const QString& status) {
  const StoreOffer& offer = order.offer;
  AnalyticsManager::FireAnalyticsEvent("VIP", {{"Status", status},
                                               {"StoreDrivenFrom", order.drivenFrom},
                                               {"PurchaseThrough", PaymentMethod(offer)},
                                               {"CoinBalance", CoinBalance(order)},
                                               {"VipName", offer.name},
                                               {"ProductName", offer.name},
                                               {"ProductType", ProductType(offer)},
                                               {"ProductPrice", offer.price},
                                               {"Quantity", order.quantity},
                                               {"TotalPrice", offer.price * order.quantity}});
}

void ReportBox(const OfferPurchase& order, const QString& status) {
  const StoreOffer& offer = order.offer;
  QVariantMap values{{"Status", status},
                     {"StoreDrivenFrom", order.drivenFrom},
                     {"CoinBalance", CoinBalance(order)},
                     {"BoxName", offer.name},
                     {"Price", offer.price * order.quantity},
                     {"Quantity", order.quantity},
                     {"CurrentLevel", Me().score.level},
                     {"isOfferedBox", int(offer.discount > 0)},
                     {"isGuestUser", IsGuestAsText()}};
  if (offer.expires_at > 0) values["Timer"] = "YES";
  AnalyticsManager::FireAnalyticsEvent("Box", values);
}

void ReportPack(const OfferPurchase& order, const QString& status) {
  const StoreOffer& offer = order.offer;
  const bool isContest = offer.pack_type == "Contest";
  QVariantMap values{{"Status", status},
                     {"StoreDrivenFrom", order.drivenFrom},
                     {"PurchaseThrough", PaymentMethod(offer)},
                     {"CoinBalance", CoinBalance(order)},
                     {isContest ? "ContestPackName" : "PackName", offer.name},
                     {"PackPrice", offer.price},
                     {"Quantity", order.quantity},
                     {"TotalPrice", offer.price * order.quantity}};
  if (offer.expires_at > 0) values["Timer"] = "YES";
  AnalyticsManager::FireAnalyticsEvent(isContest ? "ContestPack" : "Pack", values);
  if (status != "Success") return;
  EngagementService::Send("install", "pack_purchase",
                          {{"af_Qty", "1"},
                           {"af_Price", QString::number(offer.price)},
                           {"af_isOfferedPack", offer.discount > 0 ? "1" : "0"}});
}

// Reports a purchase with real money, in addition to one of the events above.
void ReportPayment(const OfferPurchase& order) {
  const StoreOffer& offer = order.offer;
  QVariantMap values{{"StoreDrivenFrom", order.drivenFrom},
                     {"ProductType", ProductType(offer)},
                     {"ProductName", offer.name},
                     {"Price", offer.price},
                     {"CoinBalance", CoinBalance(order)}};
  if (offer.isBox && !offer.isVIP) values["isGuestUser"] = IsGuestAsText();
  if (offer.expires_at > 0 && !offer.isVIP) values["Timer"] = "YES";
  AnalyticsManager::FireAnalyticsEvent("Purchase", values);
}

}  // namespace

void StoreItemPurchase::Start(Callback<bool> ended) const {
  offer.isForCoins ? BuyWithCoins(ended) : BuyWithMoney(ended);
}

void StoreItemPurchase::BuyWithMoney(const Callback<bool>& ended) const {
  const auto bought = [purchase = *this, ended](bool success, const QString& reply) {
    if (reply != "NotReserved") purchase.Report(success ? "Success" : "Fail");
    ended(success);
    if (!success) return;
    if (purchase.offer.isBox) {
      if (const auto boxes = FromJson<BoxPurchaseResponse>(reply.toUtf8()))
        OpenBox(purchase.offer, boxes->data.pack_info);
    } else if (const auto packs = FromJson<PackPurchaseResponse>(reply.toUtf8())) {
      OpenBought(purchase.offer, purchase.Source(), packs->data);
    }
  };
  // VIP items don't need to be reserved on the server. An empty type skips the reservation.
  PurchaseWithMoney(offer.isVIP   ? ""
                    : offer.isBox ? "box"
                                  : "pack",
                    offer._id, offer.app_bundle_identifier, {GameManager::GetInstance(), bought});
}

void StoreItemPurchase::BuyWithCoins(const Callback<bool>& ended) const {
  CoinPurchase payment;
  payment.price = int(quantity * offer.price);
  payment.source = Source();
  payment.send = [purchase = *this](const Callback<bool>& answered) { purchase.Send(answered); };
  const auto sold = [purchase = *this, ended](bool success) {
    if (success && purchase.offer.no_of_vip_hours) GameManager::GetInstance()->vipManager->CheckUserVIP();
    purchase.Report(success ? "Success" : "Fail");
    ended(success);
  };
  PurchaseWithCoins(payment, {GameManager::GetInstance(), sold});
}

void StoreItemPurchase::Send(const Callback<bool>& answered) const {
  if (!offer.isDynamic) return Request({}, answered);
  // The contents of a dynamic pack depend on the user's progress, so the request includes it for the pack's
  // first sub-collection.
  GameManager* game = GameManager::GetInstance();
  const auto counted = [=, purchase = *this] {
    Progress progress;
    for (const NewGroup& group : game->allgroups) {
      if (group._id != purchase.offer.group_ids.value(0) || !group.group_cards_count) continue;
      progress = {group.user_group_count * 100 / group.group_cards_count,
                  group.group_cards_count - group.user_group_count};
    }
    purchase.Request(progress, answered);
  };
  game->GetCollection("all", {game, counted});
}

void StoreItemPurchase::Request(const Progress& progress, const Callback<bool>& answered) const {
  GameManager* game = GameManager::GetInstance();
  Json attributes{{"item_id", offer._id}, {"type", offer.isBox ? "box" : "pack"}, {"quantity", quantity}};
  if (!offer.isBox) attributes["is_dynamic"] = int(offer.isDynamic);
  if (offer.price == 0) attributes["is_free"] = true;
  if (offer.isDynamic) {
    attributes["remaining_count"] = progress.missing;
    attributes["com_per"] = progress.percent;
    attributes["collection_ids"] = offer.collection_ids;
    attributes["group_ids"] = offer.group_ids;
  }
  const Json body{{"attributes", attributes}};
  if (offer.isBox) {
    const auto bought = [purchase = *this, answered](bool success, const std::vector<PackDetail>& packs) {
      answered(success);
      if (success) OpenBox(purchase.offer, packs);
    };
    return APIHandler::GetInstance()->PurchaseBoxWithCoins(body, {game, bought});
  }
  const auto bought = [purchase = *this, answered, game](bool success, const PackPurchaseResponse& reply) {
    answered(success);
    if (!success) return;
    const AchievementEvent& earned = reply.data.achievement;
    if (earned.xp > 0)
      game->dataHandler->AddLocalUserScore(CommonRewardType::XP, earned.xp, purchase.Source());
    if (earned.coin > 0)
      game->dataHandler->AddLocalUserScore(CommonRewardType::Coins, earned.coin, purchase.Source());
    OpenBought(purchase.offer, purchase.Source(), reply.data);
  };
  APIHandler::GetInstance()->PurchasePackWithCoins(body, {game, bought});
}

void StoreItemPurchase::Report(const QString& status) const {
  if (offer.isVIP)
    ReportVIP(*this, status);
  else if (offer.isBox)
    ReportBox(*this, status);
  else
    ReportPack(*this, status);
  if (status == "Success" && !offer.isForCoins) ReportPayment(*this);
}
