#include "cardhunter/free_covers.h"

#include "api/api_handler.h"
#include "cardhunter/card_hunter_controller.h"
#include "cardhunter/daily_bonus_data.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/game_manager.h"
#include "shell/play_sound_manager.h"

void FreeCovers::GetRemainingTimeForReward() {
  const auto known = [this](bool success, qint64, int freeTime) {
    success ? StartCountdown(freeTime / 1000)
            : RetryIfTimedOut(this, [this] { GetRemainingTimeForReward(); });
  };
  APIHandler::GetInstance()->GetStoreForCovers("0", {this, known});
}

bool FreeCovers::OnCollectReward() {
  if (!canClaim) return false;
  GameManager* game = GameManager::GetInstance();
  // The callback belongs to the GameManager, which exists as long as the app runs, so the pop-up with the new
  // covers opens even if the user has left the map.
  const auto answered = [game, tile = QPointer(this)](bool success, const ClaimCoverResponseData& covers) {
    if (tile && success) tile->ClearStatus();
    if (tile) tile->GetRemainingTimeForReward();
    CardHunterController* hunter = CardHunterController::Get();
    if (hunter && success) {
      hunter->AddCovers(CoverType::baseCove, covers.b_cvrs);
      hunter->AddCovers(CoverType::insertCover, covers.i_cvrs);
    } else if (hunter) {
      hunter->UpdateCovers();
    }
    if (!success) return;
    PlaySoundManager::PlaySound(ESoundEffect::claim_Reward);
    if (auto* popUp = PopUpView::Open<DailyBonusData>("Prefabs/CardHunter/ClaimCoversPopUp"))
      popUp->SetCoversInfo(covers.b_cvrs, covers.i_cvrs);
    AnalyticsManager::FireAnalyticsEvent("ClaimSleeves");
    game->claimedFreeSleeves = true;
  };
  APIHandler::GetInstance()->ClaimCovers(WithScreenBlocked(game, answered));
  return true;
}
