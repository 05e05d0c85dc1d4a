#pragma once
#include "minigames/basket_parts.h"

// The hall in which balls are thrown: full stands, floodlights, and a floor that runs towards the basket. All
// that never moves is this one drawing.
class Court : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double unit MEMBER unit_ NOTIFY changed)       // of the field, in units of the canvas
  Q_PROPERTY(QPointF middle MEMBER middle_ NOTIFY changed)  // of the field, in this item
  Q_PROPERTY(double rail MEMBER rail_ NOTIFY changed)       // from which the basket hangs
 public:
  explicit Court(QQuickItem* parent = nullptr) : Drawing(parent) {
    setOpaquePainting(true);
    setSmooth(false);
  }
  void paint(QPainter* painter) override;

 private:
  void DrawStands(QPainter& painter) const;
  void DrawFloor(QPainter& painter) const;
  void DrawLamps(QPainter& painter) const;

  double unit_ = 262, rail_ = 540;
  QPointF middle_;
  double edge_ = 0, part_ = 1;  // where the floor begins; of the size for which this was drawn
};

// A row of those who stand up and raise their arms.
class Fans : public FieldPart {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int row MEMBER row_ NOTIFY changed)
 public:
  using FieldPart::FieldPart;
  void paint(QPainter* painter) override;

 private:
  int row_ = 0;
};
