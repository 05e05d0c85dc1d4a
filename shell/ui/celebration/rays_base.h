#pragma once
#include <QColor>
#include <QImage>
#include <QVariantList>

#include "shell/ui/drawing.h"

// Paints the rays for Rays.qml. They have soft edges and different widths, and surround a central light.
class RaysBase : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)  // color of the central light
  // Colors of the rays, repeated in this order. If empty, all rays have the central light's color.
  Q_PROPERTY(QVariantList colors MEMBER colors_ NOTIFY changed)
  Q_PROPERTY(int count MEMBER count_ NOTIFY changed)
 public:
  explicit RaysBase(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.5; }
  void paint(QPainter* painter) override;
  // Draws the rays with another item's painter.
  static void Draw(QPainter* painter, const QPointF& middle, double radius, const QColor& color,
                   const QVariantList& colors, int count);

 private:
  QColor color_ = Qt::white;
  QVariantList colors_;
  int count_ = 26;
  QImage shape_;  // cached image of the rays, in white
  int shapeCount_ = 0;
};
