#include "trading/trade_background.h"

#include <QCache>
#include <QPainter>
#include <QPainterPath>
#include <QtMath>

#include "art/art.h"
#include "engine/stage.h"
#include "shell/ui/glow.h"

namespace {

constexpr double kRadius = 44;

QLinearGradient VerticalGradient(double from, double to, const QColor& upper, const QColor& lower) {
  return MakeLinearGradient({0, from}, {0, to}, {{0, upper}, {1, lower}});
}

// Draws the background with the bright half on the right.
void DrawBackground(QPainter& painter, const QRectF& all, double buttonAreaHeight) {
  const double w = all.width(), h = all.height();
  painter.fillRect(all, VerticalGradient(0, h, "#3c1740", "#1a0f2c"));
  painter.fillRect(all, Glow::Light({0.27 * w, 0.5 * h}, 0.42 * w, QColor(255, 95, 126, 130)));

  const QPointF center(0.75 * w, 0.46 * h);
  QPainterPath brightHalf;
  brightHalf.addPolygon(QPolygonF({{0.547 * w, 0}, {w, 0}, {w, h}, {0.45 * w, h}}));
  painter.fillPath(brightHalf, VerticalGradient(0, h, "#0d6f86", "#08324c"));
  painter.save();
  painter.setClipPath(brightHalf);
  painter.fillRect(all, Glow::Light(center, 0.56 * w, QColor(110, 255, 243, 205)));
  painter.setBrush(QColor(255, 255, 255, 26));
  constexpr int kRays = 14;
  for (int i = 0; i < kRays; ++i) {
    const double angle = (2 * i + 0.03) * M_PI / kRays;
    const auto edge = [&](double at) { return center + (w + h) * QPointF(std::cos(at), std::sin(at)); };
    painter.drawPolygon(QPolygonF{center, edge(angle), edge(angle + 0.2)});
  }
  painter.restore();

  painter.fillRect(all, VerticalGradient(0, 190, QColor(8, 12, 26, 153), QColor(8, 12, 26, 0)));
  if (buttonAreaHeight > 0)
    painter.fillRect(all, VerticalGradient(h - 1.8 * buttonAreaHeight, h - 0.7 * buttonAreaHeight,
                                           QColor(8, 12, 26, 0), QColor(8, 12, 26, 200)));
}

Sprite CachedBackground(const QSizeF& size, int pixelWidth, bool isLeftBright, double buttonAreaHeight) {
  static QCache<QString, Sprite> cache(12);
  const QString key = QStringLiteral("%1 %2 %3 %4")
                          .arg(pixelWidth)
                          .arg(size.height())
                          .arg(isLeftBright)
                          .arg(buttonAreaHeight);
  if (const Sprite* background = cache.object(key)) return *background;
  const double scale = pixelWidth / size.width();
  QImage image = NewPicture(pixelWidth, qMax(1, qRound(size.height() * scale)));
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setPen(Qt::NoPen);
  painter.scale(scale, scale);
  if (isLeftBright) painter.setTransform(QTransform(-1, 0, 0, 1, size.width(), 0), true);
  DrawBackground(painter, QRectF({}, size), buttonAreaHeight);
  painter.end();

  QImage rounded = NewPicture(image.width(), image.height());
  painter.begin(&rounded);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setPen(Qt::NoPen);
  painter.setBrush(image);  // filled with a brush instead of clipped, because clipping isn't antialiased
  painter.drawRoundedRect(rounded.rect(), kRadius * scale, kRadius * scale);
  painter.end();
  cache.insert(key, new Sprite(rounded));
  return *cache.object(key);
}

}  // namespace

TradeBackground::TradeBackground(QQuickItem* parent) : Picture(parent) {
  SetFill(Stretch);
  setSmooth(false);
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &QQuickItem::polish);
  connect(this, &TradeBackground::changed, this, &QQuickItem::polish);
}

void TradeBackground::geometryChange(const QRectF& now, const QRectF& before) {
  Picture::geometryChange(now, before);
  if (now.size() != before.size()) polish();
}

void TradeBackground::updatePolish() {
  const int pixelWidth = qCeil(width() * Stage::Get()->PixelsPerUnit());
  if (pixelWidth <= 0 || height() <= 0) return;
  SetSprite(CachedBackground(size(), pixelWidth, isLeftBright_, buttonAreaHeight_));
}
