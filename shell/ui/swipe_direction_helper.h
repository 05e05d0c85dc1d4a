#pragma once
#include "engine/node.h"

// Lies over the card that is being revealed and tells swipes, which dismiss the card, from taps, which flip
// it. Swipes are ignored unless allowSwiping is set.
class SwipeDirectionHelper : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QPointF dragOffset MEMBER dragOffset NOTIFY
                 dragOffsetChanged)  // distance dragged so far, in canvas units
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
  void mouseUngrabEvent() override { SetWay({}); }

 private:
  void SetWay(QPointF to);
  QPointF pressedAt_;
  bool isDragging_ = false;
};
