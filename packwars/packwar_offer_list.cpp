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
  if (!offer.isForCoins) {
    const auto paid = [=](bool success, const QString& reply) {
      if (reply == "NotReserved") return ended(false);
      const auto bought = FromJson<PackPurchaseResponse>(reply.toUtf8());
      sold(success && bought, bought ? bought->data.pack_info : PackDetail());
    };
    return PurchaseWithMoney("pack", offer._id, offer.app_bundle_identifier, {game, paid});
  }
  CoinPurchase sale;
  sale.price = int(offer.price);
  sale.source = "Store_Pack";
  sale.send = [=, id = offer._id](const Callback<bool>& answered) {
    const Json body{{"attributes", {{"item_id", id}, {"type", "pack"}, {"quantity", 1}}}};
    APIHandler* api = APIHandler::GetInstance();
    if (!sale.price) {
      const auto claimed = [=](bool success, const std::vector<Card>&, const PackDetail& pack,
                               const PackPurchaseResponse*, bool) {
        answered(success);
        sold(success, pack);
      };
      return api->FreeBattlePack(JsonText(body), {game, claimed});
    }
    const auto bought = [=](bool success, const PackPurchaseResponse& reply) {
      answered(success);
      sold(success, reply.data.pack_info);
    };
    api->PurchasePackWithCoins(body, {game, bought});
  };
  PurchaseWithCoins(sale, {});
}

void PackwarOfferList::OnDeclined(const OfferPurchase& order) { Report(order, "Cancel"); }
