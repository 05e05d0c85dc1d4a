#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// Light that falls from one lamp, which hangs in the middle of its upper edge. It is turned around the lamp:
//   Floodlight { x: 200; rotation: -26; height: 900 }
class Floodlight : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(double strength MEMBER strength_ NOTIFY changed)
 public:
  explicit Floodlight(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;
  // The same in a drawing of another's: the lamp hangs at the painter's origin.
  static void Draw(QPainter* painter, const QSizeF& size, QColor color, double strength);

 private:
  QColor color_ = "#fff3d6";
  double strength_ = 0.3;
};
