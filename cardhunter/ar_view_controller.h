#pragma once
#include "engine/node.h"

// The capture: the card floats somewhere around the player, who has two minutes to find and catch it.
class ARViewController : public Node {
  Q_OBJECT
  QML_ELEMENT

 public:
  int Attempts() const { return attempts_; }

 private:
  int attempts_ = 0;
};
