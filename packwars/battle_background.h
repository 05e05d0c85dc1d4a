#pragma once
#include "shell/ui/drawing.h"

// The background for battles. A slanted line divides it into the opponent's red half at the top and the
// user's blue half at the bottom. Each half has its own brightness.
class BattleBackground : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  // y coordinate of the dividing line at the horizontal center
  Q_PROPERTY(double line MEMBER line_ NOTIFY changed)
  Q_PROPERTY(double tilt MEMBER tilt_ NOTIFY changed)  // in degrees
  Q_PROPERTY(double myLight MEMBER myLight_ NOTIFY changed)
  Q_PROPERTY(double opponentLight MEMBER opponentLight_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  double line_ = 0, tilt_ = 0, myLight_ = 1, opponentLight_ = 1;
};
