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

// One unit in this node is one pixel of the picture, so that the picture can be drawn without scaling.
struct PanoramaNode : QSGTransformNode {
  PanoramaNode(QQuickWindow* window) {
    for (QSGRectangleNode** node : {&roof, &floor}) appendChildNode(*node = window->createRectangleNode());
    roof->setColor(PanoramaImage::roof);
    floor->setColor(PanoramaImage::floor);
  }
  void SetPicture(const QImage& image, QQuickWindow* window) {
    // Deletes the old texture only after both image nodes use the new one. When one node changes, the
    // renderer compares its texture with the other node's, which must still exist.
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
  connect(this, &Panorama::zoomed, this, &Panorama::Draw);
}

double Panorama::FocalLength() const { return SceneCamera::kFocalLength * zoom_; }

void Panorama::itemChange(ItemChange change, const ItemChangeData& data) {
  Node::itemChange(change, data);
  if (change != ItemSceneChange || !data.window) return;
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &Panorama::Draw, Qt::UniqueConnection);
  Draw();
}

void Panorama::Draw() {
  constexpr double kMaxWidth = 4096;  // a texture width that every GPU supports
  const double radian = std::min(FocalLength() * Stage::Get()->PixelsPerUnit(), kMaxWidth / M_PI);
  if (radian == radian_) return;
  radian_ = radian;
  RunInBackground(
      this, [radian] { return PanoramaImage::Draw(radian); },
      [this, radian](const QImage& picture) {
        if (radian != radian_) return;  // the window has been resized again
        picture_ = picture;
        isPictureNew_ = true;
        update();
        emit drawn();
      });
}

QSGNode* Panorama::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
  auto* node = static_cast<PanoramaNode*>(old);
  if (!node) {
    node = new PanoramaNode(window());
    isPictureNew_ = !picture_.isNull();
  }
  if (std::exchange(isPictureNew_, false)) node->SetPicture(picture_, window());

  const double radian = picture_.isNull() ? radian_ : picture_.width() / M_PI;
  const double pixelsPerUnit = radian / FocalLength();
  QMatrix4x4 toPixels;
  toPixels.scale(float(1 / pixelsPerUnit));
  node->setMatrix(toPixels);

  const QRect screen(0, 0, qCeil(width() * pixelsPerUnit), qCeil(height() * pixelsPerUnit));
  const int horizon = qRound(middle_.y() * pixelsPerUnit - qDegreesToRadians(pitch_) * radian);
  if (picture_.isNull()) {
    node->roof->setRect(QRect(0, 0, screen.width(), horizon) & screen);
    node->floor->setRect(QRect(0, horizon, screen.width(), screen.height()) & screen);
    return node;
  }
  const int top = horizon - qRound(qDegreesToRadians(PanoramaImage::kAbove) * radian);
  const int bottom = top + picture_.height(), half = picture_.width();
  node->roof->setRect(QRect(0, 0, screen.width(), top) & screen);
  node->floor->setRect(QRect(0, bottom, screen.width(), screen.height()) & screen);
  // The picture covers 180 degrees, so it is drawn twice, side by side. Its center is straight ahead at
  // headings of 0 and 180 degrees.
  const int ahead =
      qRound(middle_.x() * pixelsPerUnit - qDegreesToRadians(std::fmod(heading_, 180)) * radian);
  int left = (ahead - half / 2) % half;
  if (left > 0) left -= half;
  for (QSGImageNode* side : node->halves) {
    const QRect shown = QRect(left, top, half, picture_.height()) & screen;
    side->setRect(shown);
    side->setSourceRect(shown.translated(-left, -top));
    left += half;
  }
  return node;
}
