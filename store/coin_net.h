#pragma once
#include "shell/ui/drawing.h"

// A basketball net, tied at the bottom and filled with coins. More coins fall in from both sides.
class CoinNet : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double filled MEMBER filled_ NOTIFY changed)  // how full the net is, from 0 to 1
 public:
  explicit CoinNet(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  double filled_ = 0;
};
