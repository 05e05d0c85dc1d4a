#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// A part of a mystery box, seen from slightly above. The front and the opening are narrower than the lid,
// which overhangs on both sides.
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
