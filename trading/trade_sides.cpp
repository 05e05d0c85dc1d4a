#include "trading/trade_sides.h"

#include "engine/tween.h"
#include "shell/play_sound_manager.h"

void TradeSides::OnCreated() {
  connect(gives, &TradeCards::filled, this, [this] {
    isBid_ = false;
    Set(0);
  });
}

void TradeSides::ShowBid(const std::vector<Card>& cards) {
  wants->SetData(cards);
  isBid_ = true;
  emit changed();
}

void TradeSides::Swap(QQuickItem* screen, std::function<void()> then) {
  PlaySoundManager::PlaySound(ESoundEffect::packOpening_cards_comeout);
  auto* blocker = new Tappable(screen);  // blocks taps during the animation
  blocker->sound.clear();
  blocker->setZ(1000);
  FillParent(blocker, screen);
  const auto update = [sides = QPointer(this)](double swap) {
    if (sides) sides->Set(swap);
  };
  Tween::Sequence(screen)
      .Then(Tween::Value(screen, 0, 1, 0.75, update).Ease(QEasingCurve::InOutCubic))
      .Then(Tween::Wait(0.2))
      .OnDone([blocker, then = std::move(then)] {
        Destroy(blocker);
        then();
      });
}

void TradeSides::Set(double swap) {
  swap_ = swap;
  emit changed();
}
