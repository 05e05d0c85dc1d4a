#include "store/coin_bundle_purchase.h"

#include "api/models/store_purchase.h"
#include "engine/frames.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/engagement_service.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/purchase/purchase_item.h"
#include "shell/vip_manager.h"

void CoinBundlePurchase::Start(Callback<> bought) const {
  const auto ended = [purchase = *this, bought](bool success, const QString& reply) {
    if (reply == "NotReserved") return;
    purchase.Report(success ? "Success" : "FAIL");
    if (!success && reply != "UserCancelled" && reply != "TimedOut") CoinsPopUp::OnPaymentFailed();
    if (!success) return;
    purchase.Grant(reply);
    bought();
  };
  PurchaseWithMoney("coins", bundle._id, bundle.app_bundle_identifier, {GameManager::GetInstance(), ended});
}

// Adds the coins to the displayed balance right away, without waiting for the user record to reload.
void CoinBundlePurchase::Grant(const QString& reply) const {
  GameManager* game = GameManager::GetInstance();
  const auto purchase = FromJson<PurchaseResponse>(reply.toUtf8());
  if (purchase && purchase->data.referralData.ben_coins > 0)
    GrantReferralBonus(purchase->data.referralData.ben_coins);
  PlaySoundManager::PlaySound(ESoundEffect::coins_Purchase);
  if (TopPanel* bar = UIManager::Instance()->UINatigationController->topPanel) bar->ShowAbovePopUps();
  game->dataHandler->AddLocalUserScore(CommonRewardType::Coins, bundle.no_of_coins, "IAP");
  Frames::After(game, 1,
                [game, hours = bundle.no_of_vip_hours] { game->vipManager->Celebrate(hours * 3600); });
}

void CoinBundlePurchase::GrantReferralBonus(int bonus) const {
  GameManager::GetInstance()->dataHandler->AddLocalUserScore(CommonRewardType::Coins, bonus, "ReferralBonus");
  Inform("INFORMATION", QString("Congratulations on your referral reward!\n"
                                "You have received <color=#FFC300FF>%1</color> extra coins bonus.\n"
                                "Refer more people to the app to keep the rewards coming!")
                            .arg(bonus));
  AnalyticsManager::FireAnalyticsEvent("ReferralBonus", {{"Price", bundle.price}, {"Bonus", bonus}});
}

void CoinBundlePurchase::Report(const QString& status) const {
  AnalyticsManager::FireAnalyticsEvent("Coins", {{"Status", status},
                                                 {"StoreDrivenFrom", drivenFrom},
                                                 {"CoinBalance", coins},
                                                 {"CoinPackName", bundle.bundle_name},
                                                 {"CoinPackPrice", bundle.price}});
  if (status != "Success") return;
  AnalyticsManager::FireAnalyticsEvent("Purchase", {{"StoreDrivenFrom", drivenFrom},
                                                    {"ProductType", "Coins"},
                                                    {"ProductName", bundle.bundle_name},
                                                    {"Price", bundle.price},
                                                    {"CoinBalance", coins}});
  EngagementService::Send("install", "af_purchase",
                          {{"af_currency", "USD"},
                           {"af_revenue", QString::number(bundle.price)},
                           {"af_quantity", QString::number(bundle.no_of_coins)}});
}
