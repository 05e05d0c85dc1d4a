/*
 * Paints half of a gym into an image whose axes are angles: x is the direction around the viewer,
 * y the angle above or below the horizon. Shapes given in meters go through Outline, which bends
 * their edges, and then through DrawWrapped, which moves what lies behind the viewer half a turn
 * to the other side. Nothing tests depth: later shapes cover earlier ones, so the order of the
 * steps in Paint matters.
 */
#include "cardhunter/panorama_image.h"

#include <QPainter>
#include <QPainterPath>
#include <QVector3D>
#include <cmath>

#include "shell/ui/glow.h"

namespace {

// The gym's dimensions and the viewer's eye height, in meters. The walls are measured from the center of the
// court, where the viewer stands. In the gym's coordinates, x points right, y ahead and z up.
constexpr float kSideWall = 13, kEndWall = 19, kRoofHeight = 10, kEyeHeight = 1.7f;
constexpr float kWindowBottom = 5.4f, kWindowTop = 9;  // heights of the windows' lower and upper edges

// Returns a pseudorandom number from 0 to 1 that depends only on the arguments.
float StableRandom(int a, int b) {
  const float value = std::sin(float(a) * 127.1f + float(b) * 311.7f) * 43758.5453f;
  return value - std::floor(value);
}

class HallPainter {
 public:
  // With 1000 pixels per radian, 180 degrees by 56 + 62 degrees become 3142 x 2059 pixels.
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
    PaintEndWall();
    PaintSideWall();
    PaintBasket();
    PaintRoof();
    PaintFading();
    // Qt deep-copies an image that is still being painted on. Ending the painter first avoids
    // that, but Paint can then run only once per object.
    painter_.end();
    return image_;
  }

 private:
  using Corners = QList<QVector3D>;

  // Angles below the horizon are positive: -56 gives 0, the top edge, and 0 gives the horizon, 977
  // pixels down if radian_ is 1000.
  double YAt(double degrees) const { return qDegreesToRadians(PanoramaImage::kAbove + degrees) * radian_; }
  // Straight ahead is the middle of the image. The point (13, 0, 1.7) is 90 degrees to the right
  // at eye height, so it lands on the right edge, at the horizon. Points behind the viewer land
  // outside the image.
  QPointF Project(QVector3D point) const {
    point.setZ(point.z() - kEyeHeight);
    const double distance = std::hypot(point.x(), point.y());
    return {image_.width() / 2.0 + std::atan2(point.x(), point.y()) * radian_,
            YAt(-qRadiansToDegrees(std::atan2(double(point.z()), distance)))};
  }
  // Adds a straight line in the gym to `outline`. The line looks curved in the panorama, so it is split into
  // short segments.
  void AddLine(QPolygonF& outline, QVector3D from, QVector3D to, int depth = 0) const {
    QPointF end = Project(to);
    const double fullCircle = 2 * M_PI * radian_;
    // The angle jumps by a full circle behind the viewer. This picks the x nearest to the previous
    // point, so that a line from 170 to -170 degrees goes on to 190 instead of running back across
    // the image.
    end.rx() -= fullCircle * std::round((end.x() - outline.last().x()) / fullCircle);
    // The first split is unconditional, so that a bulge between two nearby ends isn't missed.
    // After that, pieces are split until they span at most 0.06 radians, about 3.4 degrees, or
    // until depth 7, which limits a line to 128 segments.
    if (depth < 7 && (depth < 1 || (end - outline.last()).manhattanLength() > 0.06 * radian_)) {
      const QVector3D half = (from + to) / 2;
      AddLine(outline, from, half, depth + 1);
      AddLine(outline, half, to, depth + 1);
    } else {
      outline << end;
    }
  }
  QPolygonF Outline(const Corners& corners) const {
    QPolygonF outline{Project(corners.first())};
    for (int i = 1; i < corners.size(); ++i) AddLine(outline, corners[i - 1], corners[i]);
    return outline;
  }
  // Draws a shape that may cross the left or right edge of the image. In that case, `draw` is called again
  // with an offset, so that the shape continues at the opposite edge.
  template <class Draw>
  void DrawWrapped(const QRectF& bounds, Draw draw) {
    // The image is half a turn wide, so a shift by its width turns the shape by 180 degrees: what
    // lies at 100 degrees shows up at -80. That is why painting one side wall is enough for both
    // sides.
    for (const int side : {-1, 0, 1}) {
      const double shift = side * image_.width();
      if (!bounds.translated(shift, 0).intersects(image_.rect())) continue;
      painter_.translate(shift, 0);
      draw();
      painter_.translate(-shift, 0);
    }
  }
  void FillPolygon(const QBrush& brush, Corners corners) {
    corners << corners.first();
    const QPolygonF outline = Outline(corners);
    painter_.setPen(Qt::NoPen);
    painter_.setBrush(brush);
    DrawWrapped(outline.boundingRect(), [&] { painter_.drawPolygon(outline); });
  }
  void DrawLine(const QColor& color, double width, const Corners& corners) {
    const QPolygonF outline = Outline(corners);
    painter_.setPen(QPen(color, width / 1000 * radian_, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    // The margin makes room for the pen and keeps the bounds of a vertical or horizontal line from
    // being empty, which intersects() would reject. Panorama caps radian_ at about 1304, where the
    // widest line, 13, extends 8.5 pixels to each side.
    DrawWrapped(outline.boundingRect().adjusted(-9, -9, 9, 9), [&] { painter_.drawPolyline(outline); });
  }
  void DrawGlow(QVector3D lamp, double radius, const QColor& color) {
    const QPointF center = Project(lamp);
    radius *= radian_;
    const QRectF bounds(center.x() - radius, center.y() - radius, 2 * radius, 2 * radius);
    DrawWrapped(bounds, [&] { painter_.fillRect(bounds, Glow::Light(center, radius, color)); });
  }
  // Draws a circle of light as a flat ellipse. At 4 meters, its half width is 3.2 / 4 = 0.8
  // radians, and its height is 1.7 / 4 = 0.425 of its width. The position must not be the origin,
  // where the length is zero.
  void DrawFloorLight(QVector3D lampPosition, const QColor& color) {
    const QPointF center = Project(lampPosition);
    const double radius = 3.2 / lampPosition.length() * radian_,
                 flattening = kEyeHeight / lampPosition.length();
    const QRectF bounds(center.x() - radius, center.y() - radius * flattening, 2 * radius,
                        2 * radius * flattening);
    QRadialGradient light = Glow::Light({0.5, 0.5}, 0.5, color);
    light.setCoordinateMode(QGradient::ObjectMode);
    DrawWrapped(bounds, [&] { painter_.fillRect(bounds, light); });
  }
  // Angle 0 points ahead and positive angles turn right. Going from -M_PI / 2 to -3 * M_PI / 2
  // passes through -M_PI, so the arcs in PaintFloor bulge towards the viewer.
  static Corners MakeArc(QPointF center, double radius, double from, double to) {
    Corners corners;
    for (int i = 0; i <= 24; ++i) {
      const double angle = from + (to - from) * i / 24;
      corners << QVector3D(float(center.x() + radius * std::sin(angle)),
                           float(center.y() + radius * std::cos(angle)), 0);
    }
    return corners;
  }

  // Paints a row of windows. `toHall` converts a position on the wall (distance along the wall, height) to a
  // point in the gym.
  template <class Place>
  void PaintWindows(Place toHall, int count, float width, const QColor& wall) {
    // The gradient is tied to the image and not to a window, so all windows show parts of one sky,
    // from 32 to 10 degrees above the horizon.
    QLinearGradient dusk(0, YAt(-32), 0, YAt(-10));
    dusk.setColorAt(0, "#34347e");
    dusk.setColorAt(0.5, "#94508f");
    dusk.setColorAt(1, "#f0907e");
    for (int i = 0; i < count; ++i) {
      // A window takes 72% of its slot, with 14% left on each side. With 6 slots of 4.3 meters,
      // the first one runs from -12.9 + 0.6 = -12.3 to -9.2.
      const float from = (float(i) - float(count) / 2) * width + width * 0.14f, to = from + width * 0.72f,
                  half = (from + to) / 2, middle = (kWindowBottom + kWindowTop) / 2;
      FillPolygon(dusk, {toHall(from, kWindowBottom), toHall(to, kWindowBottom), toHall(to, kWindowTop),
                         toHall(from, kWindowTop)});
      DrawLine(wall, 7, {toHall(half, kWindowBottom), toHall(half, kWindowTop)});
      DrawLine(wall, 7, {toHall(from, middle), toHall(to, middle)});
      DrawLine("#284068", 5, {toHall(from - 0.2f, kWindowBottom), toHall(to + 0.2f, kWindowBottom)});
    }
  }
  // Paints rows of seats, from back to front. `toHall` converts a position (distance along the wall, height,
  // distance from the wall) to a point in the gym.
  template <class Place>
  void PaintSeats(Place toHall, float halfLength, int seed) {
    constexpr int kRows = 6;
    for (int row = kRows - 1; row >= 0; --row) {
      // The back row is at the wall, 2.9 meters up; the front row is 0.4 meters up and 2.75 meters
      // out.
      const float height = 0.4f + float(row) * 0.5f, distance = float(kRows - 1 - row) * 0.55f;
      FillPolygon(
          QColor(row % 2 ? "#1a4554" : "#163a4a"),
          {toHall(-halfLength, height - 0.5f, distance), toHall(halfLength, height - 0.5f, distance),
           toHall(halfLength, height + 0.1f, distance), toHall(-halfLength, height + 0.1f, distance)});
      int number = 0;
      for (float at = -halfLength; at < halfLength - 0.5f; at += 0.62f, ++number) {
        if (number % 14 == 13) continue;  // leaves a gap for the stairs
        FillPolygon(
            QColor(StableRandom(number + seed, row) > 0.12f ? "#25686f" : "#33898a"),
            {toHall(at + 0.06f, height - 0.16f, distance), toHall(at + 0.54f, height - 0.16f, distance),
             toHall(at + 0.54f, height + 0.3f, distance), toHall(at + 0.06f, height + 0.3f, distance)});
      }
    }
  }

  void PaintFloor() {
    painter_.fillRect(QRectF(0, YAt(0), image_.width(), image_.height()), QColor("#3b3350"));
    const QColor boards[] = {"#453b5c", "#3e3553", "#4b4062"};
    int number = 0;
    // Boards to the right of the center are enough: their rear halves wrap around to the left.
    for (float at = 0; at < kSideWall; at += 0.5f, ++number)
      FillPolygon(boards[int(3 * StableRandom(number, 3))], {{at + 0.02f, -kEndWall, 0},
                                                             {at + 0.02f, kEndWall, 0},
                                                             {at + 0.48f, kEndWall, 0},
                                                             {at + 0.48f, -kEndWall, 0}});
    // Draws the windows' reflections on the floor.
    painter_.setOpacity(0.17);
    // A reflection is the window at negative height, as if mirrored below the floor. The positions
    // repeat, rounded, what PaintWindows calculates for 6 windows of 4.3 meters, so both have to
    // change together.
    for (int i = -3; i < 3; ++i) {
      const float from = float(i) * 4.3f + 0.6f, to = from + 3.1f;
      FillPolygon(QColor("#f0907e"), {{from, kEndWall, -kWindowBottom},
                                      {to, kEndWall, -kWindowBottom},
                                      {to, kEndWall, -kWindowTop},
                                      {from, kEndWall, -kWindowTop}});
    }
    for (int i = -4; i < 4; ++i) {
      const float from = float(i) * 4.6f + 0.6f, to = from + 3.3f;
      FillPolygon(QColor("#d0708c"), {{kSideWall, from, -kWindowBottom},
                                      {kSideWall, to, -kWindowBottom},
                                      {kSideWall, to, -kWindowTop},
                                      {kSideWall, from, -kWindowTop}});
    }
    painter_.setOpacity(1);
    for (const float y : {4.f, 11.f})
      for (const float x : {-9.f, 0.f, 9.f}) DrawFloorLight({x, y, 0}, QColor(150, 245, 215, 70));
    const QColor white("#d8e6ff");
    FillPolygon(QColor(31, 138, 108, 150),
                {{-2.45f, 8.2f, 0}, {2.45f, 8.2f, 0}, {2.45f, 14, 0}, {-2.45f, 14, 0}});
    DrawLine(white, 4, {{-7.5f, 14, 0}, {7.5f, 14, 0}});
    DrawLine(white, 5, {{7.5f, -14, 0}, {7.5f, 14, 0}});
    DrawLine(white, 4, {{-2.45f, 14, 0}, {-2.45f, 8.2f, 0}, {2.45f, 8.2f, 0}, {2.45f, 14, 0}});
    DrawLine(white, 4, MakeArc({0, 8.2}, 1.8, -M_PI / 2, -3 * M_PI / 2));
    DrawLine(white, 4, MakeArc({0, 12.4}, 6.75, -M_PI / 2, -3 * M_PI / 2));
  }
  void PaintEndWall() {
    const QColor wall("#12263f");
    const auto toHall = [](float along, float height, float distance = 0) {
      return QVector3D(along, kEndWall - distance, height);
    };
    FillPolygon(wall, {toHall(-kSideWall, 0), toHall(kSideWall, 0), toHall(kSideWall, kRoofHeight),
                       toHall(-kSideWall, kRoofHeight)});
    PaintWindows(toHall, 6, 4.3f, wall);
    PaintSeats(toHall, kSideWall, 0);
  }
  void PaintSideWall() {
    const QColor wall("#0f2038");
    const auto toHall = [](float along, float height, float distance = 0) {
      return QVector3D(kSideWall - distance, along, height);
    };
    // Seen from the center, this wall spans about 34 to 146 degrees. The part beyond 90 wraps
    // around to the left of the end wall and completes the 180 degrees.
    FillPolygon(wall, {toHall(-kEndWall, 0), toHall(kEndWall, 0), toHall(kEndWall, kRoofHeight),
                       toHall(-kEndWall, kRoofHeight)});
    PaintWindows(toHall, 8, 4.6f, wall);
    // Stops 3.4 meters short of the corners, because the end wall's seats reach 2.75 meters into
    // the hall. Those seats are numbered 0 to 41, so a seed of 50 gives this wall its own color
    // pattern.
    PaintSeats(toHall, kEndWall - 3.4f, 50);
  }
  void PaintBasket() {
    const QColor post("#0a1426"), ring("#ff7a5c");
    FillPolygon(post, {{-0.14f, 14.6f, 0}, {0.14f, 14.6f, 0}, {0.14f, 14.6f, 3.2f}, {-0.14f, 14.6f, 3.2f}});
    FillPolygon(QColor(200, 220, 244, 60),
                {{-0.9f, 12.8f, 2.9f}, {0.9f, 12.8f, 2.9f}, {0.9f, 12.8f, 3.95f}, {-0.9f, 12.8f, 3.95f}});
    DrawLine("#c8dcf4", 5,
             {{-0.9f, 12.8f, 2.9f},
              {0.9f, 12.8f, 2.9f},
              {0.9f, 12.8f, 3.95f},
              {-0.9f, 12.8f, 3.95f},
              {-0.9f, 12.8f, 2.9f}});
    DrawLine(ring, 4,
             {{-0.3f, 12.8f, 3.1f},
              {0.3f, 12.8f, 3.1f},
              {0.3f, 12.8f, 3.55f},
              {-0.3f, 12.8f, 3.55f},
              {-0.3f, 12.8f, 3.1f}});
    for (const float x : {-0.2f, -0.07f, 0.07f, 0.2f})
      DrawLine(QColor(255, 255, 255, 120), 2, {{x, 12.4f, 3.05f}, {x * 0.6f, 12.4f, 2.6f}});
    DrawLine(ring, 7, {{-0.23f, 12.4f, 3.05f}, {0.23f, 12.4f, 3.05f}});
  }
  void PaintRoof() {
    const QColor steel("#1a2d4c");
    for (float at = 3; at < kEndWall; at += 4) {
      DrawLine(steel, 13, {{-kSideWall, at, kRoofHeight - 0.6f}, {kSideWall, at, kRoofHeight - 0.6f}});
      DrawLine(steel, 5, {{-kSideWall, at, kRoofHeight}, {kSideWall, at, kRoofHeight}});
      for (const float x : {-8.5f, -3.f, 3.f, 8.5f}) {
        const QVector3D lamp(x, at, kRoofHeight - 0.8f);
        // Lamps shrink with their distance from the court's center: the factor is 1 at 10 meters
        // and 0.51 for the farthest lamps, at (8.5, 15, 9.2).
        const double size = 10 / lamp.length();
        DrawGlow(lamp, 0.13 * size, QColor(110, 242, 200, 120));
        DrawGlow(lamp, 0.035 * size, QColor(225, 255, 244, 255));
      }
    }
  }
  // Has to come last, to cover all shapes. Panorama continues the picture with plain rectangles in
  // these two colors, so the edges must reach them fully: the upper fade spans 26 degrees, and its
  // first 10%, 2.6 degrees, is solid.
  void PaintFading() {
    const auto clear = [](QColor color) { return color.setAlpha(0), color; };
    QLinearGradient up(0, 0, 0, YAt(-30)), down(0, YAt(8), 0, image_.height());
    up.setColorAt(0.1, PanoramaImage::roof);
    up.setColorAt(1, clear(PanoramaImage::roof));
    down.setColorAt(0, clear(PanoramaImage::floor));
    down.setColorAt(0.95, PanoramaImage::floor);
    painter_.fillRect(QRectF(0, 0, image_.width(), YAt(-30)), up);
    painter_.fillRect(QRectF(0, YAt(8), image_.width(), image_.height()), down);
  }

  // The order of these members matters: image_ is sized with radian_, and painter_ needs image_ to
  // exist before and after it.
  const double radian_;
  QImage image_;
  QPainter painter_;
};

}  // namespace

QImage PanoramaImage::Draw(double radian) { return HallPainter(radian).Paint(); }
