/*
 * Words the VIP offer from its hours and multiplier, hides the node when there are no hours, and
 * notifies QML once, after both texts are set.
 */
#include "shell/shelf/vip_bonus.h"

void VIPBonus::SetView(int hours, float multiplier) {
  static constexpr auto number = "<color=#FFE673FF><size=89>%1</size></color>";
  // Whole days only: 72 hours give "3 DAYS", while 12 give 0 and stay "12 HOURS".
  const int days = hours / 24;
  const QString time = days > 1   ? QString("%1 DAYS").arg(days)
                       : days > 0 ? QString("%1 DAY").arg(days)
                                  : QString("%1 HOURS").arg(hours);
  const QString times = multiplier > 1 ? QString::number(double(multiplier), 'g', 4) + "x" : QString();
  vipText = "VIP ACCESS FOR " + QString(number).arg(time);
  if (!times.isEmpty()) vipText += " &\nGET " + QString(number).arg(times) + " DAILY BONUS COINS";
  vipMultiplierText = times;
  setVisible(hours > 0);
  emit changed();
}
