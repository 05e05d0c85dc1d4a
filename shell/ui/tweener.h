#pragma once
#include "shell/ui/easing_control.h"

// An EasingControl that destroys itself when it's done.
class Tweener : public EasingControl {
 public:
  inline static double DefaultDuration = 1;
  inline static QEasingCurve DefaultEquation = QEasingCurve::InOutQuad;

  // Moves an item from its current position to another one in the same parent. The animation starts in the
  // next frame; until then, its duration and easing curve can still be changed.
  static Tweener* MoveTo(QQuickItem* item, QPointF position);

 protected:
  using EasingControl::EasingControl;
  void OnComplete() override;
};
