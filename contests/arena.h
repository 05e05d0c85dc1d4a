#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// A hall under two lamps, its floor to the right: what a contest's row stands on. One drawing, for it scrolls
// by.
class Arena : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor light MEMBER light_ NOTIFY changed)  // on the floor
  Q_PROPERTY(QColor shade MEMBER shade_ NOTIFY changed)  // in the stands
 public:
  explicit Arena(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.7; }
  void paint(QPainter* painter) override;

 private:
  QColor light_{"#2f55c8"}, shade_{"#101d4a"};
};
