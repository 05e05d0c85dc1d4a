#include "engine/picture.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGImageNode>
#include <memory>

#include "engine/stage.h"

namespace {

// Returns an image's texture, which is shared by all items that show the image. Call this only on the render
// thread.
std::shared_ptr<QSGTexture> TextureOf(const QImage& image, QQuickWindow* window) {
  static QHash<std::pair<QQuickWindow*, qint64>, std::weak_ptr<QSGTexture>> cache;
  auto& entry = cache[{window, image.cacheKey()}];
  auto texture = entry.lock();
  if (!texture) {
    texture.reset(window->createTextureFromImage(image, QQuickWindow::TextureCanUseAtlas));
    cache.removeIf([](const auto& other) { return other.value().expired(); });
    cache[{window, image.cacheKey()}] = texture;
  }
  return texture;
}

struct PictureNode : QSGNode {
  ~PictureNode() override { delete image; }
  std::shared_ptr<QSGTexture> texture;
  QSGImageNode* image = nullptr;
  // The image and settings from which this item's own texture was rendered. Unset if the item uses the shared
  // texture of the original image.
  struct RenderedFrom {
    qint64 image = 0;
    QSize size;
    int fill = 0;
    double radius = 0;
    QRgb color = 0;
    bool isRotated = false;
    bool operator==(const RenderedFrom&) const = default;
  } rendered;
};

// Returns the visible part of an image at its size on screen, tinted and with rounded corners. Scaling it
// here gives a smoother result than scaling it on the GPU.
QImage RenderAtScreenSize(const QImage& image, const QRectF& shown, const QSize& size, double radius,
                          QColor color) {
  const QImage cropped = shown.size() == image.size() ? image : image.copy(shown.toAlignedRect());
  QImage result = cropped.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                      .convertToFormat(QImage::Format_ARGB32_Premultiplied);
  if (color != QColor(Qt::white)) {
    const QImage mask = result;
    QPainter painter(&result);
    painter.setCompositionMode(QPainter::CompositionMode_Multiply);
    painter.fillRect(result.rect(), color);
    painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    painter.drawImage(0, 0, mask);
  }
  if (radius <= 0) return result;
  QImage rounded(size, QImage::Format_ARGB32_Premultiplied);
  rounded.fill(Qt::transparent);
  QPainter painter(&rounded);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setPen(Qt::NoPen);
  // Fill a rounded shape with the image. Clipping the image to that shape wouldn't antialias the edge.
  painter.setBrush(result);
  painter.drawRoundedRect(rounded.rect(), radius, radius);
  return rounded;
}

// The edges of a rotated image aren't antialiased. A transparent border makes them smooth.
constexpr int kBorder = 2;
bool IsRotated(const QQuickItem* item) {
  while (item && item->rotation() == 0) item = item->parentItem();
  return item;
}

}  // namespace

Picture::Picture(QQuickItem* parent) : Node(parent) { setFlag(ItemHasContents); }

void Picture::SetSprite(const Sprite& sprite) {
  if (sprite == sprite_) return;
  sprite_ = sprite;
  setImplicitSize(sprite_.Image().width(), sprite_.Image().height());
  update();
  emit spriteChanged();
}

void Picture::SetSource(const QString& path) {
  source_ = path;
  SetSprite(path.isEmpty() ? Sprite() : Sprite::FromResource(path));
}

void Picture::geometryChange(const QRectF& now, const QRectF& before) {
  Node::geometryChange(now, before);
  if (now.size() != before.size()) update();
}

void Picture::itemChange(ItemChange change, const ItemChangeData& data) {
  Node::itemChange(change, data);
  if (change == ItemSceneChange && data.window)
    connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &QQuickItem::update,
            Qt::UniqueConnection);
}

QSGNode* Picture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
  auto* node = static_cast<PictureNode*>(old);
  const QSizeF size = sprite_.Image().size();
  if (size.isEmpty() || width() <= 0 || height() <= 0 || fillAmount_ <= 0) {
    delete node;
    return nullptr;
  }
  QRectF shown({}, size), target({}, QSizeF(width(), height()));
  if (fill_ == Fit) {
    const QSizeF fitted = size.scaled(target.size(), Qt::KeepAspectRatio);
    target = QRectF(QPointF(width() - fitted.width(), height() - fitted.height()) / 2, fitted);
  } else if (fill_ == Crop) {
    const QSizeF cropped = target.size().scaled(size, Qt::KeepAspectRatio);
    shown = QRectF(QPointF(size.width() - cropped.width(), size.height() - cropped.height()) / 2, cropped);
  }

  if (!node) {
    node = new PictureNode;
    node->image = window()->createImageNode();
    node->appendChildNode(node->image);
  }
  node->image->setFiltering(smooth() ? QSGTexture::Linear : QSGTexture::Nearest);
  const double pixelsPerUnit = Stage::Get()->PixelsPerUnit();
  const QSize pixelSize = (target.size() * pixelsPerUnit).toSize().expandedTo({1, 1});
  const bool isRotated = fillAmount_ == 1 && IsRotated(this);
  if (radius_ > 0 || color_ != QColor(Qt::white) || isRotated || pixelSize.width() < shown.width() * 0.8) {
    const PictureNode::RenderedFrom rendered{
        sprite_.Image().cacheKey(), pixelSize, fill_, radius_, color_.rgba(), isRotated};
    if (node->rendered != rendered) {
      node->rendered = rendered;
      QImage image = RenderAtScreenSize(sprite_.Image(), shown, pixelSize, radius_ * pixelsPerUnit, color_);
      if (isRotated) image = image.copy(image.rect().adjusted(-kBorder, -kBorder, kBorder, kBorder));
      node->texture = TextureOf(image, window());
    }
    shown = QRectF({}, node->texture->textureSize());
    if (isRotated)
      target.adjust(-kBorder / pixelsPerUnit, -kBorder / pixelsPerUnit, kBorder / pixelsPerUnit,
                    kBorder / pixelsPerUnit);
  } else {
    node->rendered = {};
    node->texture = TextureOf(sprite_.Image(), window());
  }
  if (node->image->texture() != node->texture.get()) node->image->setTexture(node->texture.get());
  shown.setWidth(shown.width() * fillAmount_);
  target.setWidth(target.width() * fillAmount_);
  node->image->setSourceRect(shown);
  node->image->setRect(target);
  return node;
}
