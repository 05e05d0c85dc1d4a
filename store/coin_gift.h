#pragma once
#include "shell/ui/drawing.h"

// A gift that opens, and coins that can't wait.
class CoinGift : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit CoinGift(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;
};
