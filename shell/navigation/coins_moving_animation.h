#pragma once
#include "engine/node.h"

// Coins that fly to the coin balance in the top bar. Whenever the balance grows, a single coin flies
// automatically.
class CoinsMovingAnimation : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Node::Node;
  // Replaces the usual single coin with several coins that start at the item `from`. Call this right after
  // the user has received coins.
  static void Play(const QQuickItem* from);

 signals:
  void played(QPointF from);
};
