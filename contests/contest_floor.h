#pragma once
#include "shell/ui/drawing.h"

// A basketball court under floodlights, with its center circle. Painted as a single image, so that animations
// on top of it stay smooth.
class ContestFloor : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double centerY MEMBER centerY_ NOTIFY changed)  // y position of the center circle
  // whether a spotlight marks the selected position
  Q_PROPERTY(bool hasSpotlight MEMBER hasSpotlight_ NOTIFY changed)
 public:
  explicit ContestFloor(QQuickItem* parent = nullptr) : Drawing(parent) { setOpaquePainting(true); }
  void paint(QPainter* painter) override;

 private:
  double centerY_ = 854;
  bool hasSpotlight_ = true;
};

// A position on the court, drawn behind its card: a ring on the floor and, if the position is empty, its
// name.
class PositionOutline : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString name MEMBER name_ NOTIFY changed)
  Q_PROPERTY(bool isFilled MEMBER isFilled_ NOTIFY changed)
  Q_PROPERTY(bool isInFront MEMBER isInFront_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  QString name_;
  bool isFilled_ = false, isInFront_ = false;
};

// The label with the position's name at the bottom of a card.
class PositionLabel : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString name MEMBER name_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  QString name_;
};

// A row of lamps that shows how much of the budget is left. When the user spends part of it, the lamps for
// that part turn white and then go out one by one.
class BudgetLamps : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int budget MEMBER budget_ NOTIFY changed)
  Q_PROPERTY(int remaining MEMBER remaining_ NOTIFY changed)
  Q_PROPERTY(int lit MEMBER lit_ NOTIFY changed)  // number of lamps that are on; animated toward `remaining`
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  int budget_ = 0, remaining_ = 0, lit_ = 0;
};
