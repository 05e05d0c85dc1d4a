#include "shell/ui/celebration/floodlight.h"

#include <QPainter>
#include <algorithm>
#include <cmath>

Floodlight::Floodlight(QQuickItem* parent) : Drawing(parent) {
  setTransformOrigin(Top);
  setImplicitSize(700, 900);
  sharpness = 0.25;
}

void Floodlight::paint(QPainter* painter) {
  painter->translate(width() / 2, 0);
  Draw(painter, size(), color_, strength_);
}

// Draws a cone with soft edges that starts just below the lamp and fades with distance. Each pixel is
// computed, because overlapping translucent shapes would have visible edges.
void Floodlight::Draw(QPainter* painter, const QSizeF& size, QColor color, double strength) {
  constexpr int kWidth = 128, kHeight = 192;
  static constexpr std::pair<double, double> fading[] = {{0, 0}, {0.05, 0.9}, {0.12, 1}, {0.5, 0.45}, {1, 0}};
  QImage light(kWidth, kHeight, QImage::Format_ARGB32);
  for (int y = 0; y < kHeight; ++y) {
    const double distance = (y + 0.5) / kHeight, halfWidth = 0.08 + 0.92 * distance;
    const auto* to = std::ranges::upper_bound(fading, distance, {}, &std::pair<double, double>::first);
    const auto* from = to - 1;
    const double intensity =
        from->second + (to->second - from->second) * (distance - from->first) / (to->first - from->first);
    for (int x = 0; x < kWidth; ++x) {
      const double offset = std::abs((x + 0.5) / kWidth * 2 - 1) / halfWidth;
      color.setAlphaF(float(offset < 1 ? 1 - std::exp(-1.6 * strength * intensity * (1 - offset)) : 0));
      light.setPixelColor(x, y, color);
    }
  }
  painter->setRenderHint(QPainter::SmoothPixmapTransform);
  painter->drawImage(QRectF(-size.width() / 2, 0, size.width(), size.height()), light);
}
