#include "shell/ui/swipe_direction_helper.h"

#include "engine/scroll_view.h"
#include "engine/stage.h"

void SwipeDirectionHelper::SetDragOffset(QPointF offset) {
  dragOffset = offset;
  emit dragOffsetChanged();
}

void SwipeDirectionHelper::mousePressEvent(QMouseEvent* event) {
  pressedAt_ = event->scenePosition();
  isDragging_ = false;
}

void SwipeDirectionHelper::mouseMoveEvent(QMouseEvent* event) {
  const QPointF dragged = event->scenePosition() - pressedAt_;
  isDragging_ = isDragging_ || dragged.manhattanLength() > ScrollView::dragThreshold;
  if (isDragging_) SetDragOffset(dragged / Stage::Get()->Canvas()->scale());
}

void SwipeDirectionHelper::mouseReleaseEvent(QMouseEvent*) {
  if (!isDragging_)
    emit tapped();
  else if (allowSwiping)
    emit swiped();
  SetDragOffset({});
}
