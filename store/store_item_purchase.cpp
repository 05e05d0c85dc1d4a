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

// The user's progress in the first sub-collection of a dynamic pack.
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

}  // namespace

void StoreItemPurchase::Start(Callback<bool> ended) const {
  offer.isForCoins ? BuyWithCoins(ended) : BuyWithMoney(ended);
}

void StoreItemPurchase::BuyWithMoney(const Callback<bool>& ended) const {
  const auto bought = [sale = *this, ended](bool success, const QString& reply) {
    if (reply != "NotReserved") sale.Report(success ? "Success" : "Fail");
    ended(success);
    if (!success) return;
    if (sale.offer.isBox) {
      if (const auto boxes = FromJson<BoxPurchaseResponse>(reply.toUtf8()))
        OpenBox(sale.offer, boxes->data.pack_info);
    } else if (const auto packs = FromJson<PackPurchaseResponse>(reply.toUtf8())) {
      OpenBought(sale.offer, sale.Source(), packs->data);
    }
  };
  // VIP items aren't reserved on the server during the payment.
  PurchaseWithMoney(offer.isVIP   ? ""
                    : offer.isBox ? "box"
                                  : "pack",
                    offer._id, offer.app_bundle_identifier, {GameManager::GetInstance(), bought});
}

void StoreItemPurchase::BuyWithCoins(const Callback<bool>& ended) const {
  CoinPurchase sale;
  sale.price = int(quantity * offer.price);
  sale.source = Source();
  sale.send = [sale = *this](const Callback<bool>& answered) { sale.Send(answered); };
  const auto sold = [sale = *this, ended](bool success) {
    if (success && sale.offer.no_of_vip_hours) GameManager::GetInstance()->vipManager->CheckUserVIP();
    sale.Report(success ? "Success" : "Fail");
    ended(success);
  };
  PurchaseWithCoins(sale, {GameManager::GetInstance(), sold});
}

void StoreItemPurchase::Send(const Callback<bool>& answered) const {
  if (!offer.isDynamic) return Request({}, answered);
  // The server fills a dynamic pack with cards that the user is missing, so it needs their progress.
  GameManager* game = GameManager::GetInstance();
  const auto counted = [=, sale = *this] {
    Progress progress;
    for (const NewGroup& group : game->allgroups) {
      if (group._id != sale.offer.group_ids.value(0) || !group.group_cards_count) continue;
      progress = {group.user_group_count * 100 / group.group_cards_count,
                  group.group_cards_count - group.user_group_count};
    }
    sale.Request(progress, answered);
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
    const auto bought = [sale = *this, answered](bool success, const std::vector<PackDetail>& packs,
                                                 const BoxPurchaseResponse*) {
      answered(success);
      if (success) OpenBox(sale.offer, packs);
    };
    return APIHandler::GetInstance()->PurchaseBoxWithCoins(body, {game, bought});
  }
  const auto bought = [sale = *this, answered, game](bool success, const PackPurchaseResponse& reply) {
    answered(success);
    if (!success) return;
    const AchievementEvent& earned = reply.data.achievement;
    if (earned.xp > 0) game->dataHandler->AddLocalUserScore(CommonRewardType::XP, earned.xp, sale.Source());
    if (earned.coin > 0)
      game->dataHandler->AddLocalUserScore(CommonRewardType::Coins, earned.coin, sale.Source());
    OpenBought(sale.offer, sale.Source(), reply.data);
  };
  APIHandler::GetInstance()->PurchasePackWithCoins(body, {game, bought});
}

void StoreItemPurchase::Report(const QString& status) const {
  const bool isSuccess = status == "Success";
  const QString through = offer.isForCoins ? "Coins" : "IAP";
  const QString kind = offer.isVIP ? (offer.isBox ? "Boxes" : "Packs") : offer.isBox ? "Box" : "Pack";
  const double total = offer.price * quantity;
  // Events about packs report the balance after the purchase, all others the balance before it.
  const int balance = offer.isBox || offer.isVIP ? coins : Me().score.coins;
  QVariantMap more;  // sent with both events below
  if (offer.isBox && !offer.isVIP)
    more["isGuestUser"] = GameManager::GetInstance()->IsRegisteredUser() ? "False" : "True";
  if (offer.expires_at > 0 && !offer.isVIP) more["Timer"] = "YES";
  QVariantMap values{
      {"Status", status}, {"StoreDrivenFrom", drivenFrom}, {"Quantity", quantity}, {"CoinBalance", balance}};
  QString event = kind;
  if (offer.isVIP) {
    event = "VIP";
    values.insert({{"PurchaseThrough", through},
                   {"VipName", offer.name},
                   {"ProductName", offer.name},
                   {"ProductType", kind},
                   {"ProductPrice", offer.price},
                   {"TotalPrice", total}});
  } else if (offer.isBox) {
    values.insert({{"BoxName", offer.name},
                   {"Price", total},
                   {"CurrentLevel", Me().score.level},
                   {"isOfferedBox", int(offer.discount > 0)}});
  } else {
    const bool isContest = offer.pack_type == "Contest";
    if (isContest) event = "ContestPack";
    values.insert({{"PurchaseThrough", through},
                   {isContest ? "ContestPackName" : "PackName", offer.name},
                   {"PackPrice", offer.price},
                   {"TotalPrice", total}});
  }
  values.insert(more);
  AnalyticsManager::FireAnalyticsEvent(event, values);
  if (!isSuccess) return;
  if (!offer.isBox && !offer.isVIP)
    EngagementService::Send("install", "pack_purchase",
                            {{"af_Qty", "1"},
                             {"af_Price", QString::number(offer.price)},
                             {"af_isOfferedPack", offer.discount > 0 ? "1" : "0"}});
  if (offer.isForCoins) return;
  more.insert({{"StoreDrivenFrom", drivenFrom},
               {"ProductType", kind},
               {"ProductName", offer.name},
               {"Price", offer.price},
               {"CoinBalance", balance}});
  AnalyticsManager::FireAnalyticsEvent("Purchase", more);
}
