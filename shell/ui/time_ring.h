#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// A countdown ring that empties while it turns from green to red.
class TimeRing : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  // fraction of the time remaining, 0 to 1
  Q_PROPERTY(double remaining READ Remaining WRITE SetRemaining NOTIFY changed)
  Q_PROPERTY(QColor tone READ Tone NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

  double Remaining() const { return remaining_; }
  void SetRemaining(double remaining);
  QColor Tone() const;

 private:
  double remaining_ = 1;
};
