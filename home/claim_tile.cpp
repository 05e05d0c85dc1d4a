#include "home/claim_tile.h"

#include "engine/clock.h"
#include "shell/timer.h"

void ClaimTile::Wait(int seconds) {
  readyAt = Clock::NowSeconds() + qMax(0, seconds);
  Frames::Stop(countdown);
  countdown = Frames::Every(this, 1, [this] { CountDown(); });
  CountDown();
}

void ClaimTile::CountDown() {
  const qint64 left = readyAt - qint64(Clock::NowSeconds());
  canClaim = left <= 0;
  timerText = canClaim ? QString() : Timer::Format(double(left));
  if (canClaim) Frames::Stop(countdown);
  emit changed();
}
