#include "cardhunter/map_ground.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>
#include <QSGTextureMaterial>
#include <QThreadPool>
#include <QTransform>
#include <array>
#include <cmath>
#include <cstring>
#include <functional>
#include <latch>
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

// Adapts a color to the time of day. The map service's images show the town at dusk, so `daylight` (0 to 1)
// brightens dark colors, especially their red channel. Then `overlay` is blended over the result.
std::array<double, 3> LitColor(std::array<double, 3> color, double daylight, const QColor& overlay) {
  static constexpr double curves[] = {2.9, 2.6, 2};
  const double overlayColor[] = {overlay.redF(), overlay.greenF(), overlay.blueF()};
  for (int i = 0; i < 3; ++i) {
    color[i] += daylight * (1 - std::pow(1 - color[i], curves[i]) - color[i]);
    color[i] += overlay.alphaF() * (overlayColor[i] - color[i]);
  }
  return color;
}

void ApplyLight(QImage& image, double daylight, const QColor& overlay) {
  QRgb red[256], green[256], blue[256];
  for (int i = 0; i < 256; ++i) {
    const auto [r, g, b] = LitColor({i / 255.0, i / 255.0, i / 255.0}, daylight, overlay);
    red[i] = qRgb(int(r * 255), 0, 0);
    green[i] = qRgb(0, int(g * 255), 0);
    blue[i] = qRgb(0, 0, int(b * 255));
  }
  for (int y = 0; y < image.height(); ++y) {
    auto* pixels = reinterpret_cast<QRgb*>(image.scanLine(y));
    for (int x = 0; x < image.width(); ++x)
      pixels[x] = red[qRed(pixels[x])] | green[qGreen(pixels[x])] | blue[qBlue(pixels[x])];
  }
}

// ---- Software rendering

// Blends two colors. `weight` is the share of the second one, from 0 to 256.
inline QRgb Mix(QRgb a, QRgb b, uint weight) {
  const uint odd = ((a & 0xff00ff) * (256 - weight) + (b & 0xff00ff) * weight) >> 8 & 0xff00ff,
             even = (a >> 8 & 0xff00ff) * (256 - weight) + (b >> 8 & 0xff00ff) * weight;
  return odd | (even & 0xff00ff00);
}

QRgb* PixelRow(QImage& image, int y) { return reinterpret_cast<QRgb*>(image.scanLine(y)); }
const QRgb* PixelRow(const QImage& image, int y) {
  return reinterpret_cast<const QRgb*>(image.constScanLine(y));
}

// Adds a one-pixel border that repeats the image's edge, so that the outermost pixels can be interpolated.
QImage WithBorder(const QImage& image) {
  QImage edged(image.size() + QSize(2, 2), QImage::Format_RGB32);
  for (int y = 0; y < edged.height(); ++y) {
    const QRgb* from = PixelRow(image, qBound(0, y - 1, image.height() - 1));
    QRgb* to = PixelRow(edged, y);
    std::copy_n(from, image.width(), to + 1);
    to[0] = from[0];
    to[image.width() + 1] = from[image.width() - 1];
  }
  return edged;
}

QImage Halved(const QImage& image) {
  // Rounds odd sizes down. `image.size() / 2` would round them up, and the loop would read past the image's
  // edge.
  QImage half(image.width() / 2, image.height() / 2, QImage::Format_RGB32);
  for (int y = 0; y < half.height(); ++y) {
    const QRgb *upper = PixelRow(image, 2 * y), *lower = PixelRow(image, 2 * y + 1);
    QRgb* to = PixelRow(half, y);
    for (int x = 0; x < half.width(); ++x, upper += 2, lower += 2)
      to[x] = Mix(Mix(upper[0], upper[1], 128), Mix(lower[0], lower[1], 128), 128);
  }
  return half;
}

// The color channels of up to two pixels, so that all of them are processed at once.
using Channels = quint16 __attribute__((vector_size(16)));

inline Channels ToChannels(quint64 pixels) {
  using Bytes = quint8 __attribute__((vector_size(16)));
  using Pairs = quint64 __attribute__((vector_size(16)));
  return Channels(__builtin_shufflevector(Bytes(Pairs{pixels}), Bytes{}, 0, 16, 1, 17, 2, 18, 3, 19, 4, 20, 5,
                                          21, 6, 22, 7, 23));
}

inline Channels Repeat(quint16 value) {
  return Channels{value, value, value, value, value, value, value, value};
}

// Returns the color of the first pixel.
inline QRgb ToColor(Channels channels) {
  using Pixel = quint8 __attribute__((vector_size(4)));
  const Pixel pixel = __builtin_convertvector(__builtin_shufflevector(channels, channels, 0, 1, 2, 3), Pixel);
  QRgb color;
  std::memcpy(&color, &pixel, sizeof color);
  return color;
}

// Like Mix() for colors. If b is less than a, the difference wraps around, but so does the sum, which makes
// the result correct again.
inline Channels Mix(Channels a, Channels b, Channels weight) { return ((a << 8) + (b - a) * weight) >> 8; }

// Interpolates between four neighboring pixels. `pixel` points to the top-left one. `u` and `v` are the
// distances from it in 65,536ths of a pixel. The result is the first pixel of the returned channels.
inline Channels Interpolate(const QRgb* pixel, int pitch, Channels u, Channels v) {
  quint64 upper, lower;
  std::memcpy(&upper, pixel, sizeof upper);
  std::memcpy(&lower, pixel + pitch, sizeof lower);
  const Channels left = Mix(ToChannels(upper), ToChannels(lower), v >> 8),
                 right = __builtin_shufflevector(left, left, 4, 5, 6, 7, 4, 5, 6, 7);
  return Mix(left, right, u >> 8);
}

QList<QImage> MipmapsOf(QImage image) {
  QList<QImage> levels;
  for (; image.width() > 4; image = Halved(image)) levels << WithBorder(image);
  return levels;
}

// The ground shown by a row of screen pixels. The pixels are evenly spaced on the ground, because the camera
// never tilts sideways.
struct GroundRow {
  QPointF start, step;  // position of the first pixel and offset to the next one, in meters
  QPointF down;         // offset to the next row, in meters
};

// Paints part of a screen row, from pixel `from` up to, but not including, `to`. `images` contains the map
// image of `area` and its mipmaps. The ground outside `area` shows mirrored copies, which isn't noticeable
// that far away.
void Paint(QRgb* pixels, int from, int to, const GroundRow& ground, const QList<QImage>& images,
           const QRectF& area) {
  if (from >= to) return;
  const double pixelsPerMeter = (images.first().width() - 2) / area.width();
  // In perspective, a screen pixel covers more ground in depth than in width, so several samples are
  // averaged.
  const double pixelsAcross = std::hypot(ground.step.x(), ground.step.y()) * pixelsPerMeter,
               pixelsDeep = std::hypot(ground.down.x(), ground.down.y()) * pixelsPerMeter;
  const int samples = qBound(1, int(std::lround(pixelsDeep / pixelsAcross)), 4);
  const int level = qBound(0, int(std::lround(std::log2(qMax(pixelsAcross, pixelsDeep / samples)))),
                           int(images.size()) - 1);
  const QImage& image = images[level];
  const int width = image.width() - 2, height = image.height() - 2, pitch = int(image.bytesPerLine() / 4);
  const QPointF scale(width / area.width(), height / area.height());
  const double stepX = ground.step.x() * scale.x(), stepY = ground.step.y() * scale.y();
  constexpr double kFixed = 65536;

  for (int sample = 0; sample < samples; ++sample) {
    const QPointF offset = ground.start + ground.down * ((sample + 0.5) / samples - 0.5) - area.topLeft();
    const double startX = offset.x() * scale.x(), startY = offset.y() * scale.y();
    const Channels weight = Repeat(quint16(256 / (sample + 1)));
    for (int x = from; x < to;) {
      const double column = std::floor((startX + x * stepX) / width),
                   row = std::floor((startY + x * stepY) / height);
      const auto findEnd = [&](double start, double step, double low, double size) {
        return step > 0 ? (low + size - start) / step : step < 0 ? (low - start) / step : to;
      };
      const double copyEnd =
          qMin(findEnd(startX, stepX, column * width, width), findEnd(startY, stepY, row * height, height));
      const int end = copyEnd < to ? qMax(x + 1, int(std::ceil(copyEnd))) : to;
      const auto toFixedPoint = [](double position, double copy, int size) {
        const double within = qBound(0.0, position - copy * size, double(size));
        return int(((std::fmod(copy, 2) != 0 ? size - within : within) + 0.5) * kFixed);
      };
      int u = toFixedPoint(startX + x * stepX, column, width),
          v = toFixedPoint(startY + x * stepY, row, height);
      const int du = int(std::fmod(column, 2) != 0 ? -stepX * kFixed : stepX * kFixed),
                dv = int(std::fmod(row, 2) != 0 ? -stepY * kFixed : stepY * kFixed);
      const auto* imagePixels = reinterpret_cast<const QRgb*>(image.constBits());
      Channels uFraction = Repeat(quint16(u)), vFraction = Repeat(quint16(v));
      const Channels uStep = Repeat(quint16(du)), vStep = Repeat(quint16(dv));
      for (; x < end; ++x, u += du, v += dv, uFraction += uStep, vFraction += vStep) {
        Channels color =
            Interpolate(imagePixels + (v >> 16) * pitch + (u >> 16), pitch, uFraction, vFraction);
        if (sample) color = Mix(ToChannels(pixels[x]), color, weight);
        pixels[x] = ToColor(color);
      }
    }
  }
}

// Returns the half-open range of pixels in a screen row that show `area`.
std::pair<int, int> CoveredPixels(const QRectF& area, const GroundRow& ground, int width) {
  double from = 0, to = width;
  const auto limit = [&](double start, double step, double low, double high) {
    if (std::abs(step) < 1e-9) {
      if (start < low || start > high) to = 0;
      return;
    }
    from = qMax(from, qMin((low - start) / step, (high - start) / step));
    to = qMin(to, qMax((low - start) / step, (high - start) / step));
  };
  limit(ground.start.x(), ground.step.x(), area.left(), area.right());
  limit(ground.start.y(), ground.step.y(), area.top(), area.bottom());
  // If no pixel in this row shows `area`, return now, because `from` and `to` may be outside the range of an
  // int.
  if (from >= to) return {0, 0};
  const int begin = int(std::ceil(from)), end = int(to);
  return begin < end ? std::pair(begin, end) : std::pair(0, 0);
}

// Calls `paint` for every row, on several threads. Returns when all rows are done.
void PaintRowsInParallel(int rows, const std::function<void(int)>& paint) {
  // Neighboring rows show the same part of an image. Painting them on the same thread keeps that part in the
  // CPU cache.
  constexpr int kRowsPerBlock = 16;
  static QThreadPool painters;
  const int threads = qBound(1, QThread::idealThreadCount(), 8);
  std::latch done(threads - 1);
  const std::function<void(int)> paintShare = [&](int thread) {
    // Waking a thread takes long, so each one wakes only two others.
    for (const int next : {2 * thread + 1, 2 * thread + 2})
      if (next < threads)
        painters.start([&, next] {
          paintShare(next);
          done.count_down();
        });
    for (int y = 0; y < rows; ++y)
      if (y / kRowsPerBlock % threads == thread) paint(y);
  };
  paintShare(0);
  done.wait();
}

// ---- GPU rendering

struct TileNode : QSGGeometryNode {
  TileNode() : quad(QSGGeometry::defaultAttributes_TexturedPoint2D(), 4) {
    setGeometry(&quad);
    setMaterial(&transparentMaterial);
    setOpaqueMaterial(&opaqueMaterial);
    setFlag(OwnedByParent, false);
  }
  // Shows the image in `area`, surrounded by mirrored copies. `margin` is the number of copies on each side.
  void Show(QQuickWindow* window, const QImage& image, const QRectF& area, double margin) {
    if (imageKey != image.cacheKey()) {
      imageKey = image.cacheKey();
      std::unique_ptr<QSGTexture> newTexture(
          window->createTextureFromImage(image, QQuickWindow::TextureHasMipmaps));
      for (QSGOpaqueTextureMaterial* each :
           {&opaqueMaterial, static_cast<QSGOpaqueTextureMaterial*>(&transparentMaterial)}) {
        each->setTexture(newTexture.get());
        each->setFiltering(QSGTexture::Linear);
        each->setMipmapFiltering(QSGTexture::Linear);
        each->setHorizontalWrapMode(QSGTexture::MirroredRepeat);
        each->setVerticalWrapMode(QSGTexture::MirroredRepeat);
      }
      texture = std::move(newTexture);
      markDirty(DirtyMaterial);
    }
    const double marginMeters = margin * area.width();
    QSGGeometry::updateTexturedRectGeometry(
        &quad, area.adjusted(-marginMeters, -marginMeters, marginMeters, marginMeters),
        QRectF(-margin, -margin, 1 + 2 * margin, 1 + 2 * margin));
    markDirty(DirtyGeometry);
  }
  QSGGeometry quad;
  QSGOpaqueTextureMaterial opaqueMaterial;
  QSGTextureMaterial transparentMaterial;
  std::unique_ptr<QSGTexture> texture;
  qint64 imageKey = 0;  // QImage::cacheKey() of the texture's image
};

// This is a transform node, because Qt's software renderer would lose the position of a plain node when one
// of its children changes.
struct GroundNode : QSGTransformNode {
  explicit GroundNode(QQuickWindow* window) : background(window->createRectangleNode()) {
    appendChildNode(background);
    appendChildNode(&fade);
    fade.setFlag(OwnedByParent, false);
    groundTransform.setFlag(OwnedByParent, false);
  }
  QSGRectangleNode* background;
  QSGOpacityNode fade;
  // Used for software rendering
  QSGImageNode* screen = nullptr;
  std::unique_ptr<QSGTexture> painted;
  // Used for GPU rendering
  QSGTransformNode groundTransform;
  TileNode wide, close;
};

}  // namespace

MapGround::MapGround(QQuickItem* parent) : Node(parent) {
  setFlag(ItemHasContents);
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &QQuickItem::update);
}

void MapGround::SetGroundTransform(const QMatrix4x4& groundTransform) {
  if (groundTransform == groundTransform_) return;
  groundTransform_ = groundTransform;
  UpdateCloseTile();
  update();
}

void MapGround::SetPlainColor(const QColor& plainColor) {
  plainColor_ = plainColor;
  update();
}

void MapGround::SetDaylight(double daylight) {
  // Ignore small changes in daylight, because the map images must be decoded again to adjust their colors.
  constexpr double kStep = 0.1;
  if (std::abs(daylight - daylight_) < kStep && (daylight > 0 || daylight_ <= 0)) return;
  daylight_ = daylight;
  UpdateLight();
}

void MapGround::SetOverlay(const QColor& overlay) {
  constexpr float kStep = 0.02f;
  if (std::abs(overlay.alphaF() - overlay_.alphaF()) < kStep && (overlay.alpha() || !overlay_.alpha()))
    return;
  overlay_ = overlay;
  UpdateLight();
}

void MapGround::UpdateLight() {
  for (MapTile* tile : {&wideTile_, &closeTile_})
    if (!tile->data.isEmpty()) DecodeTile(*tile);
  update();
}

void MapGround::Load(GeoPoint center) {
  center_ = center;
  RequestTile(wideTile_, center);
  update();
}

void MapGround::UpdateCloseTile() {
  const GeoPoint here = Location::Last();
  const double distance = std::hypot(here.latitude - closeTile_.requestedCenter.latitude,
                                     here.longitude - closeTile_.requestedCenter.longitude);
  if (!wideTile_.images.isEmpty() && distance * GeoPoint::kMetersPerDegree > closeTile_.meters / 5)
    RequestTile(closeTile_, here);
}

void MapGround::RequestTile(MapTile& tile, GeoPoint center) {
  tile.requestedCenter = center;
  tile.data.clear();
  Frames::Stop(tile.retry);
  const QString url =
      AppConfig::FillPlaceholders(Settings::ServiceUrl("Map")) +
      QString("/maps/api/staticmap?center=%1,%2&zoom=%3&scale=2&size=%4x%4&key=%5")
          .arg(QString::number(center.latitude, 'f', 7), QString::number(center.longitude, 'f', 7))
          .arg(tile.zoom)
          .arg(tile.size)
          .arg(Settings::ServiceKey("Map"));
  const auto answered = [=, this, &tile](const WebReply& reply) {
    if (center != tile.requestedCenter) return;  // another image has been requested in the meantime
    if (reply.IsGood()) tile.data = reply.body;
    DecodeTile(tile);
  };
  Web::Send({.url = url}, Callback<const WebReply&>(this, answered));
}

void MapGround::DecodeTile(MapTile& tile) {
  const auto read = [data = tile.data, daylight = daylight_, overlay = overlay_,
                     isSoftware = IsSoftware(Stage::Get()->Window())] {
    QImage image = QImage::fromData(data).convertToFormat(QImage::Format_RGB32);
    ApplyLight(image, daylight, overlay);
    return isSoftware ? MipmapsOf(image) : QList<QImage>{image};
  };
  const auto show = [this, &tile, center = tile.requestedCenter, daylight = daylight_,
                     overlay = overlay_](const QList<QImage>& images) {
    if (center == tile.requestedCenter && daylight == daylight_ && overlay == overlay_) Show(tile, images);
  };
  RunInBackground(this, read, show);
}

void MapGround::Show(MapTile& tile, const QList<QImage>& images) {
  if (images.isEmpty() || images.first().isNull()) {
    tile.retry = Frames::After(this, 30, [this, &tile] { RequestTile(tile, tile.requestedCenter); });
    return;
  }
  if (wideTile_.images.isEmpty()) {
    const auto show = [this](double opacity) {
      imageOpacity_ = opacity;
      update();
    };
    Tween::Value(this, 0, 1, 1 / 0.3, show).Ease(QEasingCurve::Linear);
  }
  tile.images = images;
  tile.center = tile.requestedCenter;
  UpdateCloseTile();
  update();
}

// Returns the area that the tile covers, in meters from the origin of `groundTransform`.
QRectF MapGround::TileArea(const MapTile& tile) const {
  return {(tile.center.longitude - center_.longitude) * GeoPoint::kMetersPerDegree - tile.meters / 2,
          (center_.latitude - tile.center.latitude) * GeoPoint::kMetersPerDegree - tile.meters / 2,
          tile.meters, tile.meters};
}

QSGNode* MapGround::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
  bool isInvertible = false;
  QTransform toGround = groundTransform_.toTransform().inverted(&isInvertible);
  if (!isInvertible || width() <= 0 || height() <= 0) {
    delete old;
    return nullptr;
  }
  // Scales the matrix so that the divisor w is 1 at the bottom of the screen. Otherwise w would be so small
  // there that Qt would treat the closest points as infinitely far away.
  toGround *= 1 / (toGround.m13() * width() / 2 + toGround.m23() * height() + toGround.m33());
  auto* node = old ? static_cast<GroundNode*>(old) : new GroundNode(window());
  // The horizon is where w is 0, because the ground there is infinitely far away.
  const double horizon = std::abs(toGround.m23()) > 1e-12
                             ? -(toGround.m33() + toGround.m13() * width() / 2) / toGround.m23()
                             : 0;
  const double pixelsPerUnit = Stage::Get()->PixelsPerUnit(),
               top = std::ceil(qBound(0.0, horizon, height()) * pixelsPerUnit) / pixelsPerUnit;
  const QRectF groundArea(0, top, width(), height() - top);
  node->background->setRect(groundArea);
  const auto [red, green, blue] =
      LitColor({plainColor_.redF(), plainColor_.greenF(), plainColor_.blueF()}, daylight_, overlay_);
  node->background->setColor(QColor::fromRgbF(float(red), float(green), float(blue)));
  node->fade.setOpacity(groundArea.height() * pixelsPerUnit < 1 ? 0 : imageOpacity_);
  if (wideTile_.images.isEmpty() || node->fade.opacity() <= 0) return node;

  if (!IsSoftware(window())) {
    node->groundTransform.setMatrix(groundTransform_);
    node->wide.Show(window(), wideTile_.images.first(), TileArea(wideTile_), 20);
    if (!closeTile_.images.isEmpty())
      node->close.Show(window(), closeTile_.images.first(), TileArea(closeTile_), 0);
    if (!node->groundTransform.parent()) node->fade.appendChildNode(&node->groundTransform);
    if (!node->wide.parent()) node->groundTransform.appendChildNode(&node->wide);
    if (!node->close.parent() && node->close.texture) node->groundTransform.appendChildNode(&node->close);
    return node;
  }

  QImage screen((groundArea.size() * pixelsPerUnit).toSize(), QImage::Format_RGB32);
  const QTransform screenToGround = QTransform::fromScale(1 / pixelsPerUnit, 1 / pixelsPerUnit) *
                                    QTransform::fromTranslate(0, top) * toGround;
  auto* firstPixel = reinterpret_cast<QRgb*>(screen.bits());
  const auto paint = [&, pitch = screen.bytesPerLine() / 4](int y) {
    const QPointF start = screenToGround.map(QPointF(0.5, y + 0.5)),
                  end = screenToGround.map(QPointF(screen.width() + 0.5, y + 0.5)),
                  center(screen.width() / 2.0, y + 0.5);
    const GroundRow ground{start, (end - start) / screen.width(),
                           screenToGround.map(center + QPointF(0, 1)) - screenToGround.map(center)};
    const auto [from, to] = closeTile_.images.isEmpty()
                                ? std::pair(0, 0)
                                : CoveredPixels(TileArea(closeTile_), ground, screen.width());
    QRgb* pixels = firstPixel + y * pitch;
    Paint(pixels, 0, from, ground, wideTile_.images, TileArea(wideTile_));
    if (from < to) Paint(pixels, from, to, ground, closeTile_.images, TileArea(closeTile_));
    Paint(pixels, to, screen.width(), ground, wideTile_.images, TileArea(wideTile_));
  };
  PaintRowsInParallel(screen.height(), paint);
  std::unique_ptr<QSGTexture> painted(window()->createTextureFromImage(screen));
  const bool isFirst = !node->screen;
  if (isFirst) node->screen = window()->createImageNode();
  node->screen->setTexture(painted.get());
  node->painted = std::move(painted);
  node->screen->setSourceRect(screen.rect());
  node->screen->setRect(groundArea);
  if (isFirst) node->fade.appendChildNode(node->screen);
  return node;
}
