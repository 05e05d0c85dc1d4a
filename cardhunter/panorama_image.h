#pragma once
#include <QImage>

// A panorama of an empty basketball gym at dusk, seen from the center of the court. It covers 180 degrees;
// the other half looks the same.
struct PanoramaImage {
  static constexpr double kAbove = 56, kBelow = 62;  // degrees from the horizon to the upper and lower edges
  // The colors that the picture fades to at its upper and lower edges.
  static inline const QColor roof{"#070d1c"}, floor{"#0a1524"};

  // Paints the panorama. `radian` is the number of pixels per radian.
  static QImage Draw(double radian);
};
