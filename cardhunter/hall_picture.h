#pragma once
#include <QImage>

// An empty hall at dusk, as somebody sees it who stands in the middle of its floor: half a turn of it, the
// other half being the same.
struct HallPicture {
  static constexpr double kAbove = 56, kBelow = 62;              // degrees from the horizon to its edges
  static inline const QColor roof{"#070d1c"}, floor{"#0a1524"};  // to which it fades there

  // The width of one radian, in dots.
  static QImage Draw(double radian);
};
