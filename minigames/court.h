#pragma once
#include "minigames/basket_parts.h"

// The static background of the basketball mini-game: packed stands, floodlights and the court.
class Court : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double unit MEMBER unit_ NOTIFY changed)       // the court is 5.6 * `unit` wide
  Q_PROPERTY(QPointF middle MEMBER middle_ NOTIFY changed)  // center of the court, in this item's coordinates
  Q_PROPERTY(double rail MEMBER rail_ NOTIFY changed)  // y coordinate of the rail that the basket hangs from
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
  double floorTop_ = 0, scale_ = 1;  // y coordinate of the floor's far edge; scale factor of the drawing
};

// A row of fans standing with their arms raised.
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
