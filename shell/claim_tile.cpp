#include "shell/claim_tile.h"

#include "api/server_clock.h"
#include "engine/stage.h"
#include "shell/format_time.h"

void ClaimTile::OnCreated() {
  Refresh();
  // While the tile is hidden, the countdown doesn't emit changed() every second.
  connect(this, &QQuickItem::visibleChanged, this, &ClaimTile::changed, Qt::QueuedConnection);
  Stage::Get()->onResume.Listen({this, [this] { Refresh(); }});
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
  const auto show = [this](qint64 left) {
    const bool couldClaim = std::exchange(canClaim, !left);
    timerText = canClaim ? QString() : FormatClock(left - 1);
    if (isVisible() || canClaim != couldClaim) emit changed();
  };
  // The callback isn't owned by this item, because it must also run while the tile is hidden: the home screen
  // highlights its REWARDS tab when a reward is ready.
  countdown.Begin(readyAt, {&countdown, show});
}
