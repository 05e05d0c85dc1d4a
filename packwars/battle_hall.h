#pragma once
#include "shell/ui/drawing.h"

// Where a battle takes place: the user's side lies blue below, the other one's red above, and a line parts
// them. Each side is as bright as it matters.
class BattleHall : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double line MEMBER line_ NOTIFY changed)  // where it crosses the middle, from above
  Q_PROPERTY(double tilt MEMBER tilt_ NOTIFY changed)  // degrees
  Q_PROPERTY(double myLight MEMBER myLight_ NOTIFY changed)
  Q_PROPERTY(double hisLight MEMBER hisLight_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  double line_ = 0, tilt_ = 0, myLight_ = 1, hisLight_ = 1;
};
