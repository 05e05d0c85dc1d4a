#include "collection/card_flipper.h"

#include "collection/small_card_cell.h"
#include "collection/swipe_direction.h"
#include "shell/play_sound_manager.h"

constexpr double kShortestSwipe = 100;

CardFlipper::CardFlipper(QQuickItem* parent) : Node(parent) { setFiltersChildMouseEvents(true); }

bool CardFlipper::IsFrontAt(const QQuickItem* item) {
  for (; item; item = item->parentItem())
    if (const auto* flipper = qobject_cast<const CardFlipper*>(item)) return flipper->isFront;
  return true;
}

bool CardFlipper::childMouseEventFilter(QQuickItem*, QEvent* event) {
  if (event->type() != QEvent::MouseButtonPress && event->type() != QEvent::MouseButtonRelease) return false;
  const QPointF point = mapFromScene(static_cast<QMouseEvent*>(event)->scenePosition());
  if (event->type() == QEvent::MouseButtonPress) {
    startPoint = point;
  } else {
    const SwipeDirection direction = GetSwipeDirection(startPoint, point);
    const bool isSideways = direction == SwipeDirection::Left || direction == SwipeDirection::Right;
    const bool isSwipe = isSideways && std::abs(point.x() - startPoint.x()) > kShortestSwipe;
    if (isSwipe) FlipAll();
    // prevents a second flip if Qt reports the end of the same swipe again for another item
    startPoint = point;
    return isSwipe;  // prevents a swipe from also tapping the card under the finger
  }
  return false;
}

void CardFlipper::FlipAll() {
  PlaySoundManager::PlaySound(ESoundEffect::swipe_cards_album);
  isFront = !isFront;
  const auto flip = [](auto& self, QQuickItem* parent) -> void {
    if (!parent->isVisible()) return;
    if (auto* cell = qobject_cast<SmallCardCell*>(parent)) return cell->ShowFlipAnimation();
    for (QQuickItem* child : parent->childItems()) self(self, child);
  };
  flip(flip, this);
}
