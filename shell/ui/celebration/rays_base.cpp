#include "shell/ui/celebration/rays_base.h"

#include <QPainter>
#include <cmath>

#include "art/art.h"
#include "shell/ui/glow.h"

// Returns a pseudorandom value from 0 to 1 that depends only on `number`.
static double PseudoRandom(int number) {
  const double wave = std::sin(number * 127.1 + 3) * 43758.5453;
  return wave - std::floor(wave);
}

void RaysBase::paint(QPainter* painter) {
  const QPointF middle = boundingRect().center();
  if (!colors_.isEmpty()) return Draw(painter, middle, width() / 2, color_, colors_, count_);
  // Rays of a single color are cached in white and then tinted, which is ten times faster than redrawing
  // them.
  const QSize pixelSize = textureSize();
  if (shape_.size() != pixelSize || shapeCount_ != count_) {
    shape_ = NewPicture(pixelSize.width(), pixelSize.height());
    shapeCount_ = count_;
    QPainter shape(&shape_);
    shape.scale(pixelSize.width() / width(), pixelSize.height() / height());
    Draw(&shape, middle, width() / 2, Qt::white, {}, count_);
  }
  painter->drawImage(boundingRect(), shape_);
  painter->setCompositionMode(QPainter::CompositionMode_SourceIn);
  painter->fillRect(boundingRect(), color_);
}

void RaysBase::Draw(QPainter* painter, const QPointF& middle, double radius, const QColor& color,
                    const QVariantList& colors, int count) {
  const auto light = [&](QColor color, double strength, double length) {
    color.setAlphaF(float(strength * color.alphaF()));
    return Glow::Light(middle, length, color);
  };
  painter->fillRect(QRectF(middle.x() - radius, middle.y() - radius, 2 * radius, 2 * radius),
                    light(color, 0.9, radius));
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  for (int i = 0; i < count; ++i) {
    const QColor rayColor = colors.isEmpty() ? color : colors[i % colors.size()].value<QColor>();
    const double length = radius * (0.75 + 0.25 * PseudoRandom(i + 5));
    const double angle = 2 * M_PI * (i + 0.5 * PseudoRandom(i)) / count,
                 half = M_PI / count * (0.25 + 0.8 * PseudoRandom(i + 40));
    const auto edge = [&](double at) { return middle + length * 1.5 * QPointF(std::cos(at), std::sin(at)); };
    painter->setBrush(light(rayColor, 0.42, length));
    for (const double wide : {half, half * 0.75, half * 0.5})
      painter->drawPolygon(QPolygonF{middle, edge(angle - wide), edge(angle + wide)});
  }
}
