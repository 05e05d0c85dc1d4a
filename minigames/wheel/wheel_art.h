#pragma once
#include "shell/ui/drawing.h"

// The drawings for the prize wheel. Each has two color schemes: neon for the regular wheel, and gold for
// VIPs.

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

// The eight segments of the wheel, with a pin between each two.
class WheelFace : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isVIP MEMBER isVIP NOTIFY changed)
  Q_PROPERTY(int specials MEMBER specials NOTIFY changed)  // bit mask of the special segments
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

// The pointer at the top of the wheel. It turns around a point that is half its width below its upper edge.
class WheelPointer : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;
};
