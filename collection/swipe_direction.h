#pragma once
#include <QPointF>
#include <cmath>

// Each diagonal combines the bits of two directions, for example UpLeft = Up | Left.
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

// Returns the direction of a swipe, rounded to the nearest of the eight directions. `start` and `end` are in
// screen coordinates, where y increases downward.
inline SwipeDirection GetSwipeDirection(QPointF start, QPointF end) {
  using enum SwipeDirection;
  constexpr SwipeDirection kAround[] = {Right, UpRight, Up, UpLeft, Left, DownLeft, Down, DownRight};
  const double angle = std::atan2(start.y() - end.y(), end.x() - start.x()) / M_PI_4;
  return kAround[(int(std::floor(angle + 0.5)) + 8) % 8];
}
