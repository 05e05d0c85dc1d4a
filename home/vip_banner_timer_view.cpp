#include "home/vip_banner_timer_view.h"

#include "shell/format_time.h"

void VIPBannerTimerView::Show(qint64 endsAt, bool isCounting) {
  countdown.Begin(endsAt, {this, [this](qint64 left) {
                             timerText = FormatShortTime(left - 1);
                             emit changed();
                           }});
  if (!isCounting) countdown.Stop();
}
