#pragma once
#include "engine/node.h"

// Coins that fly to the coin balance in the top bar. Whenever the balance grows, a single coin flies
// automatically.
class CoinsMovingAnimation : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Node::Node;
  // Makes several coins fly from the item `from` to the balance, instead of just one. Call this right after
  // the balance has grown; otherwise, nothing happens.
  static void Play(const QQuickItem* from);
  // Hides the coins that are flying. The balance is still updated when the first one would have arrived.
  static void Hide();

 signals:
  void played(QPointF from);
  void hidden();
};
