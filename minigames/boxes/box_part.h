#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// A piece of a box, as it is seen from a little above. Its front is as wide as the box but for the lid's
// edges, and so is the opening behind it.
class BoxPart : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(BoxPart::Part part MEMBER part_ NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
 public:
  enum Part { Front, Opening, Top, Rim, Underside };
  Q_ENUM(Part)
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  Part part_ = Front;
  QColor color_ = "#6a3fd0";
};
