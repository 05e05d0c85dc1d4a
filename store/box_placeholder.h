#pragma once
#include "shell/ui/drawing.h"

// A generic box, shown until the actual box's picture has loaded.
class BoxPlaceholder : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;
};
