#include "shell/claim_tile.h"

#include "api/server_clock.h"
#include "engine/stage.h"
#include "shell/format_time.h"

void ClaimTile::OnCreated() {
  Refresh();
  Stage::Get()->onResume.Listen({this, [this](double) { Refresh(); }});
}

void ClaimTile::SetHeld(bool held) {
  isHeld = held;
  emit changed();
}

void ClaimTile::ClearStatus() {
  countdown.Stop();
  canClaim = false;
  timerText.clear();
  emit changed();
}

void ClaimTile::StartCountdown(qint64 seconds) {
  // The extra second lets the countdown show 00:00:00 before the reward is ready.
  const qint64 readyAt = ServerClock::Now() + (seconds > 0 ? seconds + 1 : 0);
  countdown.Begin(readyAt, {this, [this](qint64 left) {
                              canClaim = !left;
                              timerText = canClaim ? QString() : FormatClock(left - 1);
                              emit changed();
                            }});
}
