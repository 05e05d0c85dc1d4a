#pragma once
#include <QColor>
#include <QLinearGradient>
#include <QRadialGradient>

#include "shell/ui/drawing.h"

// A light behind something, brightest in its middle.
class Glow : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
 public:
  explicit Glow(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.2; }
  void paint(QPainter* painter) override;

  // It fades as light does, not evenly.
  static QRadialGradient Light(const QPointF& middle, double reach, const QColor& color);

 private:
  QColor color_ = Qt::white;
};

// From one point to another, through these colours.
QLinearGradient Fading(const QPointF& from, const QPointF& to, const QGradientStops& stops);
