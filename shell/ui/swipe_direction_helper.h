#pragma once
#include "engine/node.h"

// An invisible item in front of a large card. Distinguishes swipes, which dismiss the card, from taps, which
// flip it. Swipes are ignored unless allowSwiping is set.
class SwipeDirectionHelper : public Node {
  Q_OBJECT
  QML_ELEMENT
  // Distance dragged so far, in canvas units.
  Q_PROPERTY(QPointF dragOffset MEMBER dragOffset NOTIFY dragOffsetChanged)
 public:
  explicit SwipeDirectionHelper(QQuickItem* parent = nullptr) : Node(parent) {
    setAcceptedMouseButtons(Qt::LeftButton);
  }

  bool allowSwiping = false;
  QPointF dragOffset;

 signals:
  void swiped();
  void dragOffsetChanged();
  void tapped();

 protected:
  void OnActivated() override { allowSwiping = false; }
  void mousePressEvent(QMouseEvent* event) override;
  void mouseMoveEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void mouseUngrabEvent() override { SetDragOffset({}); }

 private:
  void SetDragOffset(QPointF offset);
  QPointF pressedAt_;
  bool isDragging_ = false;
};
