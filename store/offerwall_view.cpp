#include "store/offerwall_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "shell/ads_helper.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_moving_animation.h"
#include "shell/navigation/ui_manager.h"

int OfferwallView::Coins() const {
  const int offers = Me().score.offer_wall_balence, videos = Me().videoAd_balence;
  return offers > 0 || videos > 0 ? offers + videos : 0;
}

void OfferwallView::OnFirstActive() {
  constexpr double kCountingTime = 4;  // seconds the server needs to credit the coins for a completed offer
  GameManager* game = GameManager::GetInstance();
  game->dataHandler->OnUserDetails.Listen({this, [this] { emit changed(); }});
  game->adsHelper->OnEarned.Listen({this, [=, this] {
                                      Frames::Stop(counting_);
                                      counting_ = Frames::After(this, kCountingTime, [game] {
                                        game->dataHandler->GetUpdatedUserDetails(true);
                                      });
                                    }});
  game->dataHandler->GetUpdatedUserDetails(true);
}

void OfferwallView::ShowBanner() { GameManager::GetInstance()->adsHelper->ShowBanner(); }
void OfferwallView::ShowVideo() { GameManager::GetInstance()->adsHelper->ShowVideo(); }

void OfferwallView::ClaimOfferwallCoins() {
  claimButton->setEnabled(false);
  RunTask(this, StartClaim());
}

Task OfferwallView::StartClaim() {
  const BusyIndicator busy(this);
  while (Frames::IsRunning(counting_)) co_await Seconds(0.1);
  ConfirmClaim();
}

// Asks the user to confirm the claim. Reloads the user record first, because the number of coins may be out
// of date.
void OfferwallView::ConfirmClaim() {
  const auto answered = [this](const UserDetailsResponseModel* user) {
    claimButton->setEnabled(true);
    if (!user) return;
    const int balance = Coins();
    if (!balance)
      return Inform("Message",
                    "No rewards to claim yet, try again later. \nWatch a video or visit offer wall to earn "
                    "rewards. ");
    Confirm("Message", QString("You have %1 coins ready to claim! Do you want to claim now?").arg(balance),
            {"NO", "YES"}, {this, [=, this] { Claim(balance); }});
  };
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true, WithScreenBlocked(this, answered));
}

// The user gets the coins even if they close this screen before the reply arrives.
void OfferwallView::Claim(int balance) {
  GameManager* game = GameManager::GetInstance();
  const auto claimed = [=, view = QPointer(this)](bool success, const Score& score) {
    if (!success) return;
    game->dataHandler->AddLocalUserScore(CommonRewardType::Coins, balance, "Ads");
    UserDetailsResponseModel& user = Me();
    user.score = score;
    user.videoAd_balence = 0;
    if (!view) return;
    CoinsMovingAnimation::Play(view->net);
    emit view->changed();
  };
  APIHandler::GetInstance()->ClaimOfferwallCurrency(WithScreenBlocked(game, claimed));
}
