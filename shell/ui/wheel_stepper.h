#pragma once
#include <QWheelEvent>

// Converts mouse wheel events into steps of one entry per notch. Small deltas from touchpads are added up.
class WheelStepper {
 public:
  // Returns how many entries to move: -1, 0 or 1. At either end of the list, ignores the event, so that the
  // surrounding view scrolls instead.
  int StepsFrom(QWheelEvent* event, int current, int count) {
    constexpr int kNotch = 120;
    const QPoint angle = event->angleDelta();
    const int delta = qAbs(angle.x()) > qAbs(angle.y()) ? angle.x() : angle.y();
    if (delta > 0 ? current <= 0 : current >= count - 1) {
      event->ignore();
      return 0;
    }
    sum_ += delta;
    if (qAbs(sum_) < kNotch) return 0;
    return std::exchange(sum_, 0) > 0 ? -1 : 1;
  }

 private:
  int sum_ = 0;
};
