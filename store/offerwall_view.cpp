#include "store/offerwall_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "shell/ads_helper.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

namespace {

constexpr double kPause = 4;  // seconds in which an offer that was just finished is counted

int Claimable(const UserDetailsResponseModel& user) {
  const int offers = user.score.offer_wall_balence, videos = user.videoAd_balence;
  return offers > 0 || videos > 0 ? offers + videos : 0;
}

// Whatever becomes of the panel.
void Claim(int balance) {
  GameManager* game = GameManager::GetInstance();
  const auto claimed = [=](bool success, const Score& score) {
    if (!success) return;
    game->dataHandler->AddLocalUserScore(CommonRewardType::Coins, balance, "Ads");
    UserDetailsResponseModel& user = Me();
    user.score = score;
    user.videoAd_balence = 0;
  };
  game->apiHandler->ClaimOfferwallCurrency(Waiting(game, claimed));
}

}  // namespace

void OfferwallView::ShowBanner() { GameManager::GetInstance()->adsHelper->ShowBanner(); }
void OfferwallView::ShowVideo() { GameManager::GetInstance()->adsHelper->ShowVideo(); }

void OfferwallView::ClaimOfferwallCoins() {
  claimButton->setEnabled(false);
  Frames::After(this, kPause, [this, wait = std::make_shared<Wait>(this)] { AskServer(); });
}

void OfferwallView::AskServer() {
  const auto answered = [this](const UserDetailsResponseModel* user) {
    claimButton->setEnabled(true);
    if (!user) return;
    const int balance = Claimable(*user);
    if (!balance)
      return Inform("Message",
                    "No rewards to claim yet, try again later. \nWatch a video or visit offer wall to earn "
                    "rewards. ");
    Confirm("Message", QString("You have %1 coins ready to claim! Do you want to claim now?").arg(balance),
            {"NO", "YES"}, {this, [=, this] { Claim(balance); }});
  };
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true, Waiting(this, answered));
}
