#pragma once
#include "shell/ui/drawing.h"

// What boxes come in, for as long as their own picture hasn't come.
class Carton : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;
};
