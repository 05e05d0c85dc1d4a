#include "shell/ui/celebration/coin_heap.h"

#include "art/art.h"

CoinHeap::CoinHeap(QQuickItem* parent) : Drawing(parent) { setImplicitSize(360, 250); }

void CoinHeap::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  DrawCoinHeap(*painter, boundingRect(), stacks_);
}
