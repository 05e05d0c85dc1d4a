#pragma once
#include "engine/frames.h"
#include "engine/node.h"

// A gift that is there again after a while: it can be taken, or says how long it still needs.
class ClaimTile : public Node {
  Q_OBJECT
  Q_PROPERTY(bool canClaim MEMBER canClaim NOTIFY changed)
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)
 public:
  using Node::Node;
  bool canClaim = false;

 signals:
  void changed();

 protected:
  // From now on it needs so many seconds; none: it is ready.
  void Wait(int seconds);

 private:
  void CountDown();
  qint64 readyAt = 0;
  Frames::Id countdown = 0;
  QString timerText;
};
