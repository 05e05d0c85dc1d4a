#include "packwars/packwar_offer_list.h"

#include "api/api_handler.h"
#include "api/json.h"
#include "api/me.h"
#include "api/models/card.h"
#include "api/models/store_purchase.h"
#include "packwars/packwars_view_controller.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/engagement_service.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/purchase/purchase_item.h"

namespace {

void Report(const OfferPurchase& order, const QString& status) {
  const StoreOffer& offer = order.offer;
  AnalyticsManager::FireAnalyticsEvent("PackBattle", {{"StoreDrivenFrom", order.drivenFrom},
                                                      {"Quantity", order.quantity},
                                                      {"PackName", offer.name},
                                                      {"Price", offer.price * order.quantity},
                                                      {"CurrentLevel", Me().score.level},
                                                      {"Status", status},
                                                      {"PurchaseThrough", offer.price ? "Coins" : "Free"}});
  if (status != "Success") return;
  AnalyticsManager::FireAnalyticsEvent("PackBattle", {{"PurchaseThrough", offer.isForCoins ? "Coins" : "IAP"},
                                                      {"Price", offer.price},
                                                      {"BattlePackName", offer.name}});
  EngagementService::Send("install", "pack_purchased",
                          {{"af_Qty", "1"},
                           {"af_Price", QString::number(offer.price)},
                           {"af_isOfferedPack", offer.discount > 0 ? "1" : "0"}});
  if (offer.isForCoins) return;
  QVariantMap values{{"StoreDrivenFrom", order.drivenFrom},
                     {"ProductType", "BattlePack"},
                     {"ProductName", offer.name},
                     {"Price", offer.price},
                     {"CoinBalance", order.coins},
                     {"isGuestUser", GameManager::GetInstance()->IsRegisteredUser() ? "False" : "True"}};
  if (offer.expires_at > 0) values["Timer"] = "YES";
  AnalyticsManager::FireAnalyticsEvent("Purchase", values);
}

// Starts a battle with the new pack. If the user has already left the store, tells them where to find the
// pack instead.
void Deliver(const OfferList* offerList, const PackDetail& pack) {
  PackwarsViewController* scene = PackwarsViewController::Get();
  if (offerList && scene) return scene->StartBattle(pack);
  Inform("BATTLE PACK", "Your pack is ready! Find it in PACK WARS, under MY PACKS.");
}

using PackCallback = std::function<void(bool success, const PackDetail& pack)>;

// Requests a pack that costs coins or is free.
void RequestPack(const StoreOffer& offer, const PackCallback& answered) {
  GameManager* game = GameManager::GetInstance();
  APIHandler* api = APIHandler::GetInstance();
  const Json body{{"attributes", {{"item_id", offer._id}, {"type", "pack"}, {"quantity", 1}}}};
  if (int(offer.price)) {
    const auto bought = [=](bool success, const PackPurchaseResponse& reply) {
      answered(success, reply.data.pack_info);
    };
    return api->PurchasePackWithCoins(body, {game, bought});
  }
  const auto claimed = [=](bool success, const std::vector<Card>&, const PackDetail& pack) {
    answered(success, pack);
  };
  api->FreeBattlePack(JsonText(body), {game, claimed});
}

void BuyWithCoins(const StoreOffer& offer, const PackCallback& ended) {
  CoinPurchase purchase;
  purchase.price = int(offer.price);
  purchase.source = "Store_Pack";
  purchase.send = [=](const Callback<bool>& answered) {
    RequestPack(offer, [=](bool success, const PackDetail& pack) {
      answered(success);
      ended(success, pack);
    });
  };
  PurchaseWithCoins(purchase, {});
}

}  // namespace

void PackwarOfferList::Buy(const OfferPurchase& order, const Callback<bool>& ended) {
  GameManager* game = GameManager::GetInstance();
  const StoreOffer& offer = order.offer;
  const auto sold = [=, offerList = QPointer<OfferList>(this)](bool success, const PackDetail& pack) {
    Report(order, success ? "Success" : "Fail");
    ended(success);
    if (!success) return;
    if (!order.offer.price) game->claimedFreePWPack = true;
    game->dataHandler->GetUpdatedUserDetails(true);  // updates the time of the next free pack
    Deliver(offerList, pack);
  };
  if (offer.isForCoins) return BuyWithCoins(offer, sold);
  const auto paid = [=](bool success, const QString& reply) {
    if (reply == "NotReserved") return ended(false);
    const auto bought = FromJson<PackPurchaseResponse>(reply.toUtf8());
    sold(success && bought, bought ? bought->data.pack_info : PackDetail());
  };
  PurchaseWithMoney("pack", offer._id, offer.app_bundle_identifier, {game, paid});
}

void PackwarOfferList::OnDeclined(const OfferPurchase& order) { Report(order, "Cancel"); }
