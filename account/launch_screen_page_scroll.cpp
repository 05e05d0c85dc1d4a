#include "account/launch_screen_page_scroll.h"

LaunchScreenPageScroll::LaunchScreenPageScroll(QQuickItem* parent) : PageScroll(parent) {
  speed = 5;
  connect(this, &PageScroll::currentPageChanged, this, [this] { Animate(CurrentPage()); });
  // A swipe stops the automatic scrolling. It resumes after a longer delay than usual, so that the user has
  // time to read the banner.
  connect(this, &ScrollView::dragStarted, this, [this] { scrolling.Stop(); });
  connect(this, &ScrollView::dragEnded, this, [this] { scrolling = RunTask(this, ScrollPages(5)); });
}

Task LaunchScreenPageScroll::ScrollPages(double firstDelay) {
  co_await Seconds(firstDelay);
  while (true) {
    UpdateBanner();
    co_await Seconds(3);
  }
}

void LaunchScreenPageScroll::UpdateBanner() {
  const int last = count - 1, page = CurrentPage();
  if (last < 0) return;
  if (mIncrement) {
    mIncrement = page < last;
    OnPageSelect(mIncrement ? page + 1 : last - 1);
  } else {
    mIncrement = page <= 0;
    OnPageSelect(page - 1);
  }
}

void LaunchScreenPageScroll::Animate(int index) {
  for (int i = 0; i < pageDots.size(); ++i)
    if (pageDots[i]) pageDots[i]->setState(i == index ? QStringLiteral("selected") : QString());
}
