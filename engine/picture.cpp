#include "engine/picture.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGImageNode>
#include <memory>

#include "engine/stage.h"

namespace {

// Returns the texture for an image. All items that show the same image share it. Call it only on the render
// thread.
std::shared_ptr<QSGTexture> TextureOf(const QImage& image, QQuickWindow* window) {
  static QHash<std::pair<QQuickWindow*, qint64>, std::weak_ptr<QSGTexture>> known;
  auto& entry = known[{window, image.cacheKey()}];
  auto texture = entry.lock();
  if (!texture) {
    texture.reset(window->createTextureFromImage(image, QQuickWindow::TextureCanUseAtlas));
    known.removeIf([](const auto& other) { return other.value().expired(); });
    known[{window, image.cacheKey()}] = texture;
  }
  return texture;
}

struct PictureNode : QSGNode {
  ~PictureNode() override { delete image; }
  std::shared_ptr<QSGTexture> texture;
  QSGImageNode* image = nullptr;
  // What the texture was made from, if it was made only for this item.
  struct Made {
    qint64 image = 0;
    QSize size;
    int fill = 0;
    double radius = 0;
    QRgb color = 0;
    bool isTurned = false;
    bool operator==(const Made&) const = default;
  } made;
};

// Returns the visible part of an image at its size on screen, tinted and with rounded corners. Scaling it
// here gives a smoother result than scaling it on the GPU.
QImage RenderAtScreenSize(const QImage& image, const QRectF& shown, const QSize& size, double radius,
                          QColor color) {
  const QImage part = shown.size() == image.size() ? image : image.copy(shown.toAlignedRect());
  QImage changed = part.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                       .convertToFormat(QImage::Format_ARGB32_Premultiplied);
  if (color != QColor(Qt::white)) {
    const QImage shape = changed;
    QPainter painter(&changed);
    painter.setCompositionMode(QPainter::CompositionMode_Multiply);
    painter.fillRect(changed.rect(), color);
    painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    painter.drawImage(0, 0, shape);
  }
  if (radius <= 0) return changed;
  QImage rounded(size, QImage::Format_ARGB32_Premultiplied);
  rounded.fill(Qt::transparent);
  QPainter painter(&rounded);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setPen(Qt::NoPen);
  painter.setBrush(changed);  // a brush, because the edge of a clip path isn't antialiased
  painter.drawRoundedRect(rounded.rect(), radius, radius);
  return rounded;
}

// The edges of a rotated image aren't antialiased. A transparent border makes them smooth.
constexpr int kEdge = 2;
bool IsTurned(const QQuickItem* item) {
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
  QRectF shown({}, size), place({}, QSizeF(width(), height()));
  if (fill_ == Fit) {
    const QSizeF fitted = size.scaled(place.size(), Qt::KeepAspectRatio);
    place = QRectF(QPointF(width() - fitted.width(), height() - fitted.height()) / 2, fitted);
  } else if (fill_ == Crop) {
    const QSizeF part = place.size().scaled(size, Qt::KeepAspectRatio);
    shown = QRectF(QPointF(size.width() - part.width(), size.height() - part.height()) / 2, part);
  }

  if (!node) {
    node = new PictureNode;
    node->image = window()->createImageNode();
    node->appendChildNode(node->image);
  }
  node->image->setFiltering(smooth() ? QSGTexture::Linear : QSGTexture::Nearest);
  const double dots = Stage::Get()->PixelsPerUnit();
  const QSize onWindow = (place.size() * dots).toSize().expandedTo({1, 1});
  const bool isTurned = fillAmount_ == 1 && IsTurned(this);
  if (radius_ > 0 || color_ != QColor(Qt::white) || isTurned || onWindow.width() < shown.width() * 0.8) {
    const PictureNode::Made made{
        sprite_.Image().cacheKey(), onWindow, fill_, radius_, color_.rgba(), isTurned};
    if (node->made != made) {
      node->made = made;
      QImage image = RenderAtScreenSize(sprite_.Image(), shown, onWindow, radius_ * dots, color_);
      if (isTurned) image = image.copy(image.rect().adjusted(-kEdge, -kEdge, kEdge, kEdge));
      node->texture = TextureOf(image, window());
    }
    shown = QRectF({}, node->texture->textureSize());
    if (isTurned) place.adjust(-kEdge / dots, -kEdge / dots, kEdge / dots, kEdge / dots);
  } else {
    node->made = {};
    node->texture = TextureOf(sprite_.Image(), window());
  }
  if (node->image->texture() != node->texture.get()) node->image->setTexture(node->texture.get());
  shown.setWidth(shown.width() * fillAmount_);
  place.setWidth(place.width() * fillAmount_);
  node->image->setSourceRect(shown);
  node->image->setRect(place);
  return node;
}
