#include "store/store_deal_sale.h"

#include "api/api_handler.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase_item.h"
#include "shell/reward_text.h"
#include "shell/vip_manager.h"

void DealPurchase::Start(Callback<int> sold) const {
  GameManager* game = GameManager::GetInstance();
  const auto bought = [=, sale = *this](int left) {
    const auto coins = std::ranges::find(sale.rules, CommonRewardType::Coins, &DealsReward::RewardType);
    if (coins != sale.rules.end())
      game->dataHandler->AddLocalUserScore(CommonRewardType::Coins, coins->no_of_coins, sale.source);
    QStringList got;
    for (const DealsReward& rule : sale.rules)
      if (rule.cnt > 0) got << RewardText(rule.cnt, rule.RewardType());
    QString thanks = "Thank you for your purchase.";
    if (!got.isEmpty()) thanks += " You got " + got.join(", ") + '.';
    if (std::ranges::count(sale.rules, CommonRewardType::Pack, &DealsReward::RewardType))
      thanks += " Find your packs in the album, under PACKS.";
    Inform("INFORMATION", thanks, {game, [=] { game->vipManager->Celebrate(sale.vipHours * 3600); }});
    sold(left);
  };
  const auto counted = [=, sale = *this](bool success, int left, bool timedOut) {
    if (timedOut) return OfferReload(NetworkProblem::Slow, {game, [=] { sale.Start(sold); }});
    if (!success) return;
    if (left <= 0) return Inform("INFORMATION", "This item is out of stock");
    PurchaseWithMoney("deal", sale.id, sale.productId, {game, [=](bool success, const QString&) {
                                                          if (success) bought(left);
                                                        }});
  };
  APIHandler::GetInstance()->GetDealAvailableCount(id, WithScreenBlocked(game, counted));
}
