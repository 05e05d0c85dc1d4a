#pragma once
#include "shell/ui/drawing.h"

// A picture of an open gift box with coins flying out.
class CoinGift : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit CoinGift(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;
};
