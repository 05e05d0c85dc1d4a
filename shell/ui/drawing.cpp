#include "shell/ui/drawing.h"

#include <QQuickWindow>

#include "engine/stage.h"

Drawing::Drawing(QQuickItem* parent) : QQuickPaintedItem(parent) {
  setAntialiasing(true);
  connect(this, &Drawing::changed, this, [this] { update(); });
}

void Drawing::itemChange(ItemChange change, const ItemChangeData& data) {
  QQuickPaintedItem::itemChange(change, data);
  if (change == ItemVisibleHasChanged && data.boolValue && needsRepaint_) update();
  if (change != ItemSceneChange || !data.window) return;
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &Drawing::UpdateTextureSize,
          Qt::UniqueConnection);
  UpdateTextureSize();
}

void Drawing::geometryChange(const QRectF& now, const QRectF& before) {
  QQuickPaintedItem::geometryChange(now, before);
  if (now.size() != before.size()) UpdateTextureSize();
}

// Unlike QQuickPaintedItem, postpones repainting while the item is hidden.
QSGNode* Drawing::updatePaintNode(QSGNode* old, UpdatePaintNodeData* data) {
  needsRepaint_ = !isVisible();
  return needsRepaint_ ? old : QQuickPaintedItem::updatePaintNode(old, data);
}

void Drawing::UpdateTextureSize() {
  if (!window() || width() <= 0 || height() <= 0) return;
  setTextureSize((size() * Stage::Get()->PixelsPerUnit() * sharpness).toSize().expandedTo({1, 1}));
}
