#include "minigames/mini_game_reward_pop_up_view.h"

#include "minigames/claim_rewar_cell.h"
#include "minigames/claimed_cards_pop_up_view.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/vip_manager.h"

void MiniGameRewardPopUpView::Open(const std::vector<BaseReward>& rewards, const MysteryBoxClaimData& claimed,
                                   const QString& source, Callback<> closed) {
  auto* view = rewards.empty()
                   ? nullptr
                   : PopUpView::Open<MiniGameRewardPopUpView>("Prefabs/MiniGames/MiniGameRewardPopUp");
  if (!view) return closed();
  view->rewards = rewards;
  for (const MysteryBoxPack& pack : claimed.pack)
    view->claimedCardsList.insert(view->claimedCardsList.end(), pack.cards.begin(), pack.cards.end());
  view->closed_ = std::move(closed);
  view->SetData(source);
}

void MiniGameRewardPopUpView::SetData(const QString& source) {
  GameManager* game = GameManager::GetInstance();
  for (const BaseReward& reward : rewards) {
    if (auto* row = Templates::Create<ClaimRewarCell>("Prefabs/MiniGames/ClaimRewardCell", rewardsParent))
      row->Load(reward);
    game->dataHandler->AddLocalUserScore(reward.RewardType(), reward.cnt, source);
  }
  if (Count(CommonRewardType::VIP)) game->vipManager->CheckUserVIP();
  game->OnNewCards();
  PlaySoundManager::PlaySound(ESoundEffect::mysterybox_final_rewards_popup);
  emit changed();
}

int MiniGameRewardPopUpView::Count(CommonRewardType kind) const {
  const auto reward = std::ranges::find(rewards, kind, &BaseReward::RewardType);
  return reward == rewards.end() ? 0 : reward->cnt;
}

// Whoever has seen his cards is done.
void MiniGameRewardPopUpView::OnViewCardsButtonAction() {
  SetActive(false);
  ClaimedCardsPopUpView::Open(Count(CommonRewardType::Pack), claimedCardsList,
                              {this, [this] { OnCancelAction(); }});
}

void MiniGameRewardPopUpView::OnDestroyed() {
  if (GameManager* game = GameManager::GetInstance())
    game->vipManager->Celebrate(Count(CommonRewardType::VIP) * 3600);
  closed_();
}
