#include "shell/ui/swipe_direction_helper.h"

#include "engine/scroll_view.h"

void SwipeDirectionHelper::mousePressEvent(QMouseEvent* event) {
  pressedAt_ = event->scenePosition();
  isDragging_ = false;
}

void SwipeDirectionHelper::mouseMoveEvent(QMouseEvent* event) {
  const QPointF way = event->scenePosition() - pressedAt_;
  isDragging_ = isDragging_ || way.manhattanLength() > ScrollView::dragThreshold;
}

void SwipeDirectionHelper::mouseReleaseEvent(QMouseEvent*) {
  if (!isDragging_)
    emit tapped();
  else if (allowSwiping)
    emit swiped();
}
