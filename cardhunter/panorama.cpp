#include "cardhunter/panorama.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>
#include <cmath>

#include "cardhunter/panorama_image.h"
#include "cardhunter/scene_camera.h"
#include "engine/background.h"
#include "engine/stage.h"

namespace {

// The coordinates in this node are pixels of the picture, so that the picture can be drawn without scaling.
struct HallNode : QSGTransformNode {
  HallNode(QQuickWindow* window) {
    for (QSGRectangleNode** beyond : {&roof, &floor})
      appendChildNode(*beyond = window->createRectangleNode());
    roof->setColor(PanoramaImage::roof);
    floor->setColor(PanoramaImage::floor);
  }
  void SetPicture(const QImage& image, QQuickWindow* window) {
    // Keeps the old texture until both halves have the new one, because the renderer compares their textures.
    const std::unique_ptr<QSGTexture> old = std::move(texture);
    texture.reset(window->createTextureFromImage(image, QQuickWindow::TextureIsOpaque));
    for (QSGImageNode*& half : halves) {
      const bool isNew = !half;
      if (isNew) half = window->createImageNode();
      half->setTexture(texture.get());
      if (isNew) appendChildNode(half);  // a node must have its texture before it is added
    }
  }

  std::unique_ptr<QSGTexture> texture;
  QSGRectangleNode *roof, *floor;
  QSGImageNode* halves[2] = {};
};

}  // namespace

Panorama::Panorama(QQuickItem* parent) : Node(parent) {
  setFlag(ItemHasContents);
  connect(this, &Panorama::turned, this, &QQuickItem::update);
}

void Panorama::itemChange(ItemChange change, const ItemChangeData& data) {
  Node::itemChange(change, data);
  if (change != ItemSceneChange || !data.window) return;
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &Panorama::Draw, Qt::UniqueConnection);
  Draw();
}

void Panorama::Draw() {
  constexpr double kWidest = 4096;  // a texture width that every graphics card supports
  const double dots = std::min(Stage::Get()->PixelsPerUnit(), kWidest / (M_PI * SceneCamera::kFocus));
  if (dots == dots_) return;
  dots_ = dots;
  RunInBackground(
      this, [dots] { return PanoramaImage::Draw(SceneCamera::kFocus * dots); },
      [this, dots](const QImage& picture) {
        if (dots != dots_) return;  // the window has been resized again
        picture_ = picture;
        isNew_ = true;
        update();
        emit drawn();
      });
}

QSGNode* Panorama::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
  auto* node = static_cast<HallNode*>(old);
  if (!node) {
    node = new HallNode(window());
    isNew_ = !picture_.isNull();
  }
  if (std::exchange(isNew_, false)) node->SetPicture(picture_, window());

  const double radian = picture_.isNull() ? SceneCamera::kFocus * dots_ : picture_.width() / M_PI;
  const double dots = radian / SceneCamera::kFocus;
  QMatrix4x4 toDots;
  toDots.scale(float(1 / dots));
  node->setMatrix(toDots);

  const QRect seen(0, 0, qCeil(width() * dots), qCeil(height() * dots));
  const int horizon = qRound(middle_.y() * dots - qDegreesToRadians(pitch_) * radian);
  if (picture_.isNull()) {
    node->roof->setRect(QRect(0, 0, seen.width(), horizon) & seen);
    node->floor->setRect(QRect(0, horizon, seen.width(), seen.height()) & seen);
    return node;
  }
  const int top = horizon - qRound(qDegreesToRadians(PanoramaImage::kAbove) * radian);
  const int end = top + picture_.height(), half = picture_.width();
  node->roof->setRect(QRect(0, 0, seen.width(), top) & seen);
  node->floor->setRect(QRect(0, end, seen.width(), seen.height()) & seen);
  // The picture covers 180 degrees, so it is drawn twice, side by side. Its center is straight ahead at a
  // heading of 0 and of 180 degrees.
  const int ahead = qRound(middle_.x() * dots - qDegreesToRadians(std::fmod(heading_, 180)) * radian);
  int left = (ahead - half / 2) % half;
  if (left > 0) left -= half;
  for (QSGImageNode* side : node->halves) {
    const QRect shown = QRect(left, top, half, picture_.height()) & seen;
    side->setRect(shown);
    side->setSourceRect(shown.translated(-left, -top));
    left += half;
  }
  return node;
}
