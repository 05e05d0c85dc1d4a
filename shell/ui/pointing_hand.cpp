#include "shell/ui/pointing_hand.h"

#include "engine/scroll_view.h"

void PointingHand::PointAt(QQuickItem* control, const QString& hint) {
  control_ = control;
  hint_ = hint;
  Frames::Stop(following_);
  following_ = Frames::EveryFrame(this, [this](double seconds) { Follow(seconds); });
  Follow(0);
  SetActive(true);
  emit pointed();
}

void PointingHand::Hide() {
  Frames::Stop(following_);
  SetActive(false);
}

void PointingHand::Follow(double seconds) {
  if (!control_) return Hide();
  BringIntoView(seconds);
  const QRectF target = mapRectFromItem(control_, control_->boundingRect());
  if (target == target_) return;
  target_ = target;
  emit moved();
}

void PointingHand::BringIntoView(double seconds) {
  constexpr double kMargin = 60;
  for (QQuickItem* place = control_->parentItem(); place; place = place->parentItem()) {
    auto* list = qobject_cast<ScrollView*>(place);
    if (!list || !list->isVertical || list->IsDragged() || list->IsMoving()) continue;
    const QRectF at = list->mapRectFromItem(control_, control_->boundingRect());
    double way = qMax(0.0, at.bottom() + kMargin - list->height());
    if (at.top() - way < kMargin) way = at.top() - kMargin;
    const double wanted = qBound(0.0, list->Offset().y() + way, list->MaxOffset().y());
    const double left = wanted - list->Offset().y();
    if (left != 0)
      list->SetOffset({list->Offset().x(), qAbs(left) < 1 ? wanted : wanted - left * exp(-8 * seconds)});
  }
}
