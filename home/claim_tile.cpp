#include "home/claim_tile.h"

#include "engine/clock.h"
#include "engine/stage.h"
#include "shell/timer.h"

void ClaimTile::OnCreated() {
  Stage::Get()->onResume.Listen({this, [this](double) { Refresh(); }});
}

void ClaimTile::Wait(int seconds) {
  endsAt = Clock::NowSeconds() + (seconds > 0 ? seconds : -1);
  CountDown();
}

void ClaimTile::CountDown() {
  if (!endsAt) return;
  const qint64 left = endsAt - Clock::NowSeconds();
  canClaim = left < 0;  // 00:00:00 is seen for a second, too
  timerText = canClaim ? QString() : Timer::Format(double(left));
  emit changed();
  Frames::Stop(next);
  // Nobody sees the seconds of a hidden one.
  if (!canClaim) next = Frames::After(this, isVisible() ? 1 : double(left + 1), [this] { CountDown(); });
}
