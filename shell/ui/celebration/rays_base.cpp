#include "shell/ui/celebration/rays_base.h"

#include <QPainter>
#include <cmath>

#include "art/art.h"
#include "shell/ui/glow.h"

// A pseudorandom number from 0 to 1 that is always the same for the same argument.
static double Luck(int number) {
  const double wave = std::sin(number * 127.1 + 3) * 43758.5453;
  return wave - std::floor(wave);
}

void RaysBase::paint(QPainter* painter) {
  const QPointF middle = boundingRect().center();
  if (!colors_.isEmpty()) return Draw(painter, middle, width() / 2, color_, colors_, count_);
  // Rays of a single color are cached in white and then tinted, which is ten times faster.
  const QSize dots = textureSize();
  if (shape_.size() != dots || shapeCount_ != count_) {
    shape_ = NewPicture(dots.width(), dots.height());
    shapeCount_ = count_;
    QPainter shape(&shape_);
    shape.scale(dots.width() / width(), dots.height() / height());
    Draw(&shape, middle, width() / 2, Qt::white, {}, count_);
  }
  painter->drawImage(boundingRect(), shape_);
  painter->setCompositionMode(QPainter::CompositionMode_SourceIn);
  painter->fillRect(boundingRect(), color_);
}

void RaysBase::Draw(QPainter* painter, const QPointF& middle, double reach, const QColor& color,
                    const QVariantList& colors, int count) {
  const auto light = [&](QColor color, double strength, double far) {
    color.setAlphaF(float(strength * color.alphaF()));
    return Glow::Light(middle, far, color);
  };
  painter->fillRect(QRectF(middle.x() - reach, middle.y() - reach, 2 * reach, 2 * reach),
                    light(color, 0.9, reach));
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  for (int i = 0; i < count; ++i) {
    const QColor rayColor = colors.isEmpty() ? color : colors[i % colors.size()].value<QColor>();
    const double far = reach * (0.75 + 0.25 * Luck(i + 5));
    const double angle = 2 * M_PI * (i + 0.5 * Luck(i)) / count,
                 half = M_PI / count * (0.25 + 0.8 * Luck(i + 40));
    const auto edge = [&](double at) { return middle + far * 1.5 * QPointF(std::cos(at), std::sin(at)); };
    painter->setBrush(light(rayColor, 0.42, far));
    for (const double wide : {half, half * 0.75, half * 0.5})
      painter->drawPolygon(QPolygonF{middle, edge(angle - wide), edge(angle + wide)});
  }
}
