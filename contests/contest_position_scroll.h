#pragma once
#include "engine/scroll_view.h"
#include "engine/tween.h"
#include "shell/ui/wheel_turn.h"

class ContestPositionCell;
class LineUp;

// The places of a team in a ring on the floor. A finger, the wheel or a tap turns it; the one in front is
// being filled.
class ContestPositionScroll : public ScrollView {
  Q_OBJECT
  QML_ELEMENT

 public:
  explicit ContestPositionScroll(QQuickItem* parent = nullptr);
  void SetData(const LineUp* lineUp);

  int Selected() const { return selected_; }  // in front, or nearest to it
  ContestPositionCell* At(int place) const { return places_[place]; }
  void MoveTo(int place);  // the shorter way

 signals:
  void restedOn(int place);  // at the end of each movement
  void tapped(int place);    // the one in front, at rest

 protected:
  void wheelEvent(QWheelEvent* event) override;

 private:
  double Position() const;  // how far it is turned, in places, from the first one
  void Settle();
  void Glide(int position, double seconds);
  void Arrange();

  std::vector<ContestPositionCell*> places_;
  int selected_ = 0;
  double heading_ = 0;
  Tween glide_;
  WheelTurn wheel_;
};
