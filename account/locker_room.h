#pragma once
#include "shell/ui/drawing.h"

// The background of the sign-up form: a locker room with a lit locker in the middle, darker ones on both
// sides, and a bench in front.
class LockerRoom : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double bench MEMBER bench_ NOTIFY changed)  // y of the bench's upper edge
  // scale factor; at 1, a locker is 676 pixels wide and 1004 pixels high
  Q_PROPERTY(double unit MEMBER unit_ NOTIFY changed)
 public:
  explicit LockerRoom(QQuickItem* parent = nullptr) : Drawing(parent) { setOpaquePainting(true); }
  void paint(QPainter* painter) override;

 private:
  double bench_ = 1240, unit_ = 1;
};

// A light bulb and its glow.
class Lamp : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double light MEMBER light_ NOTIFY changed)  // brightness, from 0 to 1
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  double light_ = 0;
};

// A jersey on a hanger, in the team's color.
class Shirt : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int team MEMBER team_ NOTIFY changed)
  Q_PROPERTY(QString name MEMBER name_ NOTIFY changed)
  Q_PROPERTY(QString number MEMBER number_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  int team_ = 1;
  QString name_, number_;
};
