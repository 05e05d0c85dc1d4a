#pragma once
#include <QColor>
#include <QLinearGradient>
#include <QRadialGradient>

#include "shell/ui/drawing.h"

// A soft glow to place behind another item.
class Glow : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
 public:
  explicit Glow(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.2; }
  void paint(QPainter* painter) override;

  // A radial gradient that fades quadratically, like real light.
  static QRadialGradient Light(const QPointF& center, double radius, const QColor& color);

 private:
  QColor color_ = Qt::white;
};

QLinearGradient MakeLinearGradient(const QPointF& from, const QPointF& to, const QGradientStops& stops);
