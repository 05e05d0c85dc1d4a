#include "shell/ui/arena_backdrop.h"

#include <QPainter>
#include <cmath>

#include "art/art.h"
#include "engine/background.h"
#include "engine/dice.h"
#include "engine/stage.h"
#include "shell/ui/glow.h"

namespace {

// The viewer stands at center court. Positions are in meters relative to the viewer's eyes: across
// (sideways), up and ahead.
constexpr double kScale = 1500;  // canvas units per meter, at a distance of one meter
constexpr double kFloor = -4, kBoards = 17, kFirstRow = 18;

class ArenaPainter {
 public:
  ArenaPainter(QSizeF size, QSize pixelSize)
      : size_(size),
        horizon_(size.height() * 0.52),
        image_(pixelSize, QImage::Format_RGB32),
        painter_(&image_) {
    painter_.setRenderHint(QPainter::Antialiasing);
    painter_.scale(pixelSize.width() / size.width(), pixelSize.height() / size.height());
  }

  QImage Paint() {
    const QRectF all({}, size_);
    painter_.fillRect(
        all, MakeLinearGradient({}, {0, size_.height()}, {{0, "#070b19"}, {0.5, "#1a2858"}, {1, "#0a1024"}}));
    for (const int side : {-1, 1}) {
      side_ = side;
      PaintRoof();
      for (int row = 20; row >= 0; --row) PaintRow(row);
      PaintFloor();
    }
    const QColor abyss(5, 7, 15);
    painter_.fillRect(all, WithAlpha(abyss, 0.22));
    for (const int side : {-1, 1}) {
      side_ = side;
      PaintBanners();
      PaintLight();
    }
    painter_.fillRect(all, MakeLinearGradient({}, {0, size_.height()},
                                              {{0, WithAlpha(abyss, 0.63)},
                                               {0.3, WithAlpha(abyss, 0)},
                                               {0.75, WithAlpha(abyss, 0)},
                                               {1, WithAlpha(abyss, 0.69)}}));
    painter_.end();
    return image_;
  }

 private:
  struct Position {
    double across, up, ahead;
  };

  static QColor WithAlpha(QColor color, double alpha) {
    color.setAlphaF(float(alpha));
    return color;
  }
  QPointF Project(const Position& position) const {
    return {size_.width() / 2 + side_ * kScale * position.across / position.ahead,
            horizon_ - kScale * position.up / position.ahead};
  }
  // The range of distances at which an object `across` meters to the side is visible. Nearer objects are
  // outside the window, and farther ones are hidden behind the app's content in the middle of the window.
  static double Far(double across) { return across * kScale / 700; }
  double Near(double across) const { return across * kScale / (size_.width() / 2 + 60); }

  void PaintPolygon(const QBrush& brush, std::initializer_list<Position> corners) {
    QPolygonF shape;
    for (const Position& corner : corners) shape << Project(corner);
    painter_.setPen(Qt::NoPen);
    painter_.setBrush(brush);
    painter_.drawPolygon(shape);
  }
  // Paints a wall or advertising board along the side of the court, between the heights `top` and `bottom`.
  void PaintBoard(const QColor& color, double across, double top, double bottom) {
    const double near = Near(across), far = Far(across);
    PaintPolygon(color,
                 {{across, top, near}, {across, top, far}, {across, bottom, far}, {across, bottom, near}});
  }
  void PaintLine(const QColor& color, double width, const Position& from, const Position& to) {
    painter_.setPen(QPen(color, width));
    painter_.drawLine(Project(from), Project(to));
  }

  void PaintRoof() {
    for (const double across : {7, 13, 19})
      PaintLine(QColor(130, 160, 240, 26), 7, {across, 10, Near(across) * 0.6}, {across, 10, 60});
  }

  void PaintRow(int row) {
    const double across = kFirstRow + row * 0.8, up = -3 + row * 0.72 + (row > 9 ? 1.3 : 0),
                 lit = 1 - row / 20.0;
    PaintBoard(QColor::fromRgbF(float(0.05 + 0.03 * lit), float(0.08 + 0.04 * lit), float(0.19 + 0.07 * lit)),
               across, up, up - 3);
    if (row == 10) PaintBoard("#2a4a9c", across, up - 0.5, up - 1.1);
    static const QColor shirts[] = {"#172451", "#172451", "#291f4f", "#172d5a", "#262b4d"};
    Dice dice(quint64(row * 2 + (side_ > 0)));
    painter_.setPen(Qt::NoPen);
    for (double ahead = Far(across); ahead > Near(across);
         ahead -= 0.5 * std::min(1.0, 3640 / size_.width())) {
      const bool isSeatEmpty = dice.Roll(100) < 6, isFilming = dice.Roll(1000) < 15;
      const QColor shirt = shirts[dice.Roll(5)].lighter(dice.Between(75, 135));
      if (isSeatEmpty) continue;
      const QPointF at = Project({across, up + 0.3, ahead});
      const double size = kScale * 0.3 / ahead;
      painter_.setBrush(shirt);
      painter_.drawEllipse(at - QPointF(0, size * 0.5), size * 0.5, size * 0.5);
      painter_.drawChord(QRectF(at.x() - size * 0.9, at.y(), size * 1.8, size * 1.8), 0, 180 * 16);
      if (isFilming)
        painter_.fillRect(QRectF(at.x() + size * 0.6, at.y() - size * 0.9, size * 0.32, size * 0.55),
                          QColor(215, 230, 255, 204));
    }
  }

  void PaintFloor() {
    PaintBoard("#0c1430", kBoards, -3, kFloor);
    PaintBoard("#4f7de0", kBoards, -3.1, -3.2);
    PaintPolygon(QColor("#111a3c"), {{kBoards, kFloor, Near(kBoards)},
                                     {kBoards, kFloor, Far(kBoards)},
                                     {0, kFloor, Far(kBoards)},
                                     {0, kFloor, 2},
                                     {kBoards, kFloor, 2}});
    PaintPolygon(MakeLinearGradient({0, horizon_ + 200}, {0, size_.height()},
                                    {{0, "#5a3c34"}, {0.5, "#3c2828"}, {1, "#191420"}}),
                 {{12, kFloor, 60}, {0, kFloor, 60}, {0, kFloor, 2}, {12, kFloor, 2}});
    for (int plank = 1; plank < 24; ++plank)
      PaintLine(plank % 2 ? QColor(0, 0, 0, 56) : QColor(255, 220, 190, 13), 3, {plank / 2.0, kFloor, 60},
                {plank / 2.0, kFloor, 2});
    const QColor chalk(235, 240, 255, 89);
    PaintLine(chalk, 8, {12, kFloor, 60}, {12, kFloor, 2});
    QPolygonF circle;
    for (int turn = 0; turn <= 40; ++turn) {
      const double angle = turn / 40.0 * M_PI;
      circle << Project({8.4 * std::sin(angle), kFloor, 13 + 8.4 * std::cos(angle)});
    }
    painter_.drawPolyline(circle);
  }

  void PaintBanners() {
    painter_.setOpacity(0.62);
    static constexpr int teams[] = {6, 2, 4, 8, 10, 3};
    for (int i = 0; i < 3; ++i) {
      const TeamArt team(teams[i + (side_ > 0 ? 3 : 0)]);
      const double ahead[] = {12.4, 15.8, 20.4}, meter = kScale / ahead[i], wide = 2.3 * meter,
                   high = 3.5 * meter;
      const QPointF at = Project({13, 8.6, ahead[i]}) - QPointF(wide / 2, 0);
      painter_.translate(at);
      painter_.setPen(Qt::NoPen);
      painter_.setBrush(
          MakeLinearGradient({}, {0, high}, {{0, team.color.darker(260)}, {1, team.color.darker(125)}}));
      painter_.drawPolygon(
          QPolygonF({{0, 0}, {wide, 0}, {wide, high * 0.86}, {wide / 2, high}, {0, high * 0.86}}));
      painter_.fillRect(QRectF(-4, 0, wide + 8, wide * 0.03), QColor(255, 255, 255, 153));
      DrawEmblem(painter_, QRectF(wide * 0.15, high * 0.46 - wide * 0.35, wide * 0.7, wide * 0.7), team);
      painter_.translate(-at);
    }
    painter_.setOpacity(1);
  }

  // Paints a glow next to the app's content, as if the content lit up the arena.
  void PaintLight() {
    const double beside = size_.width() / 2 - Stage::kWidth / 2, reach = std::min(beside, 760.0),
                 from = size_.width() / 2 + side_ * Stage::kWidth / 2;
    const QColor light("#6f9bff");
    painter_.fillRect(
        QRectF(side_ < 0 ? from - reach : from, 0, reach, size_.height()),
        MakeLinearGradient(
            {from, 0}, {from + side_ * reach, 0},
            {{0, WithAlpha(light, 0.3)}, {0.5, WithAlpha(light, 0.06)}, {1, WithAlpha(light, 0)}}));
  }

  QSizeF size_;
  double horizon_;
  int side_ = 1;  // -1: left, 1: right
  QImage image_;
  QPainter painter_;
};

}  // namespace

ArenaBackdrop::ArenaBackdrop(QQuickItem* parent) : Picture(parent) {
  SetFill(Stretch);
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &QQuickItem::polish);
}

void ArenaBackdrop::geometryChange(const QRectF& now, const QRectF& before) {
  Picture::geometryChange(now, before);
  polish();
}

void ArenaBackdrop::itemChange(ItemChange change, const ItemChangeData& data) {
  Picture::itemChange(change, data);
  if (change == ItemVisibleHasChanged) polish();
}

void ArenaBackdrop::updatePolish() {
  const QSize pixelSize = (size() * Stage::Get()->PixelsPerUnit()).toSize();
  if (isPainting_ || !isVisible() || pixelSize.isEmpty() || pixelSize == paintedSize_) return;
  isPainting_ = true;
  RunInBackground(
      this, [size = size(), pixelSize] { return ArenaPainter(size, pixelSize).Paint(); },
      [this, pixelSize](const QImage& picture) {
        isPainting_ = false;
        paintedSize_ = pixelSize;
        SetSprite(Sprite(picture));
        polish();  // the window may have been resized in the meantime
      });
}
