#pragma once
#include "engine/node.h"

// The six forums.
class ForumSelection : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Node::Node;
  Q_INVOKABLE void TapAction(const QString& channel, const QString& name);
};
