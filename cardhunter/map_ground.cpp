#include "cardhunter/map_ground.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>
#include <QSGTextureMaterial>
#include <QTransform>
#include <array>
#include <cmath>
#include <memory>

#include "api/app_config.h"
#include "api/settings.h"
#include "cardhunter/ground_painter.h"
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

  const QTransform screenToGround = QTransform::fromScale(1 / pixelsPerUnit, 1 / pixelsPerUnit) *
                                    QTransform::fromTranslate(0, top) * toGround;
  const QImage screen =
      PaintGround((groundArea.size() * pixelsPerUnit).toSize(), screenToGround,
                  {wideTile_.images, TileArea(wideTile_)}, {closeTile_.images, TileArea(closeTile_)});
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
