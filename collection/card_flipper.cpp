#include "collection/card_flipper.h"

#include "collection/small_card_cell.h"
#include "shell/play_sound_manager.h"
#include "shell/swipe_direction.h"

constexpr double kShortestSwipe = 100;

CardFlipper::CardFlipper(QQuickItem* parent) : Node(parent) { setFiltersChildMouseEvents(true); }

bool CardFlipper::IsFrontAt(const QQuickItem* place) {
  for (; place; place = place->parentItem())
    if (const auto* turner = qobject_cast<const CardFlipper*>(place)) return turner->isFront;
  return true;
}

bool CardFlipper::childMouseEventFilter(QQuickItem*, QEvent* event) {
  if (event->type() != QEvent::MouseButtonPress && event->type() != QEvent::MouseButtonRelease) return false;
  const QPointF point = mapFromScene(static_cast<QMouseEvent*>(event)->scenePosition());
  if (event->type() == QEvent::MouseButtonPress) {
    startPoint = point;
  } else {
    const SwipeDirection way = GetSwipeDirection(startPoint, point);
    const bool isSideways = way == SwipeDirection::Left || way == SwipeDirection::Right;
    const bool isSwipe = isSideways && std::abs(point.x() - startPoint.x()) > kShortestSwipe;
    if (isSwipe) TurnAll();
    startPoint = point;  // several items can report the same release
    return isSwipe;      // keeps the card below the finger from being tapped
  }
  return false;
}

void CardFlipper::TurnAll() {
  PlaySoundManager::PlaySound(ESoundEffect::swipe_cards_album);
  isFront = !isFront;
  const auto turn = [](auto& self, QQuickItem* branch) -> void {
    if (!branch->isVisible()) return;
    if (auto* cell = qobject_cast<SmallCardCell*>(branch)) return cell->ShowFlipAnimation();
    for (QQuickItem* child : branch->childItems()) self(self, child);
  };
  turn(turn, this);
}
