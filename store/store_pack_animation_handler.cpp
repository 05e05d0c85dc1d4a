#include "store/store_pack_animation_handler.h"

#include "engine/templates.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"

void StorePackAnimationHandler::Play(const std::shared_ptr<const PackOpening>& opening, const Sprite& bottom,
                                     const Sprite& top) {
  QQuickItem* canvas = UIManager::Instance()->UINatigationController->topCanvasTrans;
  if (!canvas) return;
  auto* view = Templates::Create<StorePackAnimationHandler>("Prefabs/Store/StorePackAnimSet", canvas);
  if (!view) return;
  FillParent(view, canvas);
  view->SetPackImages(opening, bottom, top);
}

void StorePackAnimationHandler::SetPackImages(const std::shared_ptr<const PackOpening>& opening,
                                              const Sprite& bottom, const Sprite& top) {
  opening_ = opening;
  bottomArt_ = bottom;
  topArt_ = top;
  coverHold_ = UIManager::Instance()->UINatigationController->Cover();
  alertsHold_ = UIManager::Instance()->alertViewController->SuspendAlerts();
  SetUpInitialCards();
  PlaySoundManager::PlaySound(ESoundEffect::pack_Purchase);
  if (!packAnimator->Play("Purchase")) PopupFinished();
}

// Loads the first cards while the pack is still closed, so that their images are ready when the cards come
// out.
void StorePackAnimationHandler::SetUpInitialCards() {
  for (QQuickItem* item : cardGroup->childItems())
    if (auto* card = qobject_cast<StoreCardView*>(item)) mCards.append(card);
  for (StoreCardView* card : mCards) {
    if (mNextIndex < Count())
      card->SetData(opening_->cards[mNextIndex], mNextIndex);
    else
      card->SetActive(false);
    ++mNextIndex;
  }
  emit changed();
}

void StorePackAnimationHandler::OnPlayPackCuttingSound() {
  if (!isOver_) PlaySoundManager::PlaySound(ESoundEffect::pack_opening_slash);
}

void StorePackAnimationHandler::OnCardsComeOut() {
  if (!isOver_) PlaySoundManager::PlaySound(ESoundEffect::packOpening_cards_comeout);
}

void StorePackAnimationHandler::PopupFinished() {
  if (isOver_ || isReady_) return;
  isReady_ = swipeDirectionHelper->allowSwiping = true;
  RevealFrontCard();
}

// Shows the front card's rarity, serial number and number of copies, and plays its sound and light effects.
void StorePackAnimationHandler::RevealFrontCard() {
  const Card& card = Front()->Item();
  const ECardType type = card.CardType();
  const bool isLimited = type == ECardType::BaseLimited || type == ECardType::LimitedInsert;
  mTextRarityType = type == ECardType::BaseLimited       ? "BASE LIMITED"
                    : type == ECardType::UnLimitedInsert ? "RARE CARD"
                    : type == ECardType::LimitedInsert   ? "SUPER RARE CARD"
                                                         : "";
  mTextUserCount = isLimited ? QString::number(card.card_count) : QString();
  mTextGlobalCount = isLimited ? card.card_limit : QString();
  mTextRarityCount =
      isLimited ? QString("%1/%2").arg(card.card_serial_number).arg(card.card_limit) : QString();
  emit changed();
  reveal_.Stop();
  PlaySoundManager::PlaySound(
      &reveal_, PlaySoundManager::GetAudioClip(type == ECardType::LimitedInsert
                                                   ? ESoundEffect::packOpening_Limited_Card_Reveal
                                                   : ESoundEffect::packOpening_Regular_Card_Reveal));
  if (type != ECardType::Base) PlaySoundManager::PlaySound(ESoundEffect::packOpening_InsertAndLimitedText);
  mBottomPanelAnimator->Play(type == ECardType::Base ? "Base" : "Special");
}

void StorePackAnimationHandler::TapAction() {
  if (isReady_ && !isOver_ && Front() != leaving_) Front()->TapAction();
}

void StorePackAnimationHandler::SlideDown(QPointF swipe) {
  if (leaving_) leaving_->FinishAnimation();
  if (!isReady_ || isOver_ || leaving_) return;
  leaving_ = Front();
  reveal_.Stop();
  leaving_->SlideDown(swipe);
}

// Brings the next card to the front, and moves up the card behind it.
void StorePackAnimationHandler::OnMoveDownMid() {
  if (isOver_ || !leaving_ || Front() != leaving_) return;
  rarities_.append(leaving_->Rarity());
  mCards.move(0, mCards.size() - 1);
  for (StoreCardView* card : mCards)
    if (card != leaving_ && card->Place() && card->Place() % 2 == mNextIndex % 2)
      card->MoveTo(qMax(0, card->Place() - 2));
  if (Seen() < Count()) RevealFrontCard();
}

void StorePackAnimationHandler::OnMoveDownCompleted() {
  OnMoveDownMid();
  StoreCardView* card = std::exchange(leaving_, nullptr);
  if (isOver_ || !card) return;
  if (mNextIndex < Count())
    card->SetData(opening_->cards[mNextIndex], mNextIndex % 2 ? 3 : 4);
  else
    card->SetActive(false);
  ++mNextIndex;
  if (Seen() == Count()) OnPackUnlockAnimationFinished();
}

void StorePackAnimationHandler::CloseButtonAction() { OnPackUnlockAnimationFinished(); }

// Ends the animation after the last card, or when the user skips the rest. Further calls have no effect.
void StorePackAnimationHandler::OnPackUnlockAnimationFinished() {
  if (std::exchange(isOver_, true)) return;
  opening_->isSeen = true;
  reveal_.Stop();
  emit changed();
  // After fading out, wait a moment before destroying the view, because Qt Quick 3D may still be rendering it
  // on another thread.
  Tween::Sequence(this).Then(Tween::Fade(this, 0, 0.3)).Then(Tween::Wait(0.05)).Then([this] {
    Destroy(this);
  });
}
