#include "store/deal_purchase.h"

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
  const auto bought = [=, purchase = *this](int left) {
    const auto coins = std::ranges::find(purchase.rules, CommonRewardType::Coins, &DealsReward::RewardType);
    if (coins != purchase.rules.end())
      game->dataHandler->AddLocalUserScore(CommonRewardType::Coins, coins->no_of_coins, purchase.source);
    QStringList items;
    for (const DealsReward& rule : purchase.rules)
      if (rule.cnt > 0) items << RewardText(rule.cnt, rule.RewardType());
    QString thanks = "Thank you for your purchase.";
    if (!items.isEmpty()) thanks += " You got " + items.join(", ") + '.';
    if (std::ranges::count(purchase.rules, CommonRewardType::Pack, &DealsReward::RewardType))
      thanks += " Find your packs in the album, under PACKS.";
    Inform("INFORMATION", thanks, {game, [=] { game->vipManager->Celebrate(purchase.vipHours * 3600); }});
    sold(left);
  };
  const auto counted = [=, purchase = *this](bool success, int left, bool timedOut) {
    if (timedOut) return OfferReload(NetworkProblem::Slow, {game, [=] { purchase.Start(sold); }});
    if (!success) return;
    if (left <= 0) return Inform("INFORMATION", "This item is out of stock");
    PurchaseWithMoney("deal", purchase.id, purchase.productId, {game, [=](bool success) {
                                                                  if (success) bought(left);
                                                                }});
  };
  APIHandler::GetInstance()->GetDealAvailableCount(id, WithScreenBlocked(game, counted));
}
