#pragma once
#include <QColor>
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
