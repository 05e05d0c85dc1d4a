#include "trading/trade_sides.h"

#include "engine/tween.h"
#include "shell/play_sound_manager.h"

void TradeSides::OnCreated() {
  connect(gives, &TradeCards::changed, this, [this] { Set(false, 0); });
}

void TradeSides::ShowBid(const std::vector<Card>& cards) {
  wants->SetData(cards);
  Set(true, swap_);
}

void TradeSides::Swap(QQuickItem* screen, std::function<void()> then) {
  PlaySoundManager::PlaySound(ESoundEffect::packOpening_cards_comeout);
  auto* blocker = new Tappable(screen);  // blocks taps during the animation
  blocker->sound.clear();
  blocker->setZ(1000);
  FillParent(blocker, screen);
  const auto update = [sides = QPointer(this)](double swap) {
    if (sides) sides->Set(sides->isBid_, swap);
  };
  Tween::Sequence(screen)
      .Then(Tween::Value(screen, 0, 1, 0.75, update).Ease(QEasingCurve::InOutCubic))
      .Then(Tween::Wait(0.2))
      .OnDone([blocker, then = std::move(then)] {
        Destroy(blocker);
        then();
      });
}

void TradeSides::Set(bool isBid, double swap) {
  if (isBid == isBid_ && swap == swap_) return;
  isBid_ = isBid;
  swap_ = swap;
  emit changed();
}
