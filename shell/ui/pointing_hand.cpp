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
  for (QQuickItem* ancestor = control_->parentItem(); ancestor; ancestor = ancestor->parentItem()) {
    auto* list = qobject_cast<ScrollView*>(ancestor);
    if (!list || !list->isVertical || list->IsDragged() || list->IsMoving()) continue;
    const QRectF rect = list->mapRectFromItem(control_, control_->boundingRect());
    double distance = qMax(0.0, rect.bottom() + kMargin - list->height());
    if (rect.top() - distance < kMargin) distance = rect.top() - kMargin;
    const double targetOffset = qBound(0.0, list->Offset().y() + distance, list->MaxOffset().y());
    const double remaining = targetOffset - list->Offset().y();
    if (remaining != 0)
      list->SetOffset({list->Offset().x(),
                       qAbs(remaining) < 1 ? targetOffset : targetOffset - remaining * exp(-8 * seconds)});
  }
}
