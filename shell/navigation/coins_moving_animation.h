#pragma once
#include "engine/node.h"

// Coins that fly to the coin balance in the top bar. Whenever the balance grows, a single coin flies
// automatically.
class CoinsMovingAnimation : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Node::Node;
  // Makes several coins fly from the given item instead of the usual single coin. Call this right after the
  // user has received coins.
  static void Play(const QQuickItem* from);

 signals:
  void played(QPointF from);
};
