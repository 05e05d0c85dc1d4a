#include "minigames/wheel/wheel_art.h"

#include <QPainter>
#include <QPainterPath>
#include <cmath>

#include "engine/dice.h"
#include "shell/ui/celebration/floodlight.h"
#include "shell/ui/glow.h"

namespace {

template <class Gradient>
Gradient Fading(Gradient gradient, std::initializer_list<std::pair<double, QColor>> stops) {
  for (const auto& [stop, color] : stops) gradient.setColorAt(stop, color);
  return gradient;
}

QPointF At(const QPointF& middle, double radius, double degrees) {
  const double angle = (degrees - 90) * M_PI / 180;
  return middle + radius * QPointF(std::cos(angle), std::sin(angle));
}

}  // namespace

void WheelBackground::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  const QColor top = isVIP ? "#4a2a08" : "#3a0f3f", middle = isVIP ? "#1f1108" : "#1c0a2a";
  painter->fillRect(boundingRect(), Fading(QLinearGradient(0, 0, 0, height()),
                                           {{0, top}, {0.5, middle}, {1, isVIP ? "#0c0805" : "#08060f"}}));

  QColor beam = isVIP ? "#ffc04a" : "#ff4fa8";
  beam.setAlphaF(0.11f);
  painter->setBrush(Glow::Light(hub, 1500, beam));
  for (int ray = 0; ray < 22; ++ray) {
    const double angle = 360 * (ray + 0.22 * (ray % 2)) / 22,
                 half = 180.0 / 22 * (0.34 + 0.16 * (ray * 7 % 4));
    for (double halfWidth = half; halfWidth > half * 0.4; halfWidth -= half * 0.11)
      painter->drawPolygon(
          QPolygonF{hub, At(hub, 2300, angle - halfWidth), At(hub, 2300, angle + halfWidth)});
  }

  // Draws the crowd row by row, each row darker than the one behind it. Light from the wheel falls on the
  // fans' heads and shoulders.
  const QColor lit[] = {isVIP ? "#8a5a2f" : "#8a2f6c", isVIP ? "#5c3a1f" : "#5c1f4e",
                        isVIP ? "#3a2414" : "#3a1436"};
  const QColor dark[] = {isVIP ? "#2c1d0f" : "#2a0f2c", isVIP ? "#20140a" : "#1b0a20",
                         isVIP ? "#130c06" : "#0e0613"};
  Dice dice(7);
  for (int row = 0; row < 3; ++row) {
    const double size = 46 + row * 14, step = 118 + row * 34;
    for (double x = -step / 2; x < width() + step; x += step) {
      const QPointF head(x + dice.Roll(24), height() - 423 + row * 130 + dice.Roll(30));
      for (const double up : {5, 0}) {
        painter->setBrush(up ? lit[row] : dark[row]);
        painter->drawEllipse(head - QPointF(0, up), size * 0.68, size * 0.68);
        painter->drawRoundedRect(QRectF(head.x() - size * 1.25, head.y() + size * 0.5 - up, size * 2.5, 900),
                                 size * 1.25, size * 1.25);
      }
    }
  }

  painter->setBrush(QColor(isVIP ? "#1a1006" : "#12081e"));
  painter->setPen(QPen(QColor(isVIP ? "#ffd27a" : "#ff7ac0"), 6));
  painter->drawEllipse(hub, rim - 3, rim - 3);
}

void WheelFace::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  const QPointF hub = boundingRect().center();
  const double radius = width() / 2;
  const QRectF round(hub.x() - radius, hub.y() - radius, 2 * radius, 2 * radius);
  struct Paint {
    QColor outer, inner;
  };
  const Paint plain[] = {{isVIP ? "#c98a2a" : "#5a36b8", isVIP ? "#5c3208" : "#26145c"},
                         {isVIP ? "#2c2440" : "#d93f8c", isVIP ? "#120d20" : "#6a1550"}};
  const Paint special{isVIP ? "#c62f45" : "#f5a93a", isVIP ? "#5d0f24" : "#a34a0c"};
  painter->setPen(QPen(QColor(255, 255, 255, 90), radius * 0.0075));
  for (int i = 0; i < 8; ++i) {
    const Paint& paint = specials >> i & 1 ? special : plain[i % 2];
    painter->setBrush(Fading(QRadialGradient(hub, radius), {{0.09, paint.inner}, {1, paint.outer}}));
    painter->drawPie(round, qRound(16 * (90 - 45 * i - 22.5)), 16 * 45);
  }
  painter->setPen(Qt::NoPen);
  for (int i = 0; i < 8; ++i) {
    const QPointF pin = At(hub, radius * 0.979, 45 * i + 22.5);
    painter->setBrush(QColor(0, 0, 0, 110));
    painter->drawEllipse(pin + QPointF(4, 6), radius * 0.027, radius * 0.027);
    painter->setBrush(Qt::white);
    painter->drawEllipse(pin, radius * 0.027, radius * 0.027);
  }
}

void WheelShade::paint(QPainter* painter) {
  const auto night = [](int alpha) { return QColor(8, 4, 16, alpha); };
  painter->fillRect(boundingRect(),
                    Fading(QRadialGradient(light, 1300),
                           {{0, night(0)}, {0.16, night(0)}, {0.45, night(120)}, {1, night(215)}}));
  painter->translate(light.x(), -60);
  Floodlight::Draw(painter, QSizeF(760, light.y() + 600), Qt::white, 0.22);
}

void WheelPointer::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  const double round = width() * 0.4, tip = height() - width() * 0.1;
  const QPointF pivot(width() / 2, width() / 2);
  QPainterPath needle;
  needle.moveTo(pivot.x() - round * 0.98, pivot.y() + round * 0.2);
  needle.lineTo(pivot.x() - 6, tip);
  needle.lineTo(pivot.x() + 6, tip);
  needle.lineTo(pivot.x() + round * 0.98, pivot.y() + round * 0.2);
  needle.closeSubpath();
  QPainterPath head;
  head.addEllipse(pivot, round, round);
  needle = needle.united(head);
  painter->fillPath(needle.translated(8, 10), QColor(0, 0, 0, 100));
  painter->fillPath(needle, Fading(QLinearGradient(pivot.x() - round, 0, pivot.x() + round, 0),
                                   {{0, "#ffffff"}, {0.49, "#f2f5ff"}, {0.51, "#b7c2e2"}, {1, "#8fa0cc"}}));
  painter->setBrush(QColor("#3a0f3f"));
  painter->drawEllipse(pivot, round * 0.32, round * 0.32);
}
