#include "account/refer_friend_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/account.h"
#include "api/settings.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/social_share.h"

static void Share(const QString& code) {
  SocialShare::ShareInfoOnly(
      QString("Hey Collector! Join me on Tolm! Download the ZKL Tolm App now and sign up to use the code "
              "\"%1\" to "
              "engage in the exclusive collecting and trading card app of ZKL\n%2\n%3")
          .arg(code, Settings::StorePage("appStore"), Settings::StorePage("googlePlay")),
      "You have been referred to ZKL Tolm!");
  AnalyticsManager::FireActivity("Refer");
}

// Loads the terms of the referral bonus. If that fails, the QML template's default texts stay.
void ReferFriendView::OnFirstActive() {
  AnalyticsManager::FirePage("Referral Screen");
  APIHandler::GetInstance()->GetReferralSettings(
      {this, [this](bool success, const ReferralBonus& bonus, double minPurchase) {
         if (success) ShowTerms(bonus, minPurchase);
       }});
}

void ReferFriendView::ShowTerms(const ReferralBonus& bonus, double minPurchase) {
  minPurchaseText =
      QString(
          "Your friend must make the first purchase of minimum <color=#FFC300FF>$%1</color> for you to "
          "receive the reward")
          .arg(minPurchase);
  selfBonusText =
      QString("You receive <color=#FFC300FF>%1</color> coins as a referral bonus").arg(bonus.ref_coins);
  termsText =
      QString(
          "TO EARN THE REFERRAL REWARD, YOUR FRIEND NEEDS TO INSTALL THE APP, SIGN UP AND ENTER THE "
          "REFERRAL CODE WHICH WAS SHARED BY YOU.\n\nTHIS REFERRAL BONUS REWARD IS ONLY APPLICABLE TO A "
          "NEW USER AND THEIR FIRST IAP OF MIN <color=#FFC300FF>%1</color> USD.")
          .arg(minPurchase);
  emit changed();
}

void ReferFriendView::OnInviteButtonAction() {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  if (const QString code = Me().referral_code; !code.isEmpty()) return Share(code);
  APIHandler::GetInstance()->GetUserReferralCode(
      WithScreenBlocked(this, [](bool success, const QString& code) {
        if (success) Share(code);
      }));
}
