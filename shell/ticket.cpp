#include "shell/ticket.h"

#include <QPainter>
#include <QPainterPath>

#include "art/art.h"
#include "engine/dice.h"
#include "shell/ui/glow.h"
#include "shell/ui/icon.h"

namespace {

// One of its two parts; they meet at x = 0, where holes let them part.
QPainterPath DrawPaper(QPainter& painter, const QRectF& where, const QColor& from, const QColor& to) {
  constexpr double kBite = 12;
  QPainterPath paper, bites;
  paper.addRoundedRect(where, 30, 30);
  paper.addRect(where.left() < 0 ? where.adjusted(40, 0, 0, 0) : where.adjusted(0, 0, -40, 0));
  for (const double y : {where.top(), where.bottom()}) bites.addEllipse(QPointF(0, y), kBite, kBite);
  for (double y = where.top() + 34; y < where.bottom() - 24; y += 24) bites.addEllipse(QPointF(0, y), 6, 6);
  paper.setFillRule(Qt::WindingFill);
  QLinearGradient light(where.topLeft(), where.bottomRight());
  light.setColorAt(0, from);
  light.setColorAt(1, to);
  paper = paper.simplified().subtracted(bites);
  painter.fillPath(paper, light);
  return paper;
}

}  // namespace

void Ticket::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  const double high = height() - 2 * kRoom, wide = width() - 2 * kRoom - kStub;
  const QColor faded = QColor::fromHslF(qMax(0.0f, color_.hslHueF()), 0.28f, 0.27f);
  const auto blend = [this](double from, double to) { return float(from + (to - from) * torn_); };
  const QColor tone =
      QColor::fromRgbF(blend(color_.redF(), faded.redF()), blend(color_.greenF(), faded.greenF()),
                       blend(color_.blueF(), faded.blueF()));
  painter->translate(kRoom + kStub, kRoom);
  const QRectF body(0, 0, wide, high);
  painter->save();
  painter->setClipPath(DrawPaper(*painter, body, tone, tone.darker(190)));
  painter->setPen(Qt::NoPen);
  painter->setBrush(QColor(255, 255, 255, 14));
  for (double x = 120; x < wide + 130; x += 190)
    painter->drawPolygon(QPolygonF({{x, 0}, {x + 76, 0}, {x - 50, high}, {x - 126, high}}));
  painter->restore();

  painter->translate(-kStub / 2 - 10 * torn_, high / 2 + 5 * torn_);
  painter->rotate(-5 * torn_);
  painter->translate(kStub / 2, -high / 2);
  DrawPaper(*painter, QRectF(-kStub, 0, kStub, high), tone.lighter(135), tone.lighter(110));
  painter->setOpacity(1 - torn_ / 3);
  Icon::Draw(painter, QRectF(-kStub / 2 - 50, high * 0.155, 100, 100), icon_, Qt::white, 2.2);
  DrawCaps(*painter, QRectF(-kStub + 14, high * 0.64, kStub - 28, 60), time_, 52, Qt::white, Qt::AlignCenter);
}

void Writers::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  QLinearGradient air(0, 0, 0, height());
  air.setColorAt(0, "#26346e");
  air.setColorAt(0.5, "#16204a");
  air.setColorAt(1, "#0a0f22");
  painter->fillRect(boundingRect(), air);
  // The bell above sheds the light.
  painter->fillRect(boundingRect(), Glow::Light({width() - 95, -40}, 1300, QColor(158, 191, 255, 191)));
  painter->setPen(Qt::NoPen);
  static const QColor rims[] = {"#3a4c94", "#31427f", "#283768", "#1f2b54", "#182142"},
                      shades[] = {"#1c2754", "#182148", "#131a3a", "#0e142d", "#0a0f22"};
  Dice dice(4);
  for (int row = 0; row < 5; ++row) {
    const double size = 40 + row * 10;
    for (int seat = -1; seat < 16 - row; ++seat) {
      const QPointF head(seat * (88 + row * 20) + 40 * (row % 2) + dice.Roll(20),
                         height() - 555 + row * 110 + dice.Roll(26));
      for (const auto& [up, colour] : {std::pair(4, rims[row]), std::pair(0, shades[row])}) {
        painter->setBrush(colour);
        painter->drawEllipse(head - QPointF(0, up), size * 0.66, size * 0.66);
        const QRectF shoulders(head.x() - size * 1.25, head.y() + size * 0.5 - up, size * 2.5, size * 2.5);
        painter->drawRoundedRect(shoulders.adjusted(0, 0, 0, 300), size * 1.25, size * 1.25);
      }
      if (dice.Roll(5) > 0) continue;
      const QPointF phone = head + QPointF(size, -size * 0.8);
      painter->fillRect(QRectF(phone - QPointF(100, 100), QSizeF(200, 200)),
                        Glow::Light(phone, 100, QColor(178, 217, 255, 204)));
      painter->fillRect(QRectF(phone - QPointF(11, 18), QSizeF(22, 36)), QColor("#eaf3ff"));
    }
  }
  painter->fillRect(QRectF(0, 0, 4, height()), QColor("#4a5f9c"));
}
