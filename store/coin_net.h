#pragma once
#include "shell/ui/drawing.h"

// A basket whose net is tied below, and what lies in it; more falls in from both sides.
class CoinNet : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double filled MEMBER filled_ NOTIFY changed)  // 0 to 1
 public:
  explicit CoinNet(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  double filled_ = 0;
};
