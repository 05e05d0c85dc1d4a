#pragma once
#include "engine/scroll_view.h"
#include "engine/tween.h"
#include "shell/ui/wheel_stepper.h"

class ContestPositionCell;
class LineUp;

// A circular carousel on the court, with the nine positions of a team. The user rotates it by dragging,
// scrolling or tapping a position, and adds cards to the frontmost position.
class ContestPositionScroll : public ScrollView {
  Q_OBJECT
  QML_ELEMENT

 public:
  explicit ContestPositionScroll(QQuickItem* parent = nullptr);
  void SetData(const LineUp* lineUp);

  int Selected() const { return selected_; }  // index of the position at the front of the carousel
  ContestPositionCell* At(int place) const { return cells_[place]; }
  void MoveTo(int place);  // rotates the carousel to this position, in the shorter direction

 signals:
  void stoppedAt(int place);  // emitted when the carousel stops; `place` is the frontmost position
  void tapped(int place);     // emitted when the user taps the frontmost position

 protected:
  void wheelEvent(QWheelEvent* event) override;

 private:
  // rotation of the carousel, in positions: 0 if the first position is in front, 1 for the second, and so on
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
