/*
 * Places an item by lining up a point on it with a point on its parent, either at once or through
 * a tween. Panel keeps the running tween, so a new move can stop it first.
 */
#include "shell/ui/panel.h"

#include <cmath>

#include "engine/node.h"

QPointF LayoutAnchor::GetPosition(const QQuickItem* rectangle, Anchor anchor) {
  // The enum order encodes a 3 × 3 grid: MiddleRight is 5, so column 2 and row 1 give the full
  // width and half the height.
  return {rectangle->width() * (int(anchor) % 3) / 2, rectangle->height() * (int(anchor) / 3) / 2};
}

QPointF LayoutAnchor::AnchorPosition(Anchor myAnchor, Anchor parentAnchor, QPointF offset) const {
  const QPointF place = GetPosition(item_->parentItem(), parentAnchor) - GetPosition(item_, myAnchor);
  return {std::nearbyint(place.x() + offset.x()), std::nearbyint(place.y() - offset.y())};
}

void LayoutAnchor::SnapToAnchorPosition(Anchor myAnchor, Anchor parentAnchor, QPointF offset) {
  item_->setPosition(AnchorPosition(myAnchor, parentAnchor, offset));
}

Tweener* LayoutAnchor::MoveToAnchorPosition(Anchor myAnchor, Anchor parentAnchor, QPointF offset) {
  return Tweener::MoveTo(item_, AnchorPosition(myAnchor, parentAnchor, offset));
}

Tweener* Panel::SetPosition(const Position& position, bool animated) {
  // Only the address is kept, so `position` must outlive its use through CurrentPosition.
  current_ = &position;
  if (transition_) {
    transition_->Stop();
    Destroy(transition_);
    transition_ = nullptr;
  }
  const auto& [mine, parent, offset] = position;
  if (animated)
    transition_ = anchor_.MoveToAnchorPosition(mine, parent, offset);
  else
    anchor_.SnapToAnchorPosition(mine, parent, offset);
  return transition_;
}
