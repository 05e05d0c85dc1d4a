#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// The light cone of a lamp at the center of the item's top edge. The item rotates around the lamp:
//   Floodlight { x: 200; rotation: -26; height: 900 }
class Floodlight : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(double strength MEMBER strength_ NOTIFY changed)
 public:
  explicit Floodlight(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;
  // Draws the light cone with another item's painter. The lamp is at the painter's origin.
  static void Draw(QPainter* painter, const QSizeF& size, QColor color, double strength);

 private:
  QColor color_ = "#fff3d6";
  double strength_ = 0.3;
};
