#pragma once
#include <QQuickPaintedItem>

// An item that code draws: sharp in every window, and drawn anew when one of its own values changes.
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
  // Soft shapes need fewer dots than the window has.
  double sharpness = 1;

 private:
  void Fit();
  bool isOverdue_ = false;  // to be drawn once it is seen
};
