#pragma once
#include <QPointF>
#include <vector>

// The basket of the ball game: where its rim hangs, and how it moves. 5.6 units fit across the field, whose
// middle is the origin; y points up.
class MiniGameBasketController {
 public:
  enum class Motion { None, Movement, Triangle, Square };
  static constexpr double kRim = 0.94, kNet = 0.95;  // half the rim's width; how deep the net hangs

  void PutAt(QPointF place) { place_ = startPoint = place, motion_ = Motion::None; }
  void UpdateAnimationData(Motion motion);  // from where it hangs
  // `time` runs on from game to game, so that a swing begins anywhere.
  void Step(double seconds, double time);

  QPointF Place() const { return place_; }
  QPointF Speed() const { return speed_; }
  // Its net lags behind, and swings on: where the hem is, from where it would hang at rest.
  QPointF Hem() const { return hem_; }
  void PushNet(QPointF speed) { hemSpeed_ += speed; }
  bool isRed = false;  // a goal counts as a miss

 private:
  const std::vector<QPointF>& Corners() const;

  QPointF place_, speed_, startPoint, hem_, hemSpeed_;
  Motion motion_ = Motion::None;
  int current_ = 0;  // the corner that it heads for
};
