#pragma once
#include "engine/scroll_view.h"
#include "engine/tween.h"
#include "shell/ui/wheel_stepper.h"

class ContestPositionCell;
class LineUp;

// The nine positions of a team, arranged in a ring on the court. The user turns the ring by dragging,
// scrolling or tapping. The position in front is the one to fill.
class ContestPositionScroll : public ScrollView {
  Q_OBJECT
  QML_ELEMENT

 public:
  explicit ContestPositionScroll(QQuickItem* parent = nullptr);
  void SetData(const LineUp* lineUp);

  int Selected() const { return selected_; }  // the position closest to the front
  ContestPositionCell* At(int place) const { return cells_[place]; }
  void MoveTo(int place);  // turns the ring to this position, the short way around

 signals:
  void stoppedAt(int place);  // emitted when the ring stops; `place` is the position in front
  void tapped(int place);     // the user has tapped the position in front

 protected:
  void wheelEvent(QWheelEvent* event) override;

 private:
  // rotation of the ring; 0 if the first position is in front, 1 for the second, and so on
  double Position() const;
  void SnapToPosition();
  void AnimateTo(int position, double seconds);
  void Arrange();

  std::vector<ContestPositionCell*> cells_;
  int selected_ = 0;
  double targetPosition_ = 0;
  Tween animation_;
  WheelStepper wheel_;
};
