#include "engine/picture.h"

#include <QPainter>
#include <QPainterPath>
#include <QQuickWindow>
#include <QSGImageNode>
#include <memory>

namespace {

// One texture for all places that show the same picture. Only the thread that draws comes here.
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
  qint64 madeFrom = 0;  // where the picture was changed for this place only
  QSizeF madeFor;
  double radius = 0;
  QRgb color = 0;
};

QImage Changed(const QImage& image, const QRectF& shown, const QSizeF& size, double radius, QColor color) {
  // Never larger than the picture itself, so that a small one stays small.
  const double scale = qMin(1.0, shown.width() / size.width());
  QImage changed((size * scale).toSize().expandedTo({1, 1}), QImage::Format_ARGB32_Premultiplied);
  changed.fill(Qt::transparent);
  QPainter painter(&changed);
  painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
  const QRectF all(QPointF(), changed.size());
  QPainterPath path;
  path.addRoundedRect(all, radius * scale, radius * scale);
  // A brush, not a clip: only its edge is smooth.
  QBrush brush(image);
  brush.setTransform(QTransform::fromTranslate(-shown.x(), -shown.y()) *
                     QTransform::fromScale(all.width() / shown.width(), all.height() / shown.height()));
  painter.fillPath(path, brush);
  if (color != QColor(Qt::white)) {
    painter.setCompositionMode(QPainter::CompositionMode_SourceAtop);
    QImage tinted = changed.copy();
    {
      QPainter tint(&tinted);
      tint.setCompositionMode(QPainter::CompositionMode_Multiply);
      tint.fillRect(tinted.rect(), color);
    }
    painter.drawImage(0, 0, tinted);
  }
  return changed;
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
  SetSprite(Sprite::FromResource(path));
}

void Picture::geometryChange(const QRectF& now, const QRectF& before) {
  Node::geometryChange(now, before);
  if (now.size() != before.size()) update();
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
    node->image->setFiltering(QSGTexture::Linear);
    node->appendChildNode(node->image);
  }
  if (radius_ > 0 || color_ != QColor(Qt::white)) {
    if (node->madeFrom != sprite_.Image().cacheKey() || node->madeFor != place.size() ||
        node->radius != radius_ || node->color != color_.rgba()) {
      node->madeFrom = sprite_.Image().cacheKey();
      node->madeFor = place.size();
      node->radius = radius_;
      node->color = color_.rgba();
      node->texture = TextureOf(Changed(sprite_.Image(), shown, place.size(), radius_, color_), window());
    }
    shown = QRectF({}, node->texture->textureSize());
  } else {
    node->madeFrom = 0;
    node->texture = TextureOf(sprite_.Image(), window());
  }
  if (node->image->texture() != node->texture.get()) node->image->setTexture(node->texture.get());
  shown.setWidth(shown.width() * fillAmount_);
  place.setWidth(place.width() * fillAmount_);
  node->image->setSourceRect(shown);
  node->image->setRect(place);
  return node;
}
