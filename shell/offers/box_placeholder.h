#pragma once
#include "shell/ui/drawing.h"

// A generic box that is shown until the picture of the actual box has loaded.
class BoxPlaceholder : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;
};
