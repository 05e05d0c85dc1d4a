#pragma once
#include "shell/ui/drawing.h"

// A generic box that is shown until the picture of the actual box has loaded.
class Carton : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;
};
