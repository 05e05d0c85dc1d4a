#include "home/vip_banner_timer_view.h"

#include <QTime>

void VIPBannerTimerView::UpdateTimerText(int hours, int minutes, int seconds, int days) {
  timerText = days >= 730 ? QString("%1 Y").arg(days / 365)
              : days > 0  ? QString("%1 D").arg(days)
                          : QTime(hours, minutes, seconds).toString("HH:mm:ss");
  emit changed();
}
