/*
 * Paints the ticket behind a notification and the night crowd behind the list. The ticket is two
 * pieces of paper that meet at a perforation; `torn_` moves, tilts and fades them gradually
 * between 0 and 1. The crowd is drawn from the back row to the front, so that nearer figures cover
 * those behind.
 */
#include "shell/ticket.h"

#include <QPainter>
#include <QPainterPath>
#include <cmath>

#include "art/art.h"
#include "engine/dice.h"
#include "shell/ui/glow.h"
#include "shell/ui/icon.h"

namespace {

// Draws the main part of the ticket, to the right of the perforation at x = 0. If `width` is negative, draws
// the stub, to the left of the perforation.
void DrawPaper(QPainter& painter, double width, double height, const QColor& from, const QColor& to) {
  constexpr double kNotchRadius = 12, kHoleRadius = 6, kCornerRadius = 30;
  const double absWidth = std::abs(width);
  // The outline runs clockwise from just right of the top notch. arcTo joins the arcs with
  // straight lines; its angles are in degrees, counterclockwise from three o'clock.
  QPainterPath paper({kNotchRadius, 0});
  const auto round = [&](double x, double y, double radius, double from, double turn) {
    paper.arcTo(x - radius, y - radius, 2 * radius, 2 * radius, from, turn);
  };
  round(absWidth - kCornerRadius, kCornerRadius, kCornerRadius, 90, -90);
  round(absWidth - kCornerRadius, height - kCornerRadius, kCornerRadius, 0, -90);
  round(0, height, kNotchRadius, 0, 90);
  // Half circles bitten out of the edge, from the bottom up. A height of 200 gives six, at 166,
  // 142 and so on to 46.
  for (double y = height - 34; y > 24; y -= 24) round(0, y, kHoleRadius, -90, 180);
  round(0, 0, kNotchRadius, -90, 90);
  QLinearGradient light(QPointF(qMin(0.0, width), 0), QPointF(qMax(0.0, width), height));
  light.setColorAt(0, from);
  light.setColorAt(1, to);
  // Only the path is mirrored, not the gradient, so the light runs from left to right on both
  // pieces.
  painter.fillPath(QTransform::fromScale(width < 0 ? -1 : 1, 1).map(paper), light);
}

}  // namespace

void Ticket::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  const double bodyHeight = height() - 2 * kMargin, bodyWidth = width() - 2 * kMargin - kStubWidth;
  // Qt gives greys a hue of -1; raised to 0, it makes them fade to a dull red.
  const QColor faded = QColor::fromHslF(qMax(0.0f, color_.hslHueF()), 0.28f, 0.27f);
  const auto blend = [this](double from, double to) { return float(from + (to - from) * torn_); };
  const QColor tone =
      QColor::fromRgbF(blend(color_.redF(), faded.redF()), blend(color_.greenF(), faded.greenF()),
                       blend(color_.blueF(), faded.blueF()));
  // From here on, x = 0 is the perforation.
  painter->translate(kMargin + kStubWidth, kMargin);
  DrawPaper(*painter, bodyWidth, bodyHeight, tone, tone.darker(190));
  painter->setPen(Qt::NoPen);
  painter->setBrush(QColor(255, 255, 255, 14));
  // Slanted stripes. The limit keeps their right edge, x + 76, clear of the rounded corner, which
  // is 30 wide.
  for (double x = 150; x < bodyWidth - 106; x += 190)
    painter->drawPolygon(QPolygonF({{x, 0}, {x + 76, 0}, {x - 50, bodyHeight}, {x - 126, bodyHeight}}));

  // The stub turns around its own center: the origin goes there, shifted by the tear, and returns
  // to the perforation after the rotation.
  painter->translate(-kStubWidth / 2 - 10 * torn_, bodyHeight / 2 + 5 * torn_);
  painter->rotate(-5 * torn_);
  painter->translate(kStubWidth / 2, -bodyHeight / 2);
  DrawPaper(*painter, -kStubWidth, bodyHeight, tone.lighter(135), tone.lighter(110));
  // Affects only the icon and the time, which drop to two thirds when fully torn.
  painter->setOpacity(1 - torn_ / 3);
  Icon::Draw(painter, QRectF(-kStubWidth / 2 - 50, bodyHeight * 0.155, 100, 100), icon_, Qt::white, 2.2);
  DrawCaptionText(*painter, QRectF(-kStubWidth + 14, bodyHeight * 0.64, kStubWidth - 28, 60), time_, 52,
                  Qt::white, Qt::AlignCenter);
}

void NotificationBackground::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  QLinearGradient sky(0, 0, 0, height());
  sky.setColorAt(0, "#26346e");
  sky.setColorAt(0.5, "#16204a");
  sky.setColorAt(1, "#0a0f22");
  painter->fillRect(boundingRect(), sky);
  // Light that seems to shine from the bell icon in the top bar.
  painter->fillRect(boundingRect(), Glow::Light({width() - 95, -40}, 1300, QColor(158, 191, 255, 191)));
  painter->setPen(Qt::NoPen);
  static const QColor rims[] = {"#3a4c94", "#31427f", "#283768", "#1f2b54", "#182142"},
                      shades[] = {"#1c2754", "#182148", "#131a3a", "#0e142d", "#0a0f22"};
  Dice dice(4);
  // Each row is lower, larger and more widely spaced than the last: the radius unit `size` grows
  // from 40 to 80.
  for (int row = 0; row < 5; ++row) {
    const double size = 40 + row * 10;
    // Seat -1 lets the crowd run past the left edge.
    for (int seat = -1; seat < 16 - row; ++seat) {
      const QPointF head(seat * (88 + row * 20) + 40 * (row % 2) + dice.Roll(20),
                         height() - 555 + row * 110 + dice.Roll(26));
      // Each figure is drawn twice, first 4 higher in the lighter color, which leaves a thin lit
      // rim on top.
      for (const auto& [up, color] : {std::pair(4, rims[row]), std::pair(0, shades[row])}) {
        painter->setBrush(color);
        painter->drawEllipse(head - QPointF(0, up), size * 0.66, size * 0.66);
        const QRectF shoulders(head.x() - size * 1.25, head.y() + size * 0.5 - up, size * 2.5, size * 2.5);
        // The extra 300 pushes the rounded lower corners down, in the front row beyond the bottom
        // edge.
        painter->drawRoundedRect(shoulders.adjusted(0, 0, 0, 300), size * 1.25, size * 1.25);
      }
      // Only a figure that rolls 0 holds up a phone.
      if (dice.Roll(5) > 0) continue;
      const QPointF phone = head + QPointF(size, -size * 0.8);
      painter->fillRect(QRectF(phone - QPointF(100, 100), QSizeF(200, 200)),
                        Glow::Light(phone, 100, QColor(178, 217, 255, 204)));
      painter->fillRect(QRectF(phone - QPointF(11, 18), QSizeF(22, 36)), QColor("#eaf3ff"));
    }
  }
  painter->fillRect(QRectF(0, 0, 4, height()), QColor("#4a5f9c"));
}
