#include "minigames/boxes/mystery_box_animation_handler.h"

#include "minigames/boxes/mystery_game_play.h"
#include "shell/icons.h"
#include "shell/play_sound_manager.h"

void MysteryBoxAnimationHandler::IntialMysteryData(MysteryGamePlay* gamePlay, int currentLevel) {
  board_ = gamePlay;
  look_ = LookAt(currentLevel);
  canPick_ = true;
  SetActive(true);
  boxAnimator->Play("Start");
  emit changed();
}

void MysteryBoxAnimationHandler::SetMysteryFullData(const MysteryBasket& basket) {
  using enum CommonRewardType;
  rewardType_ = basket.RewardType();
  const bool isCounted =
      basket.cnt > 1 || rewardType_ == HardCovers || rewardType_ == Sleeves || rewardType_ == VIP;
  countText = isCounted ? QString::number(basket.cnt) : QString();
  rewardIcon = Icons::GetRewardSprite(rewardType_);
  packName.clear();
  if (rewardType_ == Pack) {
    packName = basket.item_list.empty() ? "PACK" : basket.item_list[0].pack_display_name.toUpper();
    packImage->Load(basket.image_url);
  }
  emit changed();
}

int MysteryBoxAnimationHandler::Counter() const {
  using enum CommonRewardType;
  switch (rewardType_) {
    case Coins:
      return 0;
    case Pack:
      return 1;
    case HardCovers:
    case Sleeves:
      return 2;
    case VIP:
      return 3;
    default:
      return -1;
  }
}

void MysteryBoxAnimationHandler::SelectedAnimation() {
  canPick_ = false;
  boxAnimator->Play("Selected");
  PlaySoundManager::PlaySound("mysterybox_shake", false, 0.3);
  emit changed();
}

void MysteryBoxAnimationHandler::MoveAside(const QString& clip) {
  canPick_ = false;
  boxAnimator->Play(clip);
  emit changed();
}

void MysteryBoxAnimationHandler::OnClickedBox() {
  if (board_) board_->CheckBox(boxNumber);
}

void MysteryBoxAnimationHandler::OnLightSeen() {
  PlaySoundManager::PlaySound("mysterybox_light");
  if (board_) board_->LowerMusic();
}

void MysteryBoxAnimationHandler::OnRewardReveal() {
  PlaySoundManager::PlaySound(IsFoul() ? ESoundEffect::mysterybox_fumble
                                       : ESoundEffect::mysterybox_reward_reveal);
  if (board_) board_->SetMusic(!IsFoul());
}

void MysteryBoxAnimationHandler::OnBoxOpen() {
  PlaySoundManager::PlaySound(ESoundEffect::mysterybox_box_zoomin);
  if (board_ && look_ == Jackpot) board_->ShowCongratulations();
}

void MysteryBoxAnimationHandler::OnBoxClose() {
  PlaySoundManager::PlaySound(ESoundEffect::mysterybox_box_disappear);
}

void MysteryBoxAnimationHandler::OnEndMysteryBoxAnimationEnd() {
  if (board_) board_->OnAnimationOver();
}
