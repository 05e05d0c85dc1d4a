#include "minigames/wheel/spinwheel_pack_and_cards_rewards.h"

#include "minigames/wheel/wheel_reward_data.h"
#include "shell/play_sound_manager.h"

void SpinwheelPackAndCardsRewards::Open(const WheelRewardsData& data, const QString& trigger,
                                        const Callback<>& closed) {
  const char path[] = "Prefabs/SpinWheel/SpinwheelPackAndCardsRewards";
  if (auto* view = PopUpView::Open<SpinwheelPackAndCardsRewards>(path)) view->SetData(data, trigger, closed);
}

void SpinwheelPackAndCardsRewards::SetData(const WheelRewardsData& data, const QString& trigger,
                                           const Callback<>& closed) {
  mTrigger = trigger;
  mCallback = closed;
  text = WheelRewardData::TextOf(data);
  isCard = data.RewardType() == CommonRewardType::Cards;
  isCard ? mImageCard->Show(data, false) : mImagePack->Load(data.image_url);
  emit changed();
  mAnimator->Play(trigger);
}

void SpinwheelPackAndCardsRewards::OnBack() { IsPreview() ? OnEndDrag() : OnEnableClaimButton(); }

void SpinwheelPackAndCardsRewards::OnEnableClaimButton() {
  canClaim = !IsPreview() && !isClosing;
  emit changed();
}

void SpinwheelPackAndCardsRewards::Close(const QString& trigger) {
  if (std::exchange(isClosing, true)) return;
  canClaim = false;
  emit changed();
  mAnimator->Play(trigger);
}

void SpinwheelPackAndCardsRewards::OnPlayCloseSound() {
  PlaySoundManager::PlaySound(ESoundEffect::swipe_cards_album);
}

void SpinwheelPackAndCardsRewards::OnDestoryObject() {
  std::exchange(mCallback, {})();
  Destroy(this);
}
