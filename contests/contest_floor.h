#pragma once
#include "shell/ui/drawing.h"

// The parquet with its centre circle under the floodlights. All of it is one drawing, because things move
// over it.
class ContestFloor : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double middle MEMBER middle_ NOTIFY changed)    // of the circle, from above
  Q_PROPERTY(bool hasFront MEMBER hasFront_ NOTIFY changed)  // a lamp shows which place is chosen
 public:
  explicit ContestFloor(QQuickItem* parent = nullptr) : Drawing(parent) { setOpaquePainting(true); }
  void paint(QPainter* painter) override;

 private:
  double middle_ = 854;
  bool hasFront_ = true;
};

// A place on that floor, without its card: the ring under it, and as long as it is free, its name.
class ContestSpot : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString name MEMBER name_ NOTIFY changed)
  Q_PROPERTY(bool isTaken MEMBER isTaken_ NOTIFY changed)
  Q_PROPERTY(bool isInFront MEMBER isInFront_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  QString name_;
  bool isTaken_ = false, isInFront_ = false;
};

// The name of a place that is taken, at the foot of its card.
class ContestMarker : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString name MEMBER name_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  QString name_;
};

// A budget as a row of lamps. Those that are about to go out are white.
class BudgetLamps : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int budget MEMBER budget_ NOTIFY changed)
  Q_PROPERTY(int rest MEMBER rest_ NOTIFY changed)
  Q_PROPERTY(int lit MEMBER lit_ NOTIFY changed)  // on its way to what is left
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  int budget_ = 0, rest_ = 0, lit_ = 0;
};
