#include "minigames/wheel/spinwheel_rewards_pop_up.h"

#include "minigames/wheel/wheel_reward_data.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

void SpinwheelRewardsPopUp::Open(const WheelRewardsData& reward, const Callback<>& closed) {
  if (auto* view = PopUpView::Open<SpinwheelRewardsPopUp>("Prefabs/SpinWheel/SpinwheelRewardsPopUp"))
    view->SetData(reward, closed);
}

void SpinwheelRewardsPopUp::SetData(const WheelRewardsData& reward, const Callback<>& closed) {
  callback = closed;
  const CommonRewardType kind = reward.RewardType();
  rewardImage = Icons::GetRewardSprite(kind);
  rewardValueText = WheelRewardData::TextOf(reward);
  if (kind == CommonRewardType::FreeSpin) rewardValueText.remove("FREE ");
  emit changed();
  if (kind != CommonRewardType::Coins) return;
  if (TopPanel* bar = UIManager::Instance()->UINatigationController->topPanel) bar->ShowAbovePopUps();
  GameManager::GetInstance()->dataHandler->AddLocalUserScore(kind, reward.value, "SpinWheel");
}

void SpinwheelRewardsPopUp::ButtonAction() {
  std::exchange(callback, {})();
  Destroy(this);
}
