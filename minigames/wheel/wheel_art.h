#pragma once
#include "shell/ui/drawing.h"

// What the spin wheel is made of, in two looks: a neon night, and gold for VIPs.

// Where it hangs: its rim, lights around it, and those who watch.
class WheelHall : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isVIP MEMBER isVIP NOTIFY changed)
  Q_PROPERTY(QPointF hub MEMBER hub NOTIFY changed)
  Q_PROPERTY(double rim MEMBER rim NOTIFY changed)  // how far it is from the hub
 public:
  explicit WheelHall(QQuickItem* parent = nullptr) : Drawing(parent) { setOpaquePainting(true); }
  void paint(QPainter* painter) override;

 private:
  bool isVIP = false;
  QPointF hub;
  double rim = 0;
};

// Its eight segments, with a pin between any two.
class WheelFace : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isVIP MEMBER isVIP NOTIFY changed)
  Q_PROPERTY(int specials MEMBER specials NOTIFY changed)  // one bit for each
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  bool isVIP = false;
  int specials = 0;
};

// The dark that comes as it slows down. One light is left, on the place where it is decided.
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

// Hangs by the middle of its upper end, as far from it as it is wide.
class WheelPointer : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;
};
