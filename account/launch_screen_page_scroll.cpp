#include "account/launch_screen_page_scroll.h"

#include <cmath>

#include "engine/clock.h"

void LaunchScreenPageScroll::OnActivated() { turning = RunTask(this, Turn()); }
void LaunchScreenPageScroll::OnDeactivated() { turning.Stop(); }

Task LaunchScreenPageScroll::Turn() {
  co_await Seconds(2);
  while (true) {
    UpdateBanner();
    co_await Seconds(3);
  }
}

void LaunchScreenPageScroll::UpdateBanner() {
  const int last = int(pageDots.size()) - 1;
  if (last < 0) return;
  if (mIncrement) {
    mIncrement = currentPage < last;
    currentPage = mIncrement ? currentPage + 1 : qMax(last - 1, 0);
  } else {
    mIncrement = currentPage <= 0;
    currentPage = mIncrement ? 0 : currentPage - 1;
  }
  OnPageSelect(currentPage);
}

void LaunchScreenPageScroll::OnPageSelect(int index) {
  if (index != previousPage) {
    previousPage = index;
    sliding.Stop();
    sliding = RunTask(this, LerpWithSpeed(5));
  }
  Animate(index);
}

Task LaunchScreenPageScroll::LerpWithSpeed(double speed) {
  const double goal = -currentPage * pageDistance;
  qint64 before = Clock::Running();
  while (std::abs(panel->x() - goal) > 0.5) {
    co_await NextFrame();
    const qint64 now = Clock::Running();
    panel->setX(panel->x() + (goal - panel->x()) * qMin(1.0, double(now - before) / 1000 * speed));
    before = now;
  }
  panel->setX(goal);
}

void LaunchScreenPageScroll::Animate(int index) {
  for (int i = 0; i < pageDots.size(); ++i)
    if (pageDots[i]) pageDots[i]->setState(i == index ? QStringLiteral("selected") : QString());
}
