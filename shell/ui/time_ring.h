#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// A countdown ring that empties while it turns from green to red.
class TimeRing : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double rest READ Rest WRITE SetRest NOTIFY changed)  // remaining time, 0 to 1
  Q_PROPERTY(QColor tone READ Tone NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

  double Rest() const { return rest_; }
  void SetRest(double rest);
  QColor Tone() const;

 private:
  double rest_ = 1;
};
