#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// The background of a contest: an arena under two floodlights, with the court on the right. Painted as a
// single image, so that lists scroll smoothly.
class ContestRowBackground : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor light MEMBER light_ NOTIFY changed)  // color at the right edge
  Q_PROPERTY(QColor shade MEMBER shade_ NOTIFY changed)  // color at the left edge
 public:
  explicit ContestRowBackground(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.7; }
  void paint(QPainter* painter) override;

 private:
  QColor light_{"#2f55c8"}, shade_{"#101d4a"};
};
