#include "store/vip_bonus.h"

#include "art/art.h"
#include "shell/ui/glow.h"
#include "shell/ui/icon.h"

void VIPBonus::SetView(int hours, float multiplier) {
  static constexpr auto number = "<color=#FFE673FF><size=89>%1</size></color>";
  const int days = hours / 24;
  const QString time = days > 1   ? QString("%1 DAYS").arg(days)
                       : days > 0 ? QString("%1 DAY").arg(days)
                                  : QString("%1 HOURS").arg(hours);
  const QString multiplierText =
      multiplier > 1 ? QString::number(double(multiplier), 'g', 4) + "x" : QString();
  vipText = "VIP ACCESS FOR " + QString(number).arg(time);
  if (!multiplierText.isEmpty())
    vipText += " &\nGET " + QString(number).arg(multiplierText) + " DAILY BONUS COINS";
  vipMultiplierText = multiplierText;
  setVisible(hours > 0);
  emit changed();
}

void VIPStar::paint(QPainter* painter) {
  const double size = height(), reach = width() - size / 2;
  painter->setRenderHint(QPainter::Antialiasing);
  // The star's glow is asymmetric: on the right, it extends behind the text; on the left, it ends at the edge
  // of the star.
  const auto shine = [&](double far, const QRectF& where) {
    painter->save();
    painter->translate(size / 2, size / 2);
    painter->scale(far, size / 2);
    painter->fillRect(where, Glow::Light({}, 1, "#e08a1a"));
    painter->restore();
  };
  shine(size / 2, {-1, -1, 1, 2});
  shine(reach, {0, -1, 1, 2});
  const QRectF star(0, 0, size, size);
  painter->fillRect(star, Glow::Light(star.center(), size / 2, "#ffe673"));
  Icon::Draw(painter, star.adjusted(4, 0, -4, -8), "star-full", Palette::sun, 1);
  DrawCaptionText(*painter, star.translated(0, size * 0.04), "VIP", size * 0.26, "#5a3204", Qt::AlignCenter);
}
