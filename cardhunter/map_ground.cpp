#include "cardhunter/map_ground.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>
#include <QTransform>
#include <cmath>
#include <memory>

#include "api/app_config.h"
#include "api/settings.h"
#include "engine/background.h"
#include "engine/stage.h"
#include "engine/tween.h"
#include "engine/web.h"

namespace {

constexpr double kMetresPerDegree = 111320;
constexpr double kPictureWide = 3057.48;  // metres

bool IsSoftware(const QQuickWindow* window) {
  return window->rendererInterface()->graphicsApi() == QSGRendererInterface::Software;
}

// Between two colours, in 256 steps.
inline QRgb Mix(QRgb a, QRgb b, uint part) {
  const uint odd = ((a & 0xff00ff) * (256 - part) + (b & 0xff00ff) * part) >> 8 & 0xff00ff,
             even = (a >> 8 & 0xff00ff) * (256 - part) + (b >> 8 & 0xff00ff) * part;
  return odd | (even & 0xff00ff00);
}

QImage Halved(const QImage& image) {
  QImage half(image.size() / 2, QImage::Format_RGB32);
  for (int y = 0; y < half.height(); ++y) {
    const auto* upper = reinterpret_cast<const QRgb*>(image.constScanLine(2 * y));
    const auto* lower = reinterpret_cast<const QRgb*>(image.constScanLine(2 * y + 1));
    auto* to = reinterpret_cast<QRgb*>(half.scanLine(y));
    for (int x = 0; x < half.width(); ++x, upper += 2, lower += 2)
      to[x] = Mix(Mix(upper[0], upper[1], 128), Mix(lower[0], lower[1], 128), 128);
  }
  return half;
}

// Sees the ground without a graphics card. The lens never leans to a side: all that lies in one line of the
// screen is equally far away, and a line of it a straight line through the picture.
void Paint(QImage& screen, const QTransform& toPicture, const QList<QImage>& picture, QRgb plain) {
  for (int y = 0; y < screen.height(); ++y) {
    auto* line = reinterpret_cast<QRgb*>(screen.scanLine(y));
    const double middle = screen.width() / 2.0;
    const QPointF start = toPicture.map(QPointF(0.5, y + 0.5));
    const QPointF step = (toPicture.map(QPointF(screen.width() + 0.5, y + 0.5)) - start) / screen.width(),
                  down = toPicture.map(QPointF(middle, y + 1.0)) - toPicture.map(QPointF(middle, double(y)));
    // A dot of the screen covers more of the picture in depth than it does sideways.
    const double wide = std::hypot(step.x(), step.y()), deep = std::hypot(down.x(), down.y());
    const int samples = std::clamp(int(std::ceil(deep / wide - 0.5)), 1, 4);
    const int level =
        std::clamp(int(std::lround(std::log2(std::max(wide, deep / samples)))), 0, int(picture.size()) - 1);
    const QImage& image = picture[level];
    const double scale = std::exp2(-level);
    // The part of the line that meets the picture
    double from = 0, to = screen.width();
    const auto limit = [&](double place, double way, double end) {
      if (std::abs(way) < 1e-9) {
        if (place < 0 || place >= end) to = 0;
        return;
      }
      from = std::max(from, std::min(-place / way, (end - place) / way));
      to = std::min(to, std::max(-place / way, (end - place) / way));
    };
    const QPointF first = start * scale - QPointF(0.5, 0.5), next = step * scale, back = down * scale;
    const QPointF reach = QPointF(std::abs(back.x()), std::abs(back.y())) / 2;
    limit(first.x() - reach.x(), next.x(), image.width() - 1 - 2 * reach.x());
    limit(first.y() - reach.y(), next.y(), image.height() - 1 - 2 * reach.y());
    const int begin = from > 0 ? std::min(int(from) + 2, screen.width()) : 0,
              end = std::max(begin, to < screen.width() ? int(to) - 1 : screen.width());
    std::fill(line, line + begin, plain);
    std::fill(line + end, line + screen.width(), plain);
    const int pitch = int(image.bytesPerLine() / 4);
    const auto* dots = reinterpret_cast<const QRgb*>(image.constBits());
    constexpr double kFixed = 65536;
    const int stepX = int(next.x() * kFixed), stepY = int(next.y() * kFixed);
    for (int sample = 0; sample < samples; ++sample) {
      const QPointF place = first + begin * next + back * ((sample + 0.5) / samples - 0.5);
      int u = int(place.x() * kFixed), v = int(place.y() * kFixed);
      const uint part = uint(256 / (sample + 1));
      for (int x = begin; x < end; ++x, u += stepX, v += stepY) {
        const QRgb* dot = dots + (v >> 16) * pitch + (u >> 16);
        const uint across = uint(u) >> 8 & 255, below = uint(v) >> 8 & 255;
        const QRgb colour = Mix(Mix(dot[0], dot[1], across), Mix(dot[pitch], dot[pitch + 1], across), below);
        line[x] = sample ? Mix(line[x], colour, part) : colour;
      }
    }
  }
}

// Were it a plain node, Qt's software renderer would forget where it stands once a part of it changes.
struct GroundNode : QSGTransformNode {
  GroundNode(QQuickWindow* window, bool isSoftware)
      : plain(window->createRectangleNode()), image(window->createImageNode()) {
    appendChildNode(plain);
    fade.setFlag(OwnedByParent, false);
    lying.setFlag(OwnedByParent, false);
    if (!isSoftware) fade.appendChildNode(&lying);
    (isSoftware ? static_cast<QSGNode&>(fade) : lying).appendChildNode(image);
  }
  void SetTexture(QSGTexture* made) {
    image->setTexture(made);
    texture.reset(made);
    if (!fade.parent()) appendChildNode(&fade);  // without a texture the image may not be drawn
  }
  QSGRectangleNode* plain;
  QSGOpacityNode fade;
  QSGTransformNode lying;
  QSGImageNode* image;
  std::unique_ptr<QSGTexture> texture;
  qint64 shown = 0;  // the picture of which the texture is
};

}  // namespace

MapGround::MapGround(QQuickItem* parent) : Node(parent) { setFlag(ItemHasContents); }

void MapGround::SetLying(const QMatrix4x4& lying) {
  if (lying == lying_) return;
  lying_ = lying;
  update();
}

void MapGround::SetPlain(const QColor& plain) {
  plain_ = plain;
  update();
}

void MapGround::Load(Place centre) {
  centre_ = centre;
  update();
  Ask();
}

void MapGround::Ask() {
  Frames::Stop(again_);
  const QString address = AppConfig::Resolve(Settings::ServiceAddress("Map")) +
                          QString("/maps/api/staticmap?center=%1,%2&zoom=15&scale=2&size=1280x1280&key=%3")
                              .arg(QString::number(centre_.latitude, 'f', 7),
                                   QString::number(centre_.longitude, 'f', 7), Settings::ServiceKey("Map"));
  const auto read = [](const QByteArray& data, bool isSoftware) {
    QList<QImage> picture = {QImage::fromData(data).convertToFormat(QImage::Format_RGB32)};
    while (isSoftware && picture.last().width() > 64) picture << Halved(picture.last());
    return picture;
  };
  const auto show = [this, centre = centre_](const QList<QImage>& picture) {
    if (centre != centre_) return;  // he is elsewhere by now
    if (picture.first().isNull()) {
      again_ = Frames::After(this, 30, [this] { Ask(); });
      return;
    }
    if (picture_.isEmpty())
      Tween::Value(this, 0, 1, 1 / 0.3, [this](double part) {
        shown_ = part;
        update();
      }).Ease(QEasingCurve::Linear);
    picture_ = picture;
    middle_ = centre;
    update();
  };
  const Callback<const WebReply&> answered(this, [=, this](const WebReply& reply) {
    InBackground(
        this,
        [=, data = reply.IsGood() ? reply.body : QByteArray(),
         isSoftware = IsSoftware(Stage::Get()->Window())] { return read(data, isSoftware); },
        show);
  });
  Web::Send({.url = address}, answered);
}

QSGNode* MapGround::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
  bool isSeen = false;
  QTransform toGround = lying_.toTransform().inverted(&isSeen);
  if (!isSeen || width() <= 0 || height() <= 0) {
    delete old;
    return nullptr;
  }
  const bool isSoftware = IsSoftware(window());
  // As it is, Qt would take what is near for endlessly far.
  toGround *= 1 / (toGround.m13() * width() / 2 + toGround.m23() * height() + toGround.m33());
  auto* node = old ? static_cast<GroundNode*>(old) : new GroundNode(window(), isSoftware);
  // Where the ground ends: there its places are endlessly far away.
  const double horizon = std::abs(toGround.m23()) > 1e-12
                             ? -(toGround.m33() + toGround.m13() * width() / 2) / toGround.m23()
                             : 0;
  const double dots = Stage::Get()->Dots(), top = std::ceil(qBound(0.0, horizon, height()) * dots) / dots;
  const QRectF below(0, top, width(), height() - top);
  node->plain->setRect(below);
  node->plain->setColor(plain_);
  node->fade.setOpacity(picture_.isEmpty() ? 0 : shown_);
  if (picture_.isEmpty() || below.height() * dots < 1) {
    node->fade.setOpacity(0);
    return node;
  }
  const QRectF lies(QPointF((middle_.longitude - centre_.longitude) * kMetresPerDegree - kPictureWide / 2,
                            (centre_.latitude - middle_.latitude) * kMetresPerDegree - kPictureWide / 2),
                    QSizeF(kPictureWide, kPictureWide));
  const QImage& picture = picture_.first();
  if (isSoftware) {
    QImage screen((below.size() * dots).toSize(), QImage::Format_RGB32);
    const QTransform toPicture =
        QTransform::fromScale(1 / dots, 1 / dots) * QTransform::fromTranslate(0, top) * toGround *
        QTransform::fromTranslate(-lies.x(), -lies.y()) *
        QTransform::fromScale(picture.width() / lies.width(), picture.height() / lies.height());
    Paint(screen, toPicture, picture_, plain_.rgb());
    node->SetTexture(window()->createTextureFromImage(screen));
    node->image->setSourceRect(screen.rect());
    node->image->setRect(below);
    return node;
  }
  if (node->shown != picture.cacheKey()) {
    node->shown = picture.cacheKey();
    node->SetTexture(window()->createTextureFromImage(picture, QQuickWindow::TextureHasMipmaps));
    node->image->setFiltering(QSGTexture::Linear);
    node->image->setMipmapFiltering(QSGTexture::Linear);
    node->image->setAnisotropyLevel(QSGTexture::Anisotropy8x);
    node->image->setSourceRect(picture.rect());
  }
  node->image->setRect(lies);
  node->lying.setMatrix(lying_);
  return node;
}
