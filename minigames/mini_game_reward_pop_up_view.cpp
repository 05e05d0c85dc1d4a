#include "minigames/mini_game_reward_pop_up_view.h"

#include "minigames/claim_rewar_cell.h"
#include "minigames/claimed_cards_pop_up_view.h"
#include "minigames/sort_rewards.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/play_sound_manager.h"
#include "shell/vip_manager.h"
#include "store/open_pack.h"

static void Credit(const std::vector<BaseReward>& rewards, const QString& source) {
  GameManager* game = GameManager::GetInstance();
  for (const BaseReward& reward : rewards) {
    const CommonRewardType kind = reward.RewardType();
    game->dataHandler->AddLocalUserScore(kind, reward.cnt, source);
    // Some packs come with VIP time.
    if (kind == CommonRewardType::VIP || kind == CommonRewardType::Pack) game->vipManager->CheckUserVIP();
  }
  game->OnNewCards();
}

void MiniGameRewardPopUpView::Open(const RewardTotals& rewards, const MysteryBoxClaimData& claimed,
                                   const QString& source, Callback<> closed) {
  if (rewards.IsEmpty()) return closed();
  Credit(rewards.List(), source);
  auto* view = PopUpView::Open<MiniGameRewardPopUpView>("Prefabs/MiniGames/MiniGameRewardPopUpView");
  if (!view) {
    QStringList won;
    for (const BaseReward& reward : rewards.List()) won << ClaimRewarCell::TextOf(reward);
    Inform("INFORMATION", "YOU WON " + won.join(", "));
    if (!claimed.pack.empty()) ShowWhereCardsAre();
    return closed();
  }
  view->closed_ = std::move(closed);
  view->SetData(rewards, claimed);
}

void MiniGameRewardPopUpView::SetData(const RewardTotals& rewards, const MysteryBoxClaimData& claimed) {
  rewards_ = rewards;
  std::vector<BaseReward> sorted = rewards.List();
  SortRewards(sorted);
  for (const BaseReward& reward : sorted)
    if (auto* row = Templates::Create<ClaimRewarCell>("Prefabs/MiniGames/ClaimRewarCell", rewardsParent))
      row->Load(reward);
  for (const MysteryBoxPack& pack : claimed.pack)
    claimedCardsList.insert(claimedCardsList.end(), pack.cards.begin(), pack.cards.end());
  PlaySoundManager::PlaySound(ESoundEffect::mysterybox_final_rewards_popup);
  emit changed();
}

// Hides this pop-up while the cards are shown, and closes it when the user closes the cards.
void MiniGameRewardPopUpView::OnViewCardsButtonAction() {
  ClaimedCardsPopUpView::Open(rewards_.Of(CommonRewardType::Pack), claimedCardsList,
                              {this, [this] { Destroy(this); }});
  SetActive(false);
}

void MiniGameRewardPopUpView::OnDestroyed() {
  if (GameManager* game = GameManager::GetInstance())
    game->vipManager->Celebrate(rewards_.Of(CommonRewardType::VIP) * 3600);
  closed_();
}
