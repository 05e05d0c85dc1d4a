#pragma once
#include "engine/node.h"

// The coins that fly into the purse of the top bar. At every gain it lets one fly by itself.
class CoinsMovingAnimation : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Node::Node;
  // Right after the user was given coins: a handful of them, out of what has brought them.
  static void Play(const QQuickItem* from);

 signals:
  void played(QPointF from);
};
