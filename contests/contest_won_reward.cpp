#include "contests/contest_won_reward.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/markup.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_moving_animation.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"

void ContestWonReward::Open(const OtherUser& team) {
  const BaseView* screen = UIManager::Instance()->CurrentView();
  // If the cards fail to load, shows the prize without them.
  const auto answer = [=](bool success, const UserRewardsData& won, bool timedOut) {
    if (timedOut) return OfferReload(NetworkProblem::Slow, {screen, [=] { Open(team); }});
    if (!success) return;
    const auto show = [won, indicator = std::make_shared<BusyIndicator>(screen)](
                          bool, const ContestTeamDetail& detail) {
      indicator->End();
      if (auto* view = PopUpView::Open<ContestWonReward>("Prefabs/Contest/ContestWinRewardPopUp"))
        view->SetWonData(won, detail);
    };
    APIHandler::GetInstance()->GetContestTeamDetailsWithPoints(team.u_team_id, {screen, show});
  };
  APIHandler::GetInstance()->GetContestUserRewards(team.contest_id, team.u_team_id, team.user_id,
                                                   WithScreenBlocked(screen, answer));
}

void ContestWonReward::SetWonData(const UserRewardsData& won, const ContestTeamDetail& team) {
  won_ = won;
  cards_ = BestFirst(ScoredCardsOf(team));
  prize->SetData(won.rewards, Rank(), Rank(), Rank() - 1);
  emit changed();
}

QString ContestWonReward::ContestName() const { return Markup::Escape(won_.name); }

QString ContestWonReward::NoRewardsText() const {
  if (!won_.rewards.empty()) return {};
  return won_.reward_status == "PROCESSED" ? "NO REWARDS\n\nBETTER LUCK NEXT TIME"
                                           : "LIVE GAME IS RUNNING\n\nCOME BACK LATER";
}

void ContestWonReward::OnAnimationStep(AnimationStep step) {
  static constexpr ESoundEffect sounds[] = {
      ESoundEffect::mysterybox_tap_box, ESoundEffect::minigame_GroundHit,
      ESoundEffect::packOpening_cards_comeout, ESoundEffect::mysterybox_final_rewards_popup};
  PlaySoundManager::PlaySound(sounds[step]);
  if (step == Prize) FetchCoins();
}

// Shows coins flying to the balance if the app still displays the balance from before the prize. The server
// added the prize when the games ended.
void ContestWonReward::FetchCoins() {
  areCoinsFetched_ = true;
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  const auto show = [=, this, before = Me().score.coins](const UserDetailsResponseModel* user) {
    const int change = user ? user->score.coins - before : 0;
    const auto coins = std::ranges::find(won_.rewards, CommonRewardType::Coins, &ContestReward::RewardType);
    if (change <= 0 || coins == won_.rewards.end()) return;
    UIManager::Instance()->UINatigationController->topPanel->ShowAbovePopUps();
    data->OnCoinMove({before, change, false});
    CoinsMovingAnimation::Play(coins == won_.rewards.begin() ? prize->reward1 : prize->reward2);
  };
  data->GetUpdatedUserDetails(true, {this, show});
}

// Updates the coin balance even if the user closes the pop-up early.
void ContestWonReward::OnDestroyed() {
  GameManager* game = GameManager::GetInstance();
  if (game && MyRecord() && !won_.rewards.empty() && !areCoinsFetched_)
    game->dataHandler->GetUpdatedUserDetails(true);
}
