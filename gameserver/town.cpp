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

// The size of a block in meters, and the angle of all streets in radians. Every fourth street is wide, so the
// wide streets enclose districts ("quarters") of four by four blocks.
constexpr double kBlockWidth = 96, kBlockDepth = 78, kStreetAngle = -0.36;
constexpr int kBlocksPerQuarter = 4;

QPointF Rotated(QPointF place, double angle) {
  const double c = std::cos(angle), s = std::sin(angle);
  return {place.x() * c - place.y() * s, place.x() * s + place.y() * c};
}

// Converts the position of a street corner from blocks to meters (x is east, y is south). Streets are
// slightly curved.
QPointF Corner(double i, double j) {
  const double x = i * kBlockWidth, y = j * kBlockDepth;
  return Rotated({x + 26 * std::sin(y / 210) + 70 * std::sin(y / 1130 + 2),
                  y + 22 * std::sin(x / 260 + 1) + 60 * std::sin(x / 970)},
                 kStreetAngle);
}
constexpr double kMaxStreetOffset = 100;

// Rivers flow from west to east, 30 blocks apart. RiverY() returns the y coordinate of river `number` at the
// x coordinate `i`, both in blocks.
constexpr double kRiverSpacing = 30;
double RiverY(double i, double number) {
  return number * kRiverSpacing + 5 + 4.5 * std::sin(i / 6.1 + number) + 2.5 * std::sin(i / 2.7 + 2 * number);
}
bool IsAtRiver(double i, double j) {
  constexpr double kBanks = 62;
  const double number = std::round((j - 5) / kRiverSpacing),
               slope = (RiverY(i + 0.1, number) - RiverY(i, number)) / 0.1;
  return std::abs(j - RiverY(i, number)) * kBlockDepth <
         kBanks * std::hypot(1, slope * kBlockDepth / kBlockWidth);
}

class TownPainter {
 public:
  // `corner` is the position of the image's top-left corner in the town, in meters.
  TownPainter(QImage& image, QPointF corner, double pixelsPerMeter)
      : painter(&image), corner(corner), scale(pixelsPerMeter), imageRect(image.rect()) {
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    for (int kind = 0; kind < 6; ++kind) trees[kind] = Tree((3.4 + 1.3 * (kind / 2)) * scale, kind % 2);
    lamp = Lamp(15 * scale);
  }

  void Draw() {
    painter.fillRect(imageRect, "#3f6496");
    QPolygonF blocks;
    for (const QPointF& end :
         {imageRect.topLeft(), imageRect.topRight(), imageRect.bottomLeft(), imageRect.bottomRight()}) {
      const QPointF place = Rotated(end / scale + corner, -kStreetAngle);
      blocks << QPointF(place.x() / kBlockWidth, place.y() / kBlockDepth);
    }
    const QRectF all =
        blocks.boundingRect().adjusted(-kMaxStreetOffset / kBlockWidth, -kMaxStreetOffset / kBlockDepth,
                                       kMaxStreetOffset / kBlockWidth, kMaxStreetOffset / kBlockDepth);
    const auto quarter = [](double block) { return int(std::floor(block / kBlocksPerQuarter)); };
    const int left = quarter(all.left()), right = quarter(all.right()) + 1, top = quarter(all.top()),
              bottom = quarter(all.bottom()) + 1;
    for (int i = left; i < right; ++i)
      for (int j = top; j < bottom; ++j) Quarter(i, j);
    for (double number = std::floor(top * kBlocksPerQuarter / kRiverSpacing) - 1;
         number <= bottom * kBlocksPerQuarter / kRiverSpacing + 1; ++number)
      DrawRiver(number, left * kBlocksPerQuarter, right * kBlocksPerQuarter);
    for (const StreetLayer part : {Sidewalks, Road, Lamps}) {
      for (int i = left; i <= right; ++i)
        Street(part, i * kBlocksPerQuarter, top * kBlocksPerQuarter, 0, (bottom - top) * kBlocksPerQuarter);
      for (int j = top; j <= bottom; ++j)
        Street(part, left * kBlocksPerQuarter, j * kBlocksPerQuarter, (right - left) * kBlocksPerQuarter, 0);
    }
  }

 private:
  // The drawing layers of a district (the area between wide streets), from bottom to top.
  enum Layer {
    Curb,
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

  enum StreetLayer { Sidewalks, Road, Lamps };

  struct Plot {  // position and size, in multiples of kBlockWidth and kBlockDepth
    int i, j, width, depth;
  };

  QPointF ToPixels(double i, double j) const { return (Corner(i, j) - corner) * scale; }

  void Quarter(int i, int j) {
    const QPolygonF ends({ToPixels(i * kBlocksPerQuarter, j * kBlocksPerQuarter),
                          ToPixels((i + 1) * kBlocksPerQuarter, j * kBlocksPerQuarter),
                          ToPixels((i + 1) * kBlocksPerQuarter, (j + 1) * kBlocksPerQuarter),
                          ToPixels(i * kBlocksPerQuarter, (j + 1) * kBlocksPerQuarter)});
    const double margin = 40 * scale;
    if (!ends.boundingRect().adjusted(-margin, -margin, margin, margin).intersects(imageRect)) return;
    Dice dice(quint64(i) * 0x9e3779b97f4a7c15 ^ quint64(j) * 0xc2b2ae3d27d4eb4f);
    dice.Roll(2);
    Split({i * kBlocksPerQuarter, j * kBlocksPerQuarter, kBlocksPerQuarter, kBlocksPerQuarter}, dice);
    for (int layer = 0; layer < kLayers; ++layer) {
      painter.setBrush(kColors[size_t(layer)]);
      layers[size_t(layer)].setFillRule(Qt::WindingFill);
      painter.drawPath(layers[size_t(layer)]);
      layers[size_t(layer)].clear();
    }
    for (const auto& [place, kind] : plantedTrees) DrawCentered(trees[kind], place);
    plantedTrees.clear();
  }

  // Splits a plot until all pieces are small enough to build on. Small streets run between the pieces.
  void Split(const Plot& plot, Dice& dice) {
    const int size = plot.width * plot.depth;
    if (size <= 4 && (size == 1 || dice.Roll(100) < 28)) return Build(plot, dice);
    Plot one = plot, other = plot;
    if (plot.width > plot.depth || (plot.width == plot.depth && dice.Roll(2))) {
      one.width = dice.Between(1, plot.width - 1);
      other.i += one.width;
      other.width -= one.width;
    } else {
      one.depth = dice.Between(1, plot.depth - 1);
      other.j += one.depth;
      other.depth -= one.depth;
    }
    Split(one, dice);
    Split(other, dice);
  }

  void Build(const Plot& plot, Dice& dice) {
    // distance between the plot and the middle of the street, in meters
    const auto inset = [](int street) { return street % kBlocksPerQuarter ? 6.0 : 15.0; };
    const double left = plot.i + inset(plot.i) / kBlockWidth,
                 right = plot.i + plot.width - inset(plot.i + plot.width) / kBlockWidth,
                 top = plot.j + inset(plot.j) / kBlockDepth,
                 bottom = plot.j + plot.depth - inset(plot.j + plot.depth) / kBlockDepth;
    area = QRectF(left, top, right - left, bottom - top);
    width = area.width() * kBlockWidth;
    depth = area.height() * kBlockDepth;
    const int size = plot.width * plot.depth, luck = dice.Roll(100);
    if (luck < (size > 1 ? 30 : 7) || IsWet(width / 2, depth / 2)) return Park(dice);
    if (luck < (size > 1 ? 36 : 14)) return Playground(dice);
    if (plot.width == 2 && plot.depth == 2 && luck < 60) return Arena(dice);
    Pave(Pad, 6);
    const int kind = dice.Roll(10);
    if (kind < 4) return Yard(dice);
    if (kind < 7) return Rows(dice);
    Offices(dice);
  }

  // ---- Contents of a plot, with coordinates in meters from its top-left corner

  QPointF At(double x, double y) const {
    return ToPixels(area.x() + x / kBlockWidth, area.y() + y / kBlockDepth);
  }
  bool IsWet(double x, double y) const {
    return IsAtRiver(area.x() + x / kBlockWidth, area.y() + y / kBlockDepth);
  }

  void Fill(Layer layer, double x, double y, double w, double d, double round = 0) {
    const double r = round, c = 0.3 * round;
    layers[layer].addPolygon(
        r <= 0 ? QPolygonF({At(x, y), At(x + w, y), At(x + w, y + d), At(x, y + d), At(x, y)})
               : QPolygonF({At(x + r, y), At(x + w - r, y), At(x + w - c, y + c), At(x + w, y + r),
                            At(x + w, y + d - r), At(x + w - c, y + d - c), At(x + w - r, y + d),
                            At(x + r, y + d), At(x + c, y + d - c), At(x, y + d - r), At(x, y + r),
                            At(x + c, y + c), At(x + r, y)}));
  }

  // Fills the whole plot with the color of `layer`, and adds a curb around it.
  void Pave(Layer layer, double round) {
    Fill(Curb, -1.4, -1.4, width + 2.8, depth + 2.8, round + 1.4);
    Fill(layer, 0, 0, width, depth, round);
  }

  void House(Dice& dice, double x, double y, double w, double d, double high = 3) {
    if (w < 4 || d < 4 || IsWet(x + w / 2, y + d / 2)) return;
    const auto roof = Layer(dice.Between(Roof, LastRoof));
    Fill(Shade, x + high, y + high, w, d);
    Fill(roof, x, y, w, d);
  }

  // Draws houses around a green courtyard.
  void Yard(Dice& dice) {
    const double thick = dice.Between(14, 19), edge = 3;
    if (width < 4 * thick || depth < 3.2 * thick) return Rows(dice);
    Fill(Lawn, thick + 5, thick + 5, width - 2 * thick - 10, depth - 2 * thick - 10, 4);
    const int across = int(width / dice.Between(24, 34));
    for (int n = 0; n < across; ++n) {
      const double step = (width - 2 * edge) / across;
      for (const double y : {edge, depth - edge - thick})
        House(dice, edge + n * step, y, step - 0.8, thick - dice.Roll(4));
    }
    const int down = qMax(1, int((depth - 2 * thick) / 26));
    for (int n = 0; n < down; ++n) {
      const double step = (depth - 2 * (edge + thick)) / down;
      for (const double x : {edge, width - edge - thick})
        if (dice.Roll(8)) House(dice, x, edge + thick + n * step, thick - dice.Roll(4), step - 0.8);
    }
    for (int n = 0; n < int(width * depth / 900); ++n)
      Plant(dice, thick + 8, thick + 8, width - 2 * thick - 16, depth - 2 * thick - 16);
  }

  // Draws small houses with gardens. Each roof has a light and a dark side.
  void Rows(Dice& dice) {
    const int down = qMax(1, int(depth / 30)), across = qMax(1, int(width / 17));
    const double stepX = (width - 6) / across, stepY = (depth - 6) / down;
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
    const int across = qMax(1, int(width / dice.Between(26, 42))),
              down = qMax(1, int(depth / dice.Between(26, 38)));
    const double stepX = (width - 4) / across, stepY = (depth - 4) / down;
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
        line << At(width / 2 + off + radius * 1.2 * std::cos(turn),
                   depth / 2 + off + radius * std::sin(turn));
      }
      layers[layer].addPolygon(line);
    };
    ring(Shade, 46, 6);
    ring(LastRoof, 46);
    ring(Light, 43);
    ring(Dark, 32);
    ring(Edge, 22);
    ring(Court, 21.4);
    CourtAt(width / 2 - 14, depth / 2 - 7.5);
    for (int n = 0; n < 26; ++n) Plant(dice, n % 2 ? 4 : width - 12, 4, 8, depth - 8);
  }

  void Playground(Dice& dice) {
    Pave(Square, 8);
    const double w = 28, d = 15;
    const int across = int((width - 8) / (w + 8)), down = int((depth - 8) / (d + 10));
    const double left = (width - across * (w + 8) + 8) / 2, top = (depth - down * (d + 10) + 10) / 2;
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
    const double x = width * dice.Between(30, 70) / 100, y = depth * dice.Between(30, 70) / 100;
    Fill(Path, x - 2, 0, 4, depth);
    Fill(Path, 0, y - 2, width, 4);
    const bool hasPond = width * depth > 9000 && !IsWet(width / 2, depth / 2) && !IsWet(x, y);
    const double pond = hasPond ? qMin(width, depth) * dice.Between(14, 22) / 100 : 0;
    if (pond > 0) {
      QPolygonF shore, path;
      for (int n = 0; n <= 20; ++n) {
        const double turn = n * M_PI / 10,
                     reach = pond * (1 + 0.15 * std::sin(2 * turn + x) + 0.1 * std::sin(3 * turn));
        path << At(x + (reach + 5) * 1.3 * std::cos(turn), y + (reach + 5) * std::sin(turn));
        shore << At(x + reach * 1.3 * std::cos(turn), y + reach * std::sin(turn));
      }
      layers[Path].addPolygon(path);
      layers[Pond].addPolygon(shore);
    }
    // Trees grow in groups.
    for (int grove = 0; grove < int(width * depth / 1100) + 1; ++grove) {
      const double gx = dice.Between(6, 94) * width / 100, gy = dice.Between(6, 94) * depth / 100;
      for (int tree = dice.Between(2, 7); tree; --tree) {
        const double tx = gx + dice.Between(-14, 14), ty = gy + dice.Between(-14, 14);
        const bool isOnPath =
            std::abs(tx - x) < 6 || std::abs(ty - y) < 6 || std::hypot((tx - x) / 1.3, ty - y) < pond + 10;
        if (!isOnPath && tx > 5 && tx < width - 5 && ty > 5 && ty < depth - 5) Plant(dice, tx, ty, 0, 0);
      }
    }
  }

  void Plant(Dice& dice, double x, double y, double w, double d) {
    const double fractionX = dice.Roll(1000) / 1000.0, fractionY = dice.Roll(1000) / 1000.0;
    const int kind = dice.Roll(6);
    if (w >= 0 && d >= 0) plantedTrees.push_back({At(x + w * fractionX, y + d * fractionY), kind});
  }

  // ---- Rivers and wide streets

  void DrawLine(const QPolygonF& line, const QColor& color, double meters) {
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(color, meters * scale, Qt::SolidLine, Qt::FlatCap, Qt::RoundJoin));
    painter.drawPolyline(line);
    painter.setPen(Qt::NoPen);
  }

  void DrawRiver(double number, int from, int to) {
    QPolygonF line;
    for (double i = from - 1; i <= to + 1; i += 0.25) line << ToPixels(i, RiverY(i, number));
    if (!line.boundingRect().adjusted(-100, -100, 100, 100).intersects(imageRect)) return;
    DrawLine(line, kColors[Lawn], 122);
    DrawLine(line, "#4f7ab0", 86);
    DrawLine(line, "#2b6fb8", 72);
    DrawLine(line, "#327ac4", 40);
  }

  void Street(StreetLayer part, int i, int j, int right, int down) {
    QPolygonF line;
    for (double at = 0; at <= right + down; at += 0.5)
      line << ToPixels(i + (right ? at : 0), j + (down ? at : 0));
    const double margin = 30 * scale;
    if (!line.boundingRect().adjusted(-margin, -margin, margin, margin).intersects(imageRect)) return;
    if (part == Sidewalks) return DrawLine(line, "#34568a", 24);
    if (part == Road) DrawLine(line, "#5b83ba", 20);
    // Every district has the same number of lamps and lane markings along each street, so that they line up
    // at the edges of the map tiles.
    const int count = (right ? 14 : 12) * (right + down) / kBlocksPerQuarter;
    const double spacing = double(right + down) / count;
    QPainterPath dashes;
    for (int n = 0; n < count; ++n) {
      const double at = n * spacing, side = (n % 2 ? 9.5 : -9.5) / (right ? kBlockDepth : kBlockWidth);
      const auto toPixels = [&](double along, double aside) {
        return right ? ToPixels(i + along, j + aside) : ToPixels(i + aside, j + along);
      };
      if (part == Lamps) DrawCentered(lamp, toPixels(at, side));
      for (const double half : {0.0, 0.5}) {
        dashes.moveTo(toPixels(at + half * spacing, 0));
        dashes.lineTo(toPixels(at + (half + 0.25) * spacing, 0));
      }
    }
    if (part == Road) painter.strokePath(dashes, QPen(QColor("#9dbbe4"), 0.7 * scale));
  }

  void DrawCentered(const QImage& image, QPointF middle) {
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
  const QRectF imageRect;
  std::array<QPainterPath, kLayers> layers;
  std::vector<std::pair<QPointF, int>> plantedTrees;
  QImage trees[6], lamp;
  QRectF area;  // position and size of the current plot, in multiples of kBlockWidth and kBlockDepth
  double width = 0, depth = 0;  // size of the current plot in meters
};

}  // namespace

HttpReply Town::Answer(const QMap<QString, QString>& query) {
  if (query.value("key") != Settings::ServiceKey("Map")) return {403, "text/plain", "The key isn't valid."};
  const QStringList center = query.value("center").split(','), size = query.value("size").split('x');
  bool areNumbers[2];
  const double latitude = center.value(0).toDouble(&areNumbers[0]),
               longitude = center.value(1).toDouble(&areNumbers[1]);
  const int zoom = query.value("zoom").toInt(), scale = query.value("scale", "1").toInt();
  const QSize imageSize(size.value(0).toInt(), size.value(1).toInt());
  const auto isWithin = [](double value, double low, double high) { return value >= low && value <= high; };
  if (!areNumbers[0] || !areNumbers[1] || !isWithin(latitude, -90, 90) || !isWithin(longitude, -180, 180) ||
      !isWithin(zoom, 14, 20) || !isWithin(scale, 1, 2) || !isWithin(imageSize.width(), 1, 1280) ||
      !isWithin(imageSize.height(), 1, 1280))
    return {400, "text/plain", "Map not found."};
  constexpr double kMetersPerPixel = 1.6 * 1910.925 / 1280;  // at zoom level 15
  QByteArray picture;
  QBuffer buffer(&picture);
  Draw(latitude, longitude, kMetersPerPixel / scale * std::exp2(15 - zoom), imageSize * scale)
      .save(&buffer, "JPG", 96);
  return {200, "image/jpeg", picture};
}

QImage Town::Draw(double latitude, double longitude, double metersPerPixel, QSize imageSize) {
  QImage image(imageSize, QImage::Format_RGB32);
  const QPointF corner(longitude * GeoPoint::kMetersPerDegree - imageSize.width() * metersPerPixel / 2,
                       -latitude * GeoPoint::kMetersPerDegree - imageSize.height() * metersPerPixel / 2);
  constexpr int kThreads = 4;
  std::vector<std::jthread> threads;
  for (int index = 0; index < kThreads; ++index) {
    const int from = imageSize.height() * index / kThreads, to = imageSize.height() * (index + 1) / kThreads;
    if (from == to) continue;
    threads.emplace_back([=, firstLine = image.scanLine(from), pitch = image.bytesPerLine()] {
      QImage strip(firstLine, imageSize.width(), to - from, pitch, QImage::Format_RGB32);
      TownPainter(strip, corner + QPointF(0, from * metersPerPixel), 1 / metersPerPixel).Draw();
    });
  }
  threads.clear();
  return image;
}
