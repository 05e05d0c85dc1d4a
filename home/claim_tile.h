#pragma once
#include "engine/frames.h"
#include "engine/node.h"

// A gift that is there again after a while: it can be taken, or says how long it still needs. Until the
// server has told, it does neither.
class ClaimTile : public Node {
  Q_OBJECT
  Q_PROPERTY(bool canClaim MEMBER canClaim NOTIFY changed)
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)
 public:
  using Node::Node;
  bool canClaim = false;
  bool IsCountingDown() const { return !timerText.isEmpty(); }

 signals:
  void changed();
  void claimed();  // it has just been taken

 protected:
  // Asks the server how long it needs; also after the app was put aside.
  virtual void Refresh() = 0;
  // From now on it needs so many seconds; none: it is ready.
  void Wait(int seconds);

  void OnCreated() override;
  void OnActivated() override { CountDown(); }

 private:
  void CountDown();
  qint64 endsAt = 0;  // none while nothing is known
  Frames::Id next = 0;
  QString timerText;
};
