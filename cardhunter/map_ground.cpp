#include "cardhunter/map_ground.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>
#include <QSGTextureMaterial>
#include <QSemaphore>
#include <QThreadPool>
#include <QTransform>
#include <array>
#include <cmath>
#include <cstring>
#include <functional>
#include <memory>

#include "api/app_config.h"
#include "api/settings.h"
#include "engine/background.h"
#include "engine/stage.h"
#include "engine/tween.h"
#include "engine/web.h"

namespace {

bool IsSoftware(const QQuickWindow* window) {
  return window->rendererInterface()->graphicsApi() == QSGRendererInterface::Software;
}

// Adapts a color to the time of day. The map service draws the town at dusk. Daylight brightens its dark
// colors, the red channel most of all. The veil is blended over the result.
std::array<double, 3> LitColor(std::array<double, 3> color, double day, const QColor& veil) {
  static constexpr double curves[] = {2.9, 2.6, 2};
  const double over[] = {veil.redF(), veil.greenF(), veil.blueF()};
  for (int i = 0; i < 3; ++i) {
    color[i] += day * (1 - std::pow(1 - color[i], curves[i]) - color[i]);
    color[i] += veil.alphaF() * (over[i] - color[i]);
  }
  return color;
}

void Light(QImage& image, double day, const QColor& veil) {
  QRgb red[256], green[256], blue[256];
  for (int i = 0; i < 256; ++i) {
    const auto [r, g, b] = LitColor({i / 255.0, i / 255.0, i / 255.0}, day, veil);
    red[i] = qRgb(int(r * 255), 0, 0);
    green[i] = qRgb(0, int(g * 255), 0);
    blue[i] = qRgb(0, 0, int(b * 255));
  }
  for (int y = 0; y < image.height(); ++y) {
    auto* line = reinterpret_cast<QRgb*>(image.scanLine(y));
    for (int x = 0; x < image.width(); ++x)
      line[x] = red[qRed(line[x])] | green[qGreen(line[x])] | blue[qBlue(line[x])];
  }
}

// ---- Drawing without a graphics card

// Blends two colors. `part` is the share of the second one, from 0 to 256.
inline QRgb Mix(QRgb a, QRgb b, uint part) {
  const uint odd = ((a & 0xff00ff) * (256 - part) + (b & 0xff00ff) * part) >> 8 & 0xff00ff,
             even = (a >> 8 & 0xff00ff) * (256 - part) + (b >> 8 & 0xff00ff) * part;
  return odd | (even & 0xff00ff00);
}

QRgb* Line(QImage& image, int y) { return reinterpret_cast<QRgb*>(image.scanLine(y)); }
const QRgb* Line(const QImage& image, int y) { return reinterpret_cast<const QRgb*>(image.constScanLine(y)); }

// Adds a border of one pixel that repeats the image's edge, so that the outermost pixels can be interpolated,
// too.
QImage WithBorder(const QImage& image) {
  QImage edged(image.size() + QSize(2, 2), QImage::Format_RGB32);
  for (int y = 0; y < edged.height(); ++y) {
    const QRgb* from = Line(image, qBound(0, y - 1, image.height() - 1));
    QRgb* to = Line(edged, y);
    std::copy_n(from, image.width(), to + 1);
    to[0] = from[0];
    to[image.width() + 1] = from[image.width() - 1];
  }
  return edged;
}

QImage Halved(const QImage& image) {
  // Dividing a QSize would round up.
  QImage half(image.width() / 2, image.height() / 2, QImage::Format_RGB32);
  for (int y = 0; y < half.height(); ++y) {
    const QRgb *upper = Line(image, 2 * y), *lower = Line(image, 2 * y + 1);
    QRgb* to = Line(half, y);
    for (int x = 0; x < half.width(); ++x, upper += 2, lower += 2)
      to[x] = Mix(Mix(upper[0], upper[1], 128), Mix(lower[0], lower[1], 128), 128);
  }
  return half;
}

// Interpolates between four neighboring pixels, with all color channels at once.
inline QRgb Between(const QRgb* dot, int pitch, int u, int v) {
  using Bytes = quint8 __attribute__((vector_size(8)));
  using Pair = quint16 __attribute__((vector_size(16)));
  using Wide = quint16 __attribute__((vector_size(8)));
  using Dot = quint8 __attribute__((vector_size(4)));
  const auto right = quint16(u >> 8 & 255), lower = quint16(v >> 8 & 255);
  Bytes upperDots, lowerDots;
  std::memcpy(&upperDots, dot, sizeof upperDots);
  std::memcpy(&lowerDots, dot + pitch, sizeof lowerDots);
  const Pair pair = (__builtin_convertvector(upperDots, Pair) * quint16(256 - lower) +
                     __builtin_convertvector(lowerDots, Pair) * lower) >>
                    8;
  Wide ends[2];
  std::memcpy(ends, &pair, sizeof ends);
  const Dot mixed = __builtin_convertvector((ends[0] * quint16(256 - right) + ends[1] * right) >> 8, Dot);
  QRgb color;
  std::memcpy(&color, &mixed, sizeof color);
  return color;
}

QList<QImage> MipmapsOf(QImage image) {
  QList<QImage> levels;
  for (; image.width() > 4; image = Halved(image)) levels << WithBorder(image);
  return levels;
}

// The part of the ground that a row of screen pixels shows. It is a straight line, because the camera never
// tilts sideways.
struct Sight {
  QPointF start, step;  // in meters; `step` leads to the next pixel
  QPointF down;         // leads to the next row
};

// Paints a part of a screen row. Beyond its edges, the image is repeated as a mirror image, which nobody
// notices at that distance.
void Paint(QRgb* line, int from, int to, const Sight& sight, const QList<QImage>& picture,
           const QRectF& lies) {
  if (from >= to) return;
  const double dots = (picture.first().width() - 2) / lies.width();
  // In perspective, a screen pixel covers more ground in depth than in width, so several samples are
  // averaged.
  const double wide = std::hypot(sight.step.x(), sight.step.y()) * dots,
               deep = std::hypot(sight.down.x(), sight.down.y()) * dots;
  const int samples = qBound(1, int(std::lround(deep / wide)), 4);
  const int level =
      qBound(0, int(std::lround(std::log2(qMax(wide, deep / samples)))), int(picture.size()) - 1);
  const QImage& image = picture[level];
  const int width = image.width() - 2, height = image.height() - 2, pitch = int(image.bytesPerLine() / 4);
  const QPointF scale(width / lies.width(), height / lies.height());
  const double stepX = sight.step.x() * scale.x(), stepY = sight.step.y() * scale.y();
  constexpr double kFixed = 65536;

  for (int sample = 0; sample < samples; ++sample) {
    const QPointF first = sight.start + sight.down * ((sample + 0.5) / samples - 0.5) - lies.topLeft();
    const double startX = first.x() * scale.x(), startY = first.y() * scale.y();
    const uint part = uint(256 / (sample + 1));
    for (int x = from; x < to;) {
      const double column = std::floor((startX + x * stepX) / width),
                   row = std::floor((startY + x * stepY) / height);
      const auto leaves = [&](double start, double step, double low, double size) {
        return step > 0 ? (low + size - start) / step : step < 0 ? (low - start) / step : to;
      };
      const double leaving =
          qMin(leaves(startX, stepX, column * width, width), leaves(startY, stepY, row * height, height));
      const int end = leaving < to ? qMax(x + 1, int(std::ceil(leaving))) : to;
      const auto seen = [](double place, double tile, int size) {
        const double within = qBound(0.0, place - tile * size, double(size));
        return int(((std::fmod(tile, 2) != 0 ? size - within : within) + 0.5) * kFixed);
      };
      int u = seen(startX + x * stepX, column, width), v = seen(startY + x * stepY, row, height);
      const int du = int(std::fmod(column, 2) != 0 ? -stepX * kFixed : stepX * kFixed),
                dv = int(std::fmod(row, 2) != 0 ? -stepY * kFixed : stepY * kFixed);
      const auto* picked = reinterpret_cast<const QRgb*>(image.constBits());
      for (; x < end; ++x, u += du, v += dv) {
        const QRgb color = Between(picked + (v >> 16) * pitch + (u >> 16), pitch, u, v);
        line[x] = sample ? Mix(line[x], color, part) : color;
      }
    }
  }
}

// Returns the part of a screen row that shows the area of an image: its first pixel and the one after its
// last.
std::pair<int, int> CoveredPixels(const QRectF& lies, const Sight& sight, int width) {
  double from = 0, to = width;
  const auto limit = [&](double start, double step, double low, double high) {
    if (std::abs(step) < 1e-9) {
      if (start < low || start > high) to = 0;
      return;
    }
    from = qMax(from, qMin((low - start) / step, (high - start) / step));
    to = qMin(to, qMax((low - start) / step, (high - start) / step));
  };
  limit(sight.start.x(), sight.step.x(), lies.left(), lies.right());
  limit(sight.start.y(), sight.step.y(), lies.top(), lies.bottom());
  if (from >= to) return {0, 0};  // the values may be too large for an int
  const int begin = int(std::ceil(from)), end = int(to);
  return begin < end ? std::pair(begin, end) : std::pair(0, 0);
}

// Paints the rows on several threads, and returns when all are done.
void PaintRowsInParallel(int lines, const std::function<void(int)>& paint) {
  // Neighboring rows show the same part of an image, which is then in the CPU cache.
  constexpr int kTogether = 16;
  static QThreadPool painters;
  const int bands = qBound(1, QThread::idealThreadCount(), 8);
  QSemaphore done;
  const auto paintBand = [=, &paint](int band) {
    for (int y = 0; y < lines; ++y)
      if (y / kTogether % bands == band) paint(y);
  };
  for (int band = 1; band < bands; ++band)
    painters.start([=, &done] {
      paintBand(band);
      done.release();
    });
  paintBand(0);
  done.acquire(bands - 1);
}

// ---- Drawing with a graphics card

struct SheetNode : QSGGeometryNode {
  SheetNode() : area(QSGGeometry::defaultAttributes_TexturedPoint2D(), 4) {
    setGeometry(&area);
    setMaterial(&faded);
    setOpaqueMaterial(&material);
    setFlag(OwnedByParent, false);
  }
  // Shows the image in the area `lies`. Mirrored copies continue it on all sides, over `beyond` times its
  // width.
  void Show(QQuickWindow* window, const QImage& picture, const QRectF& lies, double beyond) {
    if (shown != picture.cacheKey()) {
      shown = picture.cacheKey();
      std::unique_ptr<QSGTexture> made(
          window->createTextureFromImage(picture, QQuickWindow::TextureHasMipmaps));
      for (QSGOpaqueTextureMaterial* one : {&material, static_cast<QSGOpaqueTextureMaterial*>(&faded)}) {
        one->setTexture(made.get());
        one->setFiltering(QSGTexture::Linear);
        one->setMipmapFiltering(QSGTexture::Linear);
        one->setHorizontalWrapMode(QSGTexture::MirroredRepeat);
        one->setVerticalWrapMode(QSGTexture::MirroredRepeat);
      }
      texture = std::move(made);
      markDirty(DirtyMaterial);
    }
    const double meters = beyond * lies.width();
    QSGGeometry::updateTexturedRectGeometry(&area, lies.adjusted(-meters, -meters, meters, meters),
                                            QRectF(-beyond, -beyond, 1 + 2 * beyond, 1 + 2 * beyond));
    markDirty(DirtyGeometry);
  }
  QSGGeometry area;
  QSGOpaqueTextureMaterial material;
  QSGTextureMaterial faded;
  std::unique_ptr<QSGTexture> texture;
  qint64 shown = 0;  // cache key of the image in the texture
};

// This is a transform node, because Qt's software renderer would lose the position of a plain node when one
// of its children changes.
struct GroundNode : QSGTransformNode {
  explicit GroundNode(QQuickWindow* window) : plain(window->createRectangleNode()) {
    appendChildNode(plain);
    appendChildNode(&fade);
    fade.setFlag(OwnedByParent, false);
    lying.setFlag(OwnedByParent, false);
  }
  QSGRectangleNode* plain;
  QSGOpacityNode fade;
  // Used without a graphics card
  QSGImageNode* screen = nullptr;
  std::unique_ptr<QSGTexture> painted;
  // Used with a graphics card
  QSGTransformNode lying;
  SheetNode wide, close;
};

}  // namespace

MapGround::MapGround(QQuickItem* parent) : Node(parent) { setFlag(ItemHasContents); }

void MapGround::SetGroundTransform(const QMatrix4x4& lying) {
  if (lying == groundTransform_) return;
  groundTransform_ = lying;
  UpdateCloseTile();
  update();
}

void MapGround::SetPlain(const QColor& plain) {
  plain_ = plain;
  update();
}

void MapGround::SetDay(double day) {
  constexpr double kStep = 0.1;  // smaller changes are skipped, because each change decodes the images again
  if (std::abs(day - day_) < kStep && (day > 0 || day_ <= 0)) return;
  day_ = day;
  UpdateLight();
}

void MapGround::SetVeil(const QColor& veil) {
  constexpr float kStep = 0.02f;
  if (std::abs(veil.alphaF() - veil_.alphaF()) < kStep && (veil.alpha() || !veil_.alpha())) return;
  veil_ = veil;
  UpdateLight();
}

void MapGround::UpdateLight() {
  for (MapTile* sheet : {&wide_, &close_})
    if (!sheet->data.isEmpty()) DecodeTile(*sheet);
  update();
}

void MapGround::Load(GeoPoint center) {
  center_ = center;
  RequestTile(wide_, center);
  update();
}

void MapGround::UpdateCloseTile() {
  const GeoPoint here = Location::Last();
  const double way =
      std::hypot(here.latitude - close_.wanted.latitude, here.longitude - close_.wanted.longitude);
  if (!wide_.picture.isEmpty() && way * GeoPoint::kMetersPerDegree > close_.meters / 5)
    RequestTile(close_, here);
}

void MapGround::RequestTile(MapTile& sheet, GeoPoint middle) {
  sheet.wanted = middle;
  sheet.data.clear();
  Frames::Stop(sheet.again);
  const QString address =
      AppConfig::FillPlaceholders(Settings::ServiceUrl("Map")) +
      QString("/maps/api/staticmap?center=%1,%2&zoom=%3&scale=2&size=%4x%4&key=%5")
          .arg(QString::number(middle.latitude, 'f', 7), QString::number(middle.longitude, 'f', 7))
          .arg(sheet.zoom)
          .arg(sheet.size)
          .arg(Settings::ServiceKey("Map"));
  const auto answered = [=, this, &sheet](const WebReply& reply) {
    if (middle != sheet.wanted) return;  // another image has been requested since
    if (reply.IsGood()) sheet.data = reply.body;
    DecodeTile(sheet);
  };
  Web::Send({.url = address}, Callback<const WebReply&>(this, answered));
}

void MapGround::DecodeTile(MapTile& sheet) {
  const auto read = [data = sheet.data, day = day_, veil = veil_,
                     isSoftware = IsSoftware(Stage::Get()->Window())] {
    QImage image = QImage::fromData(data).convertToFormat(QImage::Format_RGB32);
    Light(image, day, veil);
    return isSoftware ? MipmapsOf(image) : QList<QImage>{image};
  };
  const auto show = [this, &sheet, middle = sheet.wanted, day = day_,
                     veil = veil_](const QList<QImage>& picture) {
    if (middle == sheet.wanted && day == day_ && veil == veil_) Show(sheet, picture);
  };
  RunInBackground(this, read, show);
}

void MapGround::Show(MapTile& sheet, const QList<QImage>& picture) {
  if (picture.isEmpty() || picture.first().isNull()) {
    sheet.again = Frames::After(this, 30, [this, &sheet] { RequestTile(sheet, sheet.wanted); });
    return;
  }
  if (wide_.picture.isEmpty()) {
    const auto show = [this](double part) {
      shown_ = part;
      update();
    };
    Tween::Value(this, 0, 1, 1 / 0.3, show).Ease(QEasingCurve::Linear);
  }
  sheet.picture = picture;
  sheet.middle = sheet.wanted;
  UpdateCloseTile();
  update();
}

// Returns the area that an image covers, in meters from the origin of the `lying` matrix.
QRectF MapGround::TileArea(const MapTile& sheet) const {
  return {(sheet.middle.longitude - center_.longitude) * GeoPoint::kMetersPerDegree - sheet.meters / 2,
          (center_.latitude - sheet.middle.latitude) * GeoPoint::kMetersPerDegree - sheet.meters / 2,
          sheet.meters, sheet.meters};
}

QSGNode* MapGround::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
  bool isSeen = false;
  QTransform toGround = groundTransform_.toTransform().inverted(&isSeen);
  if (!isSeen || width() <= 0 || height() <= 0) {
    delete old;
    return nullptr;
  }
  // Scales the matrix so that the divisor w is 1 at the bottom of the screen. Otherwise w would be so small
  // there that Qt would treat the closest points as infinitely far away.
  toGround *= 1 / (toGround.m13() * width() / 2 + toGround.m23() * height() + toGround.m33());
  auto* node = old ? static_cast<GroundNode*>(old) : new GroundNode(window());
  // At the horizon, w is 0, because the ground there is infinitely far away.
  const double horizon = std::abs(toGround.m23()) > 1e-12
                             ? -(toGround.m33() + toGround.m13() * width() / 2) / toGround.m23()
                             : 0;
  const double dots = Stage::Get()->PixelsPerUnit(),
               top = std::ceil(qBound(0.0, horizon, height()) * dots) / dots;
  const QRectF below(0, top, width(), height() - top);
  node->plain->setRect(below);
  const auto [red, green, blue] = LitColor({plain_.redF(), plain_.greenF(), plain_.blueF()}, day_, veil_);
  node->plain->setColor(QColor::fromRgbF(float(red), float(green), float(blue)));
  node->fade.setOpacity(below.height() * dots < 1 ? 0 : shown_);
  if (wide_.picture.isEmpty() || node->fade.opacity() <= 0) return node;

  if (!IsSoftware(window())) {
    node->lying.setMatrix(groundTransform_);
    node->wide.Show(window(), wide_.picture.first(), TileArea(wide_), 20);
    if (!close_.picture.isEmpty()) node->close.Show(window(), close_.picture.first(), TileArea(close_), 0);
    if (!node->lying.parent()) node->fade.appendChildNode(&node->lying);
    if (!node->wide.parent()) node->lying.appendChildNode(&node->wide);
    if (!node->close.parent() && node->close.texture) node->lying.appendChildNode(&node->close);
    return node;
  }

  QImage screen((below.size() * dots).toSize(), QImage::Format_RGB32);
  const QTransform look =
      QTransform::fromScale(1 / dots, 1 / dots) * QTransform::fromTranslate(0, top) * toGround;
  auto* dot = reinterpret_cast<QRgb*>(screen.bits());
  const auto paint = [&, pitch = screen.bytesPerLine() / 4](int y) {
    const QPointF start = look.map(QPointF(0.5, y + 0.5)),
                  end = look.map(QPointF(screen.width() + 0.5, y + 0.5)),
                  middle(screen.width() / 2.0, y + 0.5);
    const Sight sight{start, (end - start) / screen.width(),
                      look.map(middle + QPointF(0, 1)) - look.map(middle)};
    const auto [from, to] =
        close_.picture.isEmpty() ? std::pair(0, 0) : CoveredPixels(TileArea(close_), sight, screen.width());
    QRgb* line = dot + y * pitch;
    Paint(line, 0, from, sight, wide_.picture, TileArea(wide_));
    if (from < to) Paint(line, from, to, sight, close_.picture, TileArea(close_));
    Paint(line, to, screen.width(), sight, wide_.picture, TileArea(wide_));
  };
  PaintRowsInParallel(screen.height(), paint);
  std::unique_ptr<QSGTexture> painted(window()->createTextureFromImage(screen));
  const bool isFirst = !node->screen;
  if (isFirst) node->screen = window()->createImageNode();
  node->screen->setTexture(painted.get());
  node->painted = std::move(painted);
  node->screen->setSourceRect(screen.rect());
  node->screen->setRect(below);
  if (isFirst) node->fade.appendChildNode(node->screen);
  return node;
}
