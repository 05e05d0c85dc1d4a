#pragma once
#include "shell/ui/drawing.h"

// The players' room: a place in the middle with the light on, others beside it, and the bench in front of
// them. All measures grow out of the bench's upper edge and the room's size.
class LockerRoom : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double bench MEMBER bench_ NOTIFY changed)  // from above
  Q_PROPERTY(double unit MEMBER unit_ NOTIFY changed)    // 1: a place is 676 wide and 1004 high
 public:
  explicit LockerRoom(QQuickItem* parent = nullptr) : Drawing(parent) { setOpaquePainting(true); }
  void paint(QPainter* painter) override;

 private:
  double bench_ = 1240, unit_ = 1;
};

// A bulb, and the light around it.
class Lamp : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double light MEMBER light_ NOTIFY changed)  // 0 to 1
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  double light_ = 0;
};

// A shirt on its hanger, in a team's colour.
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
