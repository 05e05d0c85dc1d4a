#pragma once
#include <QQuickPaintedItem>

// Base class of items that are painted with QPainter. Matches the texture to the screen's resolution, and
// repaints whenever a property changes.
class Drawing : public QQuickPaintedItem {
  Q_OBJECT
 public:
  explicit Drawing(QQuickItem* parent = nullptr);

 signals:
  void changed();

 protected:
  void itemChange(ItemChange change, const ItemChangeData& data) override;
  void geometryChange(const QRectF& now, const QRectF& before) override;
  QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData* data) override;
  // Texture pixels per screen pixel. Less than 1 is enough for blurry shapes.
  double sharpness = 1;

 private:
  void UpdateTextureSize();
  bool needsRepaint_ = false;  // a repaint was skipped because the item was hidden
};
