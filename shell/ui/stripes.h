#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// Light falling in from the side, over whatever lies below.
class Stripes : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double step MEMBER step_ NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(double radius MEMBER radius_ NOTIFY changed)  // of the surface below
 public:
  explicit Stripes(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 protected:
  double step_ = 188, radius_ = 0;
  QColor color_ = Qt::white;
};

// A coloured surface with such light on it, in one picture.
class Ground : public Stripes {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor from MEMBER from_ NOTIFY changed)
  Q_PROPERTY(QColor to MEMBER to_ NOTIFY changed)
  Q_PROPERTY(bool isAcross MEMBER isAcross_ NOTIFY changed)  // else downwards
 public:
  explicit Ground(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  QColor from_, to_;
  bool isAcross_ = false;
};
