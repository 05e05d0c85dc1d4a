#include "cardhunter/panorama_image.h"

#include <QPainter>
#include <QPainterPath>
#include <QVector3D>
#include <cmath>

#include "shell/ui/glow.h"

namespace {

// Distances in meters from the center of the court: to the side walls, to the end walls, up to the roof and
// up to the viewer's eyes. Points in the hall have x to the right, y ahead and z up.
constexpr float kSide = 13, kEnd = 19, kHigh = 10, kEye = 1.7f;
constexpr float kSill = 5.4f, kLintel = 9;  // lower and upper edge of the windows

// Returns a number from 0 to 1 that looks random, but is always the same for the same arguments.
float StableRandom(int a, int b) {
  const float value = std::sin(float(a) * 127.1f + float(b) * 311.7f) * 43758.5453f;
  return value - std::floor(value);
}

class HallPainter {
 public:
  explicit HallPainter(double radian)
      : radian_(radian),
        image_(qRound(M_PI * radian),
               qRound(qDegreesToRadians(PanoramaImage::kAbove + PanoramaImage::kBelow) * radian),
               QImage::Format_RGB32),
        painter_(&image_) {
    painter_.setRenderHint(QPainter::Antialiasing);
  }

  QImage Paint() {
    painter_.fillRect(image_.rect(), PanoramaImage::roof);
    PaintFloor();
    PaintEnd();
    PaintSide();
    PaintBasket();
    PaintRoof();
    PaintFading();
    painter_.end();
    return image_;
  }

 private:
  using Corners = QList<QVector3D>;

  double Down(double degrees) const { return qDegreesToRadians(PanoramaImage::kAbove + degrees) * radian_; }
  QPointF See(QVector3D what) const {
    what.setZ(what.z() - kEye);
    const double far = std::hypot(what.x(), what.y());
    return {image_.width() / 2.0 + std::atan2(what.x(), what.y()) * radian_,
            Down(-qRadiansToDegrees(std::atan2(double(what.z()), far)))};
  }
  // Adds a straight line of the hall to the outline `edge`. In a panorama it is curved, so it is split into
  // short pieces.
  void Bend(QPolygonF& edge, QVector3D from, QVector3D to, int depth = 0) const {
    QPointF end = See(to);
    const double whole = 2 * M_PI * radian_;
    end.rx() -= whole * std::round((end.x() - edge.last().x()) / whole);
    if (depth < 7 && (depth < 1 || (end - edge.last()).manhattanLength() > 0.06 * radian_)) {
      const QVector3D half = (from + to) / 2;
      Bend(edge, from, half, depth + 1);
      Bend(edge, half, to, depth + 1);
    } else {
      edge << end;
    }
  }
  QPolygonF Edge(const Corners& corners) const {
    QPolygonF edge{See(corners.first())};
    for (int i = 1; i < corners.size(); ++i) Bend(edge, corners[i - 1], corners[i]);
    return edge;
  }
  // Calls `draw` again for each side edge that the shape crosses, so that it continues at the opposite edge.
  template <class Draw>
  void DrawWrapped(const QRectF& where, Draw draw) {
    for (const int turn : {-1, 0, 1}) {
      const double by = turn * image_.width();
      if (!where.translated(by, 0).intersects(image_.rect())) continue;
      painter_.translate(by, 0);
      draw();
      painter_.translate(-by, 0);
    }
  }
  void Face(const QBrush& brush, Corners corners) {
    corners << corners.first();
    const QPolygonF edge = Edge(corners);
    painter_.setPen(Qt::NoPen);
    painter_.setBrush(brush);
    DrawWrapped(edge.boundingRect(), [&] { painter_.drawPolygon(edge); });
  }
  void Line(const QColor& color, double width, const Corners& corners) {
    const QPolygonF edge = Edge(corners);
    painter_.setPen(QPen(color, width / 1000 * radian_, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    DrawWrapped(edge.boundingRect().adjusted(-9, -9, 9, 9), [&] { painter_.drawPolyline(edge); });
  }
  void Light(QVector3D from, double reach, const QColor& color) {
    const QPointF at = See(from);
    reach *= radian_;
    const QRectF where(at.x() - reach, at.y() - reach, 2 * reach, 2 * reach);
    DrawWrapped(where, [&] { painter_.fillRect(where, Glow::Light(at, reach, color)); });
  }
  // Draws the light of a lamp on the floor.
  void DrawFloorLight(QVector3D spot, const QColor& color) {
    const QPointF at = See(spot);
    const double reach = 3.2 / spot.length() * radian_, flat = kEye / spot.length();
    const QRectF where(at.x() - reach, at.y() - reach * flat, 2 * reach, 2 * reach * flat);
    QRadialGradient light = Glow::Light({0.5, 0.5}, 0.5, color);
    light.setCoordinateMode(QGradient::ObjectMode);
    DrawWrapped(where, [&] { painter_.fillRect(where, light); });
  }
  static Corners Round(QPointF middle, double radius, double from, double to) {
    Corners corners;
    for (int i = 0; i <= 24; ++i) {
      const double way = from + (to - from) * i / 24;
      corners << QVector3D(float(middle.x() + radius * std::sin(way)),
                           float(middle.y() + radius * std::cos(way)), 0);
    }
    return corners;
  }

  // `place` converts a position on a wall (distance along the wall, height) to a point in the hall.
  template <class Place>
  void PaintWindows(Place place, int count, float wide, const QColor& wall) {
    QLinearGradient dusk(0, Down(-32), 0, Down(-10));
    dusk.setColorAt(0, "#34347e");
    dusk.setColorAt(0.5, "#94508f");
    dusk.setColorAt(1, "#f0907e");
    for (int i = 0; i < count; ++i) {
      const float from = (float(i) - float(count) / 2) * wide + wide * 0.14f, to = from + wide * 0.72f,
                  half = (from + to) / 2, middle = (kSill + kLintel) / 2;
      Face(dusk, {place(from, kSill), place(to, kSill), place(to, kLintel), place(from, kLintel)});
      Line(wall, 7, {place(half, kSill), place(half, kLintel)});
      Line(wall, 7, {place(from, middle), place(to, middle)});
      Line("#284068", 5, {place(from - 0.2f, kSill), place(to + 0.2f, kSill)});
    }
  }
  // Paints rows of seats, from back to front. The third argument of `place` is the distance from the wall.
  template <class Place>
  void PaintSeats(Place place, float reach, int salt) {
    constexpr int kRows = 6;
    for (int row = kRows - 1; row >= 0; --row) {
      const float up = 0.4f + float(row) * 0.5f, near = float(kRows - 1 - row) * 0.55f;
      Face(QColor(row % 2 ? "#1a4554" : "#163a4a"),
           {place(-reach, up - 0.5f, near), place(reach, up - 0.5f, near), place(reach, up + 0.1f, near),
            place(-reach, up + 0.1f, near)});
      int number = 0;
      for (float at = -reach; at < reach - 0.5f; at += 0.62f, ++number) {
        if (number % 14 == 13) continue;  // leaves a gap for the stairs
        Face(QColor(StableRandom(number + salt, row) > 0.12f ? "#25686f" : "#33898a"),
             {place(at + 0.06f, up - 0.16f, near), place(at + 0.54f, up - 0.16f, near),
              place(at + 0.54f, up + 0.3f, near), place(at + 0.06f, up + 0.3f, near)});
      }
    }
  }

  void PaintFloor() {
    painter_.fillRect(QRectF(0, Down(0), image_.width(), image_.height()), QColor("#3b3350"));
    const QColor boards[] = {"#453b5c", "#3e3553", "#4b4062"};
    int number = 0;
    for (float at = 0; at < kSide; at += 0.5f, ++number)
      Face(boards[int(3 * StableRandom(number, 3))],
           {{at + 0.02f, -kEnd, 0}, {at + 0.02f, kEnd, 0}, {at + 0.48f, kEnd, 0}, {at + 0.48f, -kEnd, 0}});
    // The windows are reflected in the floor.
    painter_.setOpacity(0.17);
    for (int i = -3; i < 3; ++i) {
      const float from = float(i) * 4.3f + 0.6f, to = from + 3.1f;
      Face(QColor("#f0907e"),
           {{from, kEnd, -kSill}, {to, kEnd, -kSill}, {to, kEnd, -kLintel}, {from, kEnd, -kLintel}});
    }
    for (int i = -4; i < 4; ++i) {
      const float from = float(i) * 4.6f + 0.6f, to = from + 3.3f;
      Face(QColor("#d0708c"),
           {{kSide, from, -kSill}, {kSide, to, -kSill}, {kSide, to, -kLintel}, {kSide, from, -kLintel}});
    }
    painter_.setOpacity(1);
    for (const float y : {4.f, 11.f})
      for (const float x : {-9.f, 0.f, 9.f}) DrawFloorLight({x, y, 0}, QColor(150, 245, 215, 70));
    const QColor white("#d8e6ff");
    Face(QColor(31, 138, 108, 150), {{-2.45f, 8.2f, 0}, {2.45f, 8.2f, 0}, {2.45f, 14, 0}, {-2.45f, 14, 0}});
    Line(white, 4, {{-7.5f, 14, 0}, {7.5f, 14, 0}});
    Line(white, 5, {{7.5f, -14, 0}, {7.5f, 14, 0}});
    Line(white, 4, {{-2.45f, 14, 0}, {-2.45f, 8.2f, 0}, {2.45f, 8.2f, 0}, {2.45f, 14, 0}});
    Line(white, 4, Round({0, 8.2}, 1.8, -M_PI / 2, -3 * M_PI / 2));
    Line(white, 4, Round({0, 12.4}, 6.75, -M_PI / 2, -3 * M_PI / 2));
  }
  void PaintEnd() {
    const QColor wall("#12263f");
    const auto place = [](float along, float up, float near = 0) {
      return QVector3D(along, kEnd - near, up);
    };
    Face(wall, {place(-kSide, 0), place(kSide, 0), place(kSide, kHigh), place(-kSide, kHigh)});
    PaintWindows(place, 6, 4.3f, wall);
    PaintSeats(place, kSide, 0);
  }
  void PaintSide() {
    const QColor wall("#0f2038");
    const auto place = [](float along, float up, float near = 0) {
      return QVector3D(kSide - near, along, up);
    };
    Face(wall, {place(-kEnd, 0), place(kEnd, 0), place(kEnd, kHigh), place(-kEnd, kHigh)});
    PaintWindows(place, 8, 4.6f, wall);
    PaintSeats(place, kEnd - 3.4f, 50);
  }
  void PaintBasket() {
    const QColor post("#0a1426"), ring("#ff7a5c");
    Face(post, {{-0.14f, 14.6f, 0}, {0.14f, 14.6f, 0}, {0.14f, 14.6f, 3.2f}, {-0.14f, 14.6f, 3.2f}});
    Face(QColor(200, 220, 244, 60),
         {{-0.9f, 12.8f, 2.9f}, {0.9f, 12.8f, 2.9f}, {0.9f, 12.8f, 3.95f}, {-0.9f, 12.8f, 3.95f}});
    Line("#c8dcf4", 5,
         {{-0.9f, 12.8f, 2.9f},
          {0.9f, 12.8f, 2.9f},
          {0.9f, 12.8f, 3.95f},
          {-0.9f, 12.8f, 3.95f},
          {-0.9f, 12.8f, 2.9f}});
    Line(ring, 4,
         {{-0.3f, 12.8f, 3.1f},
          {0.3f, 12.8f, 3.1f},
          {0.3f, 12.8f, 3.55f},
          {-0.3f, 12.8f, 3.55f},
          {-0.3f, 12.8f, 3.1f}});
    for (const float x : {-0.2f, -0.07f, 0.07f, 0.2f})
      Line(QColor(255, 255, 255, 120), 2, {{x, 12.4f, 3.05f}, {x * 0.6f, 12.4f, 2.6f}});
    Line(ring, 7, {{-0.23f, 12.4f, 3.05f}, {0.23f, 12.4f, 3.05f}});
  }
  void PaintRoof() {
    const QColor steel("#1a2d4c");
    for (float at = 3; at < kEnd; at += 4) {
      Line(steel, 13, {{-kSide, at, kHigh - 0.6f}, {kSide, at, kHigh - 0.6f}});
      Line(steel, 5, {{-kSide, at, kHigh}, {kSide, at, kHigh}});
      for (const float x : {-8.5f, -3.f, 3.f, 8.5f}) {
        const QVector3D lamp(x, at, kHigh - 0.8f);
        const double near = 10 / lamp.length();
        Light(lamp, 0.13 * near, QColor(110, 242, 200, 120));
        Light(lamp, 0.035 * near, QColor(225, 255, 244, 255));
      }
    }
  }
  void PaintFading() {
    const auto clear = [](QColor color) { return color.setAlpha(0), color; };
    QLinearGradient up(0, 0, 0, Down(-30)), down(0, Down(8), 0, image_.height());
    up.setColorAt(0.1, PanoramaImage::roof);
    up.setColorAt(1, clear(PanoramaImage::roof));
    down.setColorAt(0, clear(PanoramaImage::floor));
    down.setColorAt(0.95, PanoramaImage::floor);
    painter_.fillRect(QRectF(0, 0, image_.width(), Down(-30)), up);
    painter_.fillRect(QRectF(0, Down(8), image_.width(), image_.height()), down);
  }

  const double radian_;
  QImage image_;
  QPainter painter_;
};

}  // namespace

QImage PanoramaImage::Draw(double radian) { return HallPainter(radian).Paint(); }
