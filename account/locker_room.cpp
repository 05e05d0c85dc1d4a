#include "account/locker_room.h"

#include <QPainter>
#include <QPainterPath>
#include <cmath>

#include "art/art.h"
#include "shell/ui/glow.h"

namespace {

// width of a locker, width of the post between two lockers, and y of a locker's top relative to the bench
constexpr double kLockerWidth = 676, kPost = 40, kTop = -1004;

// Draws a locker with its back and side walls in perspective. The user's locker is lit.
void DrawLocker(QPainter& painter, double x, bool isLit) {
  const double top = isLit ? kTop : kTop + 64;
  const QRectF back(x, top, kLockerWidth, -top);
  painter.fillRect(
      back, isLit ? MakeLinearGradient({0, top}, {}, {{0, "#f0b878"}, {0.35, "#b06a38"}, {1, "#4a2415"}})
                  : MakeLinearGradient({0, top}, {}, {{0, "#3a4278"}, {0.4, "#2b3263"}, {1, "#171c3c"}}));
  for (int board = 1; board < 6; ++board)
    painter.fillRect(QRectF(x + kLockerWidth * board / 6 - 3, top, 5, -top),
                     isLit ? QColor(60, 24, 8, 56) : QColor(0, 0, 0, 64));
  for (const bool isRight : {false, true}) {
    const double edge = x + isRight * kLockerWidth, innerEdge = edge + (isRight ? -54 : 54);
    painter.setBrush(MakeLinearGradient(
        {edge, 0}, {innerEdge, 0}, {{0, isLit ? "#7a4222" : "#181d3a"}, {1, isLit ? "#3a1a0c" : "#0c1024"}}));
    painter.drawPolygon(QPolygonF({{edge, top}, {innerEdge, top + 46}, {innerEdge, -30}, {edge, 0}}));
  }
  if (isLit) return;
  painter.fillRect(QRectF(x, -488, kLockerWidth, 40), QColor(0, 0, 0, 90));  // shadow below the shelf
  painter.fillRect(QRectF(x, -510, kLockerWidth, 26), QColor("#323d76"));
  painter.fillRect(QRectF(x, -510, kLockerWidth, 8), QColor("#5a69ad"));
  painter.fillRect(
      QRectF(x, top, kLockerWidth, 90),
      MakeLinearGradient({0, top}, {0, top + 90}, {{0, QColor(0, 0, 0, 115)}, {1, Qt::transparent}}));
}

// Draws the tiled floor in perspective, with the light that falls on it.
void DrawFloor(QPainter& painter, double side, double depth) {
  const QRectF floor(-side, 84, 2 * side, depth);
  painter.fillRect(floor, MakeLinearGradient({0, 84}, {0, 84 + depth},
                                             {{0, "#0a0e20"}, {0.2, "#141c3c"}, {1, "#0a0e1e"}}));
  painter.setPen(QPen(QColor(140, 165, 240, 23), 4));
  for (int tile = -16; tile <= 16; ++tile)
    painter.drawLine(QPointF(tile * 130, 84), QPointF(tile * 400, 84 + 1410));
  for (int tile = 1; tile < 12; ++tile) {
    const double y = 84 + 1410 * std::pow(tile / 9.0, 1.7);
    painter.drawLine(QPointF(-side, y), QPointF(side, y));
  }
  painter.setPen(Qt::NoPen);
  painter.fillRect(floor, Glow::Light({0, 84}, 1200, QColor(255, 168, 92, 128)));
  painter.fillRect(QRectF(-side, 84, 2 * side, 46),
                   MakeLinearGradient({0, 84}, {0, 130}, {{0, QColor(0, 0, 0, 178)}, {1, Qt::transparent}}));
}

}  // namespace

void LockerRoom::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->fillRect(boundingRect(), MakeLinearGradient({}, {0, bench_}, {{0, "#0a0f22"}, {1, "#18244e"}}));
  painter->setPen(Qt::NoPen);
  painter->translate(width() / 2, bench_);
  painter->scale(unit_, unit_);
  const double side = width() / 2 / unit_;

  painter->fillRect(QRectF(-side, kTop - 4, 2 * side, 72), QColor("#141a36"));
  painter->fillRect(QRectF(-side, kTop - 4, 2 * side, 6), QColor("#3b4780"));
  for (const int locker : {-2, -1, 1, 2, 0})
    DrawLocker(*painter, locker * (kLockerWidth + kPost) - kLockerWidth / 2, locker == 0);
  for (int post = -2; post <= 3; ++post) {
    const double x = post * (kLockerWidth + kPost) - kLockerWidth / 2 - kPost;
    painter->fillRect(
        QRectF(x, kTop - 36, kPost, 36 - kTop),
        MakeLinearGradient({x, 0}, {x + kPost, 0}, {{0, "#2b3566"}, {0.5, "#4b5aa0"}, {1, "#1b234a"}}));
  }
  painter->fillRect(QRectF(-kLockerWidth / 2, kTop, kLockerWidth, -kTop),
                    Glow::Light({0, kTop + 60}, 900, QColor(255, 236, 196, 200)));

  // Draws the bench across the full width of the room, with darker ends.
  const QRectF bench(-side, 0, 2 * side, 84);
  painter->fillRect(
      bench, MakeLinearGradient({0, -14}, {0, 96},
                                {{0, "#ffd096"}, {0.3, "#e09a58"}, {0.34, "#9a5a2c"}, {1, "#5a2c16"}}));
  const QColor shade(13, 15, 38, 199), half(13, 15, 38, 128);
  painter->fillRect(
      bench,
      MakeLinearGradient({-768, 0}, {768, 0},
                         {{0, shade}, {0.26, half}, {0.5, QColor(13, 15, 38, 0)}, {0.74, half}, {1, shade}}));
  DrawFloor(*painter, side, (height() - bench_) / unit_ - 84);
}

void Lamp::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->scale(width() / 300, height() / 300);
  painter->fillRect(QRectF(0, 0, 300, 300),
                    Glow::Light({150, 150}, 150, QColor(255, 230, 158, int(230 * light_))));
  painter->setPen(QPen(QColor(light_ > 0 ? "#ffd98a" : "#8a6248"), 5));
  painter->setBrush(QColor(light_ > 0 ? "#fffdf0" : "#5a4034"));
  painter->drawEllipse(QPointF(150, 150), 25, 25);
}

void Shirt::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->scale(width() / 580, height() / 900);
  const TeamArt team(team_);
  const auto outline = [](double grow) {
    QPainterPath cloth({142 - grow, 86});
    cloth.lineTo(214, 66 - grow * 0.4);
    cloth.quadTo(290, 122, 366, 66 - grow * 0.4);
    cloth.lineTo(438 + grow, 86);
    cloth.cubicTo(424, 190, 452, 268, 520 + grow, 300);
    cloth.cubicTo(512, 480, 514, 640, 528 + grow, 812 + grow);
    cloth.quadTo(290, 858 + grow, 52 - grow, 812 + grow);
    cloth.cubicTo(66, 640, 68, 480, 60 - grow, 300);
    cloth.cubicTo(128, 268, 156, 190, 142 - grow, 86);
    return cloth;
  };
  // Draws the jersey's shadow on the back wall of the locker, then the hanger.
  for (const double grow : {18, 10, 2})
    painter->fillPath(outline(grow).translated(16, 26), QColor(30, 10, 4, 46));
  QPainterPath hanger({290, 44});
  hanger.lineTo(290, 20);
  hanger.arcTo(289, -3, 34, 34, 180, -216);
  hanger.addPolygon(QPolygonF({{150, 96}, {290, 42}, {430, 96}}));
  painter->strokePath(hanger, QPen(QColor("#e8ecf8"), 9, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));

  const QPainterPath cloth = outline(0);
  painter->fillPath(
      cloth,
      MakeLinearGradient({0, 60}, {0, 850},
                         {{0, team.color.lighter(135)}, {0.35, team.color}, {1, team.shade.lighter(150)}}));
  painter->strokePath(cloth, QPen(team.shade, 5));
  painter->save();
  painter->setClipPath(cloth);
  const struct {
    double x, lean, width;
    QColor tone;
  } folds[] = {{110, 20, 60, QColor(0, 0, 0, 44)},
               {196, -12, 40, QColor(255, 255, 255, 18)},
               {330, 14, 70, QColor(0, 0, 0, 30)},
               {410, 26, 36, QColor(255, 255, 255, 20)},
               {470, -10, 56, QColor(0, 0, 0, 54)}};
  for (const auto& [x, lean, width, tone] : folds) {
    QPainterPath fold({x, 240});
    fold.quadTo(x + lean + width, 540, x + lean, 860);
    fold.lineTo(x + lean + width, 860);
    fold.quadTo(x + lean + width * 1.9, 540, x, 240);
    painter->fillPath(fold, tone);
  }
  QPainterPath hem({0, 785});
  hem.quadTo(290, 831, 580, 785);
  painter->strokePath(hem, QPen(Qt::white, 14));
  painter->restore();

  QPainterPath seams({214, 66});
  seams.quadTo(290, 122, 366, 66);
  seams.moveTo(142, 86);
  seams.cubicTo(156, 190, 128, 268, 60, 300);
  seams.moveTo(438, 86);
  seams.cubicTo(424, 190, 452, 268, 520, 300);
  painter->strokePath(seams, QPen(Qt::white, 15, Qt::SolidLine, Qt::FlatCap, Qt::RoundJoin));

  const QColor shadow = team.shade.darker(150);
  const QRectF back(100, 236, 380, 130), below(60, 350, 460, 420);
  DrawCaptionText(*painter, back.translated(4, 5), name_, 112, shadow, Qt::AlignCenter);
  DrawCaptionText(*painter, back, name_, 112, Qt::white, Qt::AlignCenter);
  for (const QPointF edge : {QPointF(-7, 0), QPointF(7, 0), QPointF(0, -7), QPointF(0, 7), QPointF(10, 10)})
    DrawCaptionText(*painter, below.translated(edge), number_, 430, shadow, Qt::AlignCenter);
  DrawCaptionText(*painter, below, number_, 430, Qt::white, Qt::AlignCenter);
}
