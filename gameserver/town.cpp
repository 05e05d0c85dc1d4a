#include "gameserver/town.h"

#include <QBuffer>
#include <QPainter>
#include <QPainterPath>
#include <array>
#include <cmath>
#include <thread>
#include <vector>

#include "api/settings.h"
#include "engine/dice.h"
#include "engine/location.h"

namespace {

// The size of a block in meters, and the angle of all streets in radians. Every fourth street is wide. These
// wide streets enclose quarters of four by four blocks.
constexpr double kWide = 96, kDeep = 78, kTurn = -0.36;
constexpr int kQuarter = 4;

QPointF Turned(QPointF place, double angle) {
  const double c = std::cos(angle), s = std::sin(angle);
  return {place.x() * c - place.y() * s, place.x() * s + place.y() * c};
}

// Converts the position of a street corner from blocks to meters (x is east, y is south). Streets are
// slightly curved.
QPointF Corner(double i, double j) {
  const double x = i * kWide, y = j * kDeep;
  return Turned({x + 26 * std::sin(y / 210) + 70 * std::sin(y / 1130 + 2),
                 y + 22 * std::sin(x / 260 + 1) + 60 * std::sin(x / 970)},
                kTurn);
}
constexpr double kMostBent = 100;

// Rivers flow from west to east, 30 blocks apart. River() returns how far south one of them is at column i,
// in blocks.
constexpr double kRiverEvery = 30;
double River(double i, double number) {
  return number * kRiverEvery + 5 + 4.5 * std::sin(i / 6.1 + number) + 2.5 * std::sin(i / 2.7 + 2 * number);
}
bool IsAtRiver(double i, double j) {
  constexpr double kBanks = 62;
  const double number = std::round((j - 5) / kRiverEvery),
               slope = (River(i + 0.1, number) - River(i, number)) / 0.1;
  return std::abs(j - River(i, number)) * kDeep < kBanks * std::hypot(1, slope * kDeep / kWide);
}

class Drawing {
 public:
  // Draws the part of the town that fits into the image. `corner` is the position of its top left corner, in
  // meters.
  Drawing(QImage& image, QPointF corner, double dotsPerMeter)
      : painter(&image), corner(corner), scale(dotsPerMeter), seen(image.rect()) {
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    for (int kind = 0; kind < 6; ++kind) trees[kind] = Tree((3.4 + 1.3 * (kind / 2)) * scale, kind % 2);
    lamp = Lamp(15 * scale);
  }

  void Draw() {
    painter.fillRect(seen, "#3f6496");
    QPolygonF blocks;
    for (const QPointF& end : {seen.topLeft(), seen.topRight(), seen.bottomLeft(), seen.bottomRight()}) {
      const QPointF place = Turned(end / scale + corner, -kTurn);
      blocks << QPointF(place.x() / kWide, place.y() / kDeep);
    }
    const QRectF all = blocks.boundingRect().adjusted(-kMostBent / kWide, -kMostBent / kDeep,
                                                      kMostBent / kWide, kMostBent / kDeep);
    const auto quarter = [](double block) { return int(std::floor(block / kQuarter)); };
    const int left = quarter(all.left()), right = quarter(all.right()) + 1, top = quarter(all.top()),
              bottom = quarter(all.bottom()) + 1;
    for (int i = left; i < right; ++i)
      for (int j = top; j < bottom; ++j) Quarter(i, j);
    for (double number = std::floor(top * kQuarter / kRiverEvery) - 1;
         number <= bottom * kQuarter / kRiverEvery + 1; ++number)
      DrawRiver(number, left * kQuarter, right * kQuarter);
    for (const Part part : {Sides, Way, Lamps}) {
      for (int i = left; i <= right; ++i)
        Street(part, i * kQuarter, top * kQuarter, 0, (bottom - top) * kQuarter);
      for (int j = top; j <= bottom; ++j)
        Street(part, left * kQuarter, j * kQuarter, (right - left) * kQuarter, 0);
    }
  }

 private:
  // The layers of a quarter, from bottom to top.
  enum Layer {
    Kerb,
    Pad,
    Square,
    Lawn,
    Path,
    Pond,
    Shade,
    Roof,
    LastRoof = Roof + 5,
    Light,
    Dark,
    Edge,
    Court,
    Marks,
    kLayers
  };
  static inline const std::array<QColor, kLayers> kColors = {"#5a80b4",
                                                             "#1c3460",
                                                             "#2c4c80",
                                                             "#1b6256",
                                                             "#3f8a80",
                                                             "#2f74b4",
                                                             QColor(6, 12, 32, 110),
                                                             "#223e6d",
                                                             "#27477b",
                                                             "#2d5088",
                                                             "#253d75",
                                                             "#333f7e",
                                                             "#2b5a8c",
                                                             QColor(150, 190, 255, 34),
                                                             QColor(6, 12, 40, 60),
                                                             "#b9b8e6",
                                                             "#6d4b90",
                                                             "#b9b8e6"};

  enum Part { Sides, Way, Lamps };

  struct Plot {  // in blocks
    int i, j, wide, deep;
  };

  QPointF Seen(double i, double j) const { return (Corner(i, j) - corner) * scale; }

  void Quarter(int i, int j) {
    const QPolygonF ends({Seen(i * kQuarter, j * kQuarter), Seen((i + 1) * kQuarter, j * kQuarter),
                          Seen((i + 1) * kQuarter, (j + 1) * kQuarter),
                          Seen(i * kQuarter, (j + 1) * kQuarter)});
    const double margin = 40 * scale;
    if (!ends.boundingRect().adjusted(-margin, -margin, margin, margin).intersects(seen)) return;
    Dice dice(quint64(i) * 0x9e3779b97f4a7c15 ^ quint64(j) * 0xc2b2ae3d27d4eb4f);
    dice.Roll(2);
    Split({i * kQuarter, j * kQuarter, kQuarter, kQuarter}, dice);
    for (int layer = 0; layer < kLayers; ++layer) {
      painter.setBrush(kColors[size_t(layer)]);
      layers[size_t(layer)].setFillRule(Qt::WindingFill);
      painter.drawPath(layers[size_t(layer)]);
      layers[size_t(layer)].clear();
    }
    for (const auto& [place, kind] : planted) Put(trees[kind], place);
    planted.clear();
  }

  // Divides a plot with small streets until the pieces are small enough to build on.
  void Split(const Plot& plot, Dice& dice) {
    const int size = plot.wide * plot.deep;
    if (size <= 4 && (size == 1 || dice.Roll(100) < 28)) return Build(plot, dice);
    Plot one = plot, other = plot;
    if (plot.wide > plot.deep || (plot.wide == plot.deep && dice.Roll(2))) {
      one.wide = dice.Between(1, plot.wide - 1);
      other.i += one.wide;
      other.wide -= one.wide;
    } else {
      one.deep = dice.Between(1, plot.deep - 1);
      other.j += one.deep;
      other.deep -= one.deep;
    }
    Split(one, dice);
    Split(other, dice);
  }

  void Build(const Plot& plot, Dice& dice) {
    // distance from the street in meters
    const auto inset = [](int street) { return street % kQuarter ? 6.0 : 15.0; };
    const double left = plot.i + inset(plot.i) / kWide,
                 right = plot.i + plot.wide - inset(plot.i + plot.wide) / kWide,
                 top = plot.j + inset(plot.j) / kDeep,
                 bottom = plot.j + plot.deep - inset(plot.j + plot.deep) / kDeep;
    area = QRectF(left, top, right - left, bottom - top);
    wide = area.width() * kWide;
    deep = area.height() * kDeep;
    const int size = plot.wide * plot.deep, luck = dice.Roll(100);
    if (luck < (size > 1 ? 30 : 7) || IsWet(wide / 2, deep / 2)) return Park(dice);
    if (luck < (size > 1 ? 36 : 14)) return Playground(dice);
    if (plot.wide == 2 && plot.deep == 2 && luck < 60) return Arena(dice);
    Pave(Pad, 6);
    const int kind = dice.Roll(10);
    if (kind < 4) return Yard(dice);
    if (kind < 7) return Rows(dice);
    Offices(dice);
  }

  // ---- Parts of a plot, with coordinates in meters from its corner

  QPointF At(double x, double y) const { return Seen(area.x() + x / kWide, area.y() + y / kDeep); }
  bool IsWet(double x, double y) const { return IsAtRiver(area.x() + x / kWide, area.y() + y / kDeep); }

  void Fill(Layer layer, double x, double y, double w, double d, double round = 0) {
    const double r = round, c = 0.3 * round;
    layers[layer].addPolygon(
        r <= 0 ? QPolygonF({At(x, y), At(x + w, y), At(x + w, y + d), At(x, y + d), At(x, y)})
               : QPolygonF({At(x + r, y), At(x + w - r, y), At(x + w - c, y + c), At(x + w, y + r),
                            At(x + w, y + d - r), At(x + w - c, y + d - c), At(x + w - r, y + d),
                            At(x + r, y + d), At(x + c, y + d - c), At(x, y + d - r), At(x, y + r),
                            At(x + c, y + c), At(x + r, y)}));
  }

  // Fills the whole plot and surrounds it with a curb.
  void Pave(Layer layer, double round) {
    Fill(Kerb, -1.4, -1.4, wide + 2.8, deep + 2.8, round + 1.4);
    Fill(layer, 0, 0, wide, deep, round);
  }

  void House(Dice& dice, double x, double y, double w, double d, double high = 3) {
    if (w < 4 || d < 4 || IsWet(x + w / 2, y + d / 2)) return;
    const auto roof = Layer(dice.Between(Roof, LastRoof));
    Fill(Shade, x + high, y + high, w, d);
    Fill(roof, x, y, w, d);
  }

  // Houses around a green courtyard
  void Yard(Dice& dice) {
    const double thick = dice.Between(14, 19), edge = 3;
    if (wide < 4 * thick || deep < 3.2 * thick) return Rows(dice);
    Fill(Lawn, thick + 5, thick + 5, wide - 2 * thick - 10, deep - 2 * thick - 10, 4);
    const int across = int(wide / dice.Between(24, 34));
    for (int n = 0; n < across; ++n) {
      const double step = (wide - 2 * edge) / across;
      for (const double y : {edge, deep - edge - thick})
        House(dice, edge + n * step, y, step - 0.8, thick - dice.Roll(4));
    }
    const int down = qMax(1, int((deep - 2 * thick) / 26));
    for (int n = 0; n < down; ++n) {
      const double step = (deep - 2 * (edge + thick)) / down;
      for (const double x : {edge, wide - edge - thick})
        if (dice.Roll(8)) House(dice, x, edge + thick + n * step, thick - dice.Roll(4), step - 0.8);
    }
    for (int n = 0; n < int(wide * deep / 900); ++n)
      Plant(dice, thick + 8, thick + 8, wide - 2 * thick - 16, deep - 2 * thick - 16);
  }

  // Small houses with gardens. Each roof has a light and a dark side.
  void Rows(Dice& dice) {
    const int down = qMax(1, int(deep / 30)), across = qMax(1, int(wide / 17));
    const double stepX = (wide - 6) / across, stepY = (deep - 6) / down;
    for (int row = 0; row < down; ++row) {
      for (int n = 0; n < across; ++n) {
        const double x = 3 + n * stepX + 1.5, y = 3 + row * stepY + 2 + dice.Roll(5), w = stepX - 3,
                     d = 11 + dice.Roll(4);
        if (dice.Roll(100) < 10 || IsWet(x, y)) {
          Plant(dice, x, y, w, d);
          continue;
        }
        House(dice, x, y, w, d, 2);
        Fill(Light, x, y, w, d / 2);
        if (!dice.Roll(3)) Plant(dice, x, y + d + 2, w, stepY - d - 6);
      }
    }
  }

  void Offices(Dice& dice) {
    const int across = qMax(1, int(wide / dice.Between(26, 42))),
              down = qMax(1, int(deep / dice.Between(26, 38)));
    const double stepX = (wide - 4) / across, stepY = (deep - 4) / down;
    for (int n = 0; n < across * down; ++n) {
      const double x = 4 + n % across * stepX, y = 4 + n / across * stepY, w = stepX - 5 - dice.Roll(5),
                   d = stepY - 5 - dice.Roll(5);
      if (!dice.Roll(8) || IsWet(x + w / 2, y + d / 2)) {
        Fill(Lawn, x, y, w, d, 3);
        for (int tree = 0; tree < 4; ++tree) Plant(dice, x + 4, y + 4, w - 8, d - 8);
        continue;
      }
      House(dice, x, y, w, d, 4);
      Fill(Light, x + 2, y + 2, w - 4, d - 4);
      // Equipment on the roof
      const double a = dice.Between(15, 45) / 100.0, b = dice.Between(15, 45) / 100.0;
      Fill(Dark, x + w * a + 1.5, y + d * b + 1.5, w * 0.3, d * 0.35);
      Fill(Light, x + w * a, y + d * b, w * 0.3, d * 0.35);
      if (dice.Roll(2)) Fill(Dark, x + w * 0.7, y + d * 0.15, 3, 3);
    }
  }

  void Arena(Dice& dice) {
    Pave(Square, 12);
    const auto ring = [&](Layer layer, double radius, double off = 0) {
      QPolygonF line;
      for (int n = 0; n <= 64; ++n) {
        const double turn = n * M_PI / 32;
        line << At(wide / 2 + off + radius * 1.2 * std::cos(turn), deep / 2 + off + radius * std::sin(turn));
      }
      layers[layer].addPolygon(line);
    };
    ring(Shade, 46, 6);
    ring(LastRoof, 46);
    ring(Light, 43);
    ring(Dark, 32);
    ring(Edge, 22);
    ring(Court, 21.4);
    CourtAt(wide / 2 - 14, deep / 2 - 7.5);
    for (int n = 0; n < 26; ++n) Plant(dice, n % 2 ? 4 : wide - 12, 4, 8, deep - 8);
  }

  void Playground(Dice& dice) {
    Pave(Square, 8);
    const double w = 28, d = 15;
    const int across = int((wide - 8) / (w + 8)), down = int((deep - 8) / (d + 10));
    const double left = (wide - across * (w + 8) + 8) / 2, top = (deep - down * (d + 10) + 10) / 2;
    for (int n = 0; n < across * down; ++n) {
      const double x = left + n % across * (w + 8), y = top + n / across * (d + 10);
      if (IsWet(x + w / 2, y)) continue;
      if (dice.Roll(100) < 50) {
        for (int tree = 0; tree < 5; ++tree) Plant(dice, x, y, w, d);
        continue;
      }
      CourtAt(x, y);
    }
  }

  void CourtAt(double x, double y) {
    Fill(Edge, x - 0.8, y - 0.8, 29.6, 16.6);
    Fill(Court, x, y, 28, 15);
    Fill(Marks, x + 13.7, y, 0.6, 15);
    for (const double end : {x, x + 22}) Fill(Marks, end, y + 5, 6, 5);
  }

  void Park(Dice& dice) {
    Pave(Lawn, 10);
    const double x = wide * dice.Between(30, 70) / 100, y = deep * dice.Between(30, 70) / 100;
    Fill(Path, x - 2, 0, 4, deep);
    Fill(Path, 0, y - 2, wide, 4);
    const bool hasPond = wide * deep > 9000 && !IsWet(wide / 2, deep / 2) && !IsWet(x, y);
    const double pond = hasPond ? qMin(wide, deep) * dice.Between(14, 22) / 100 : 0;
    if (pond > 0) {
      QPolygonF shore, way;
      for (int n = 0; n <= 20; ++n) {
        const double turn = n * M_PI / 10,
                     reach = pond * (1 + 0.15 * std::sin(2 * turn + x) + 0.1 * std::sin(3 * turn));
        way << At(x + (reach + 5) * 1.3 * std::cos(turn), y + (reach + 5) * std::sin(turn));
        shore << At(x + reach * 1.3 * std::cos(turn), y + reach * std::sin(turn));
      }
      layers[Path].addPolygon(way);
      layers[Pond].addPolygon(shore);
    }
    // Trees grow in groups.
    for (int grove = 0; grove < int(wide * deep / 1100) + 1; ++grove) {
      const double gx = dice.Between(6, 94) * wide / 100, gy = dice.Between(6, 94) * deep / 100;
      for (int tree = dice.Between(2, 7); tree; --tree) {
        const double tx = gx + dice.Between(-14, 14), ty = gy + dice.Between(-14, 14);
        const bool isOnWay =
            std::abs(tx - x) < 6 || std::abs(ty - y) < 6 || std::hypot((tx - x) / 1.3, ty - y) < pond + 10;
        if (!isOnWay && tx > 5 && tx < wide - 5 && ty > 5 && ty < deep - 5) Plant(dice, tx, ty, 0, 0);
      }
    }
  }

  void Plant(Dice& dice, double x, double y, double w, double d) {
    const double way = dice.Roll(1000) / 1000.0, off = dice.Roll(1000) / 1000.0;
    const int kind = dice.Roll(6);
    if (w >= 0 && d >= 0) planted.push_back({At(x + w * way, y + d * off), kind});
  }

  // ---- Rivers and wide streets

  void Line(const QPolygonF& line, const QColor& color, double meters) {
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(color, meters * scale, Qt::SolidLine, Qt::FlatCap, Qt::RoundJoin));
    painter.drawPolyline(line);
    painter.setPen(Qt::NoPen);
  }

  void DrawRiver(double number, int from, int to) {
    QPolygonF line;
    for (double i = from - 1; i <= to + 1; i += 0.25) line << Seen(i, River(i, number));
    if (!line.boundingRect().adjusted(-100, -100, 100, 100).intersects(seen)) return;
    Line(line, kColors[Lawn], 122);
    Line(line, "#4f7ab0", 86);
    Line(line, "#2b6fb8", 72);
    Line(line, "#327ac4", 40);
  }

  void Street(Part part, int i, int j, int right, int down) {
    QPolygonF line;
    for (double at = 0; at <= right + down; at += 0.5)
      line << Seen(i + (right ? at : 0), j + (down ? at : 0));
    const double margin = 30 * scale;
    if (!line.boundingRect().adjusted(-margin, -margin, margin, margin).intersects(seen)) return;
    if (part == Sides) return Line(line, "#34568a", 24);
    if (part == Way) Line(line, "#5b83ba", 20);
    // Each quarter has the same number of lamps and dashes, so that they match where two pictures meet.
    const int count = (right ? 14 : 12) * (right + down) / kQuarter;
    const double apart = double(right + down) / count;
    QPainterPath dashes;
    for (int n = 0; n < count; ++n) {
      const double at = n * apart, side = (n % 2 ? 9.5 : -9.5) / (right ? kDeep : kWide);
      const auto seen = [&](double along, double aside) {
        return right ? Seen(i + along, j + aside) : Seen(i + aside, j + along);
      };
      if (part == Lamps) Put(lamp, seen(at, side));
      for (const double half : {0.0, 0.5}) {
        dashes.moveTo(seen(at + half * apart, 0));
        dashes.lineTo(seen(at + (half + 0.25) * apart, 0));
      }
    }
    if (part == Way) painter.strokePath(dashes, QPen(QColor("#9dbbe4"), 0.7 * scale));
  }

  void Put(const QImage& image, QPointF middle) {
    painter.drawImage((middle - QPointF(image.width(), image.height()) / 2).toPoint(), image);
  }

  static QImage Tree(double radius, bool isBright) {
    const int size = int(std::ceil(radius * 2 + radius));
    QImage image(size, size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    const QPointF middle(size / 2.0, size / 2.0);
    painter.setBrush(QColor(4, 28, 36, 130));
    painter.drawEllipse(middle + QPointF(radius, radius) * 0.4, radius, radius);
    painter.setBrush(QColor(isBright ? "#3aa57b" : "#2a8a6a"));
    painter.drawEllipse(middle, radius, radius);
    painter.setBrush(QColor(isBright ? "#56c594" : "#38a27c"));
    painter.drawEllipse(middle - QPointF(radius, radius) * 0.25, radius * 0.55, radius * 0.55);
    return image;
  }

  static QImage Lamp(double radius) {
    const int size = int(std::ceil(radius * 2));
    QImage image(size, size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QRadialGradient shine(size / 2.0, size / 2.0, radius);
    shine.setColorAt(0, "#f4f7ff");
    shine.setColorAt(0.08, "#f4f7ff");
    shine.setColorAt(0.15, QColor(192, 216, 255, 80));
    shine.setColorAt(1, QColor(192, 216, 255, 0));
    QPainter(&image).fillRect(image.rect(), shine);
    return image;
  }

  QPainter painter;
  const QPointF corner;
  const double scale;
  const QRectF seen;
  std::array<QPainterPath, kLayers> layers;
  std::vector<std::pair<QPointF, int>> planted;
  QImage trees[6], lamp;
  QRectF area;                // of the current plot, in blocks
  double wide = 0, deep = 0;  // the size of the same plot in meters
};

}  // namespace

HttpReply Town::Answer(const QMap<QString, QString>& query) {
  if (query.value("key") != Settings::ServiceKey("Map")) return {403, "text/plain", "The key isn't valid."};
  const QStringList center = query.value("center").split(','), size = query.value("size").split('x');
  bool areNumbers[2];
  const double latitude = center.value(0).toDouble(&areNumbers[0]),
               longitude = center.value(1).toDouble(&areNumbers[1]);
  const int zoom = query.value("zoom").toInt(), scale = query.value("scale", "1").toInt();
  const QSize dots(size.value(0).toInt(), size.value(1).toInt());
  const auto isWithin = [](double value, double low, double high) { return value >= low && value <= high; };
  if (!areNumbers[0] || !areNumbers[1] || !isWithin(latitude, -90, 90) || !isWithin(longitude, -180, 180) ||
      !isWithin(zoom, 14, 20) || !isWithin(scale, 1, 2) || !isWithin(dots.width(), 1, 1280) ||
      !isWithin(dots.height(), 1, 1280))
    return {400, "text/plain", "Map not found."};
  constexpr double kMetersPerDot = 1.6 * 1910.925 / 1280;  // at zoom 15
  QByteArray picture;
  QBuffer buffer(&picture);
  Draw(latitude, longitude, kMetersPerDot / scale * std::exp2(15 - zoom), dots * scale)
      .save(&buffer, "JPG", 96);
  return {200, "image/jpeg", picture};
}

QImage Town::Draw(double latitude, double longitude, double metersPerDot, QSize dots) {
  QImage image(dots, QImage::Format_RGB32);
  const QPointF corner(longitude * GeoPoint::kMetersPerDegree - dots.width() * metersPerDot / 2,
                       -latitude * GeoPoint::kMetersPerDegree - dots.height() * metersPerDot / 2);
  constexpr int kHands = 4;
  std::vector<std::jthread> hands;
  for (int hand = 0; hand < kHands; ++hand) {
    const int from = dots.height() * hand / kHands, to = dots.height() * (hand + 1) / kHands;
    if (from == to) continue;
    hands.emplace_back([=, line = image.scanLine(from), pitch = image.bytesPerLine()] {
      QImage strip(line, dots.width(), to - from, pitch, QImage::Format_RGB32);
      Drawing(strip, corner + QPointF(0, from * metersPerDot), 1 / metersPerDot).Draw();
    });
  }
  hands.clear();
  return image;
}
