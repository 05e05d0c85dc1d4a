#pragma once
#include "shell/ui/drawing.h"

// Drawings for the prize wheel. The background and the wheel have two color schemes: neon for the regular
// wheel, and gold for VIPs.

// The background: the rim of the wheel, beams of light, and the crowd.
class WheelBackground : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isVIP MEMBER isVIP NOTIFY changed)
  Q_PROPERTY(QPointF hub MEMBER hub NOTIFY changed)
  Q_PROPERTY(double rim MEMBER rim NOTIFY changed)  // radius of the rim
 public:
  explicit WheelBackground(QQuickItem* parent = nullptr) : Drawing(parent) { setOpaquePainting(true); }
  void paint(QPainter* painter) override;

 private:
  bool isVIP = false;
  QPointF hub;
  double rim = 0;
};

// The wheel's eight segments, with pins between them.
class WheelFace : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isVIP MEMBER isVIP NOTIFY changed)
  Q_PROPERTY(int specials MEMBER specials NOTIFY changed)  // bit mask of the segments to highlight
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  bool isVIP = false;
  int specials = 0;
};

// Darkens the screen as the wheel slows down, except for a spotlight on the segment under the pointer.
class WheelShade : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QPointF light MEMBER light NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  QPointF light;
};

// The pointer at the top of the wheel. It pivots around a point half its width below its top edge.
class WheelPointer : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;
};
