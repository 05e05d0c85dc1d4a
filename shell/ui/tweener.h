#pragma once
#include "shell/ui/easing_control.h"

// A tween that is gone once it has played.
class Tweener : public EasingControl {
 public:
  inline static double DefaultDuration = 1;
  inline static QEasingCurve DefaultEquation = QEasingCurve::InOutQuad;

  // Moves an item within its parent, from where it stands. What is set in the same frame (its duration, say)
  // holds for the whole way.
  static Tweener* MoveTo(QQuickItem* item, QPointF position);

 protected:
  using EasingControl::EasingControl;
  void OnComplete() override;
};
