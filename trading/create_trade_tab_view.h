#pragma once
#include "engine/node.h"

// The three ways to begin a trade.
class CreateTradeTabView : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Node::Node;
  Q_INVOKABLE void OnDirectTradeCreate();
  Q_INVOKABLE void OnOpenTradeCreate();
  Q_INVOKABLE void OnTradeMatchCreate();
  Q_INVOKABLE void OnClickInfo(int kind);  // of TradematchHelpInfo
};
