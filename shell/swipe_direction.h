#pragma once
#include <QPointF>
#include <cmath>

// The value's bits: left, right, up, down.
enum class SwipeDirection {
  Left = 1,
  Right = 2,
  Up = 4,
  UpLeft = 5,
  UpRight = 6,
  Down = 8,
  DownLeft = 9,
  DownRight = 10
};

// Which of the eight ways a finger went, on the screen, where y grows downwards.
inline SwipeDirection GetSwipeDirection(QPointF start, QPointF end) {
  using enum SwipeDirection;
  constexpr SwipeDirection kAround[] = {Right, UpRight, Up, UpLeft, Left, DownLeft, Down, DownRight};
  const double angle = std::atan2(start.y() - end.y(), end.x() - start.x()) / M_PI_4;
  return kAround[(int(std::floor(angle + 0.5)) + 8) % 8];
}
