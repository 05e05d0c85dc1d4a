#pragma once
#include <QColor>
#include <QImage>
#include <QVariantList>

#include "shell/ui/drawing.h"

// What Rays.qml draws: broad and narrow ones around a light, each softer at its edges.
class RaysBase : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)          // of the light in their middle
  Q_PROPERTY(QVariantList colors MEMBER colors_ NOTIFY changed)  // theirs, in turn; none: the same
  Q_PROPERTY(int count MEMBER count_ NOTIFY changed)
 public:
  explicit RaysBase(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.5; }
  void paint(QPainter* painter) override;
  // The same in a drawing of another's.
  static void Draw(QPainter* painter, const QPointF& middle, double reach, const QColor& color,
                   const QVariantList& colors, int count);

 private:
  QColor color_ = Qt::white;
  QVariantList colors_;
  int count_ = 26;
  QImage shape_;  // in white
  int shapeCount_ = 0;
};
