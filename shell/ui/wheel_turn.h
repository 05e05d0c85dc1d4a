#pragma once
#include <QWheelEvent>

// Moves a strip by one entry for each notch of a wheel; the many small steps of a touchpad add up to one.
class WheelTurn {
 public:
  // By how many entries. At its ends the strip leaves the wheel to the view around it.
  int Take(QWheelEvent* event, int current, int count) {
    constexpr int kNotch = 120;
    const QPoint turned = event->angleDelta();
    const int way = qAbs(turned.x()) > qAbs(turned.y()) ? turned.x() : turned.y();
    if (way > 0 ? current <= 0 : current >= count - 1) {
      event->ignore();
      return 0;
    }
    sum_ += way;
    if (qAbs(sum_) < kNotch) return 0;
    return std::exchange(sum_, 0) > 0 ? -1 : 1;
  }

 private:
  int sum_ = 0;
};
