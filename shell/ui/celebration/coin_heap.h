#pragma once
#include "shell/ui/drawing.h"

// Stacks of coins on the item's bottom edge: CoinHeap { stacks: 5 }
class CoinHeap : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int stacks MEMBER stacks_ NOTIFY changed)  // number of stacks, 1 to 6
 public:
  explicit CoinHeap(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  int stacks_ = 3;
};
