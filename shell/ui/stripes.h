#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// Diagonal stripes of light on a transparent background.
class Stripes : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double step MEMBER step_ NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(double radius MEMBER radius_ NOTIFY changed)  // corner radius of the surface behind the stripes
 public:
  explicit Stripes(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 protected:
  double step_ = 188, radius_ = 0;
  QColor color_ = Qt::white;
};

// A surface with a color gradient and diagonal stripes of light.
class StripedBackground : public Stripes {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor from MEMBER from_ NOTIFY changed)
  Q_PROPERTY(QColor to MEMBER to_ NOTIFY changed)
  Q_PROPERTY(bool isAcross MEMBER isAcross_ NOTIFY changed)  // horizontal gradient instead of a vertical one
 public:
  explicit StripedBackground(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  QColor from_, to_;
  bool isAcross_ = false;
};
