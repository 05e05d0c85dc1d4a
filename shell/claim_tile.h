#pragma once
#include "engine/node.h"
#include "shell/countdown.h"

// A gift that is there again after a while: it can be taken, or says how long it still needs. Until the
// server has told, it does neither.
class ClaimTile : public Node {
  Q_OBJECT
  Q_PROPERTY(bool canClaim MEMBER canClaim NOTIFY changed)
  Q_PROPERTY(bool isReady READ IsReady NOTIFY changed)  // and nothing comes first
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)
 public:
  using Node::Node;
  bool canClaim = false;
  bool IsKnown() const { return canClaim || !timerText.isEmpty(); }
  // Something else comes first: it doesn't call for a tap yet.
  void SetHeld(bool held);

 signals:
  void changed();
  void claimed();  // it has just been taken

 protected:
  // Asks the server how long it needs; also after the app was put aside.
  virtual void Refresh() = 0;
  // From now on it needs so many seconds; none: it is ready.
  void Wait(qint64 seconds);
  // Nobody knows any more.
  void Forget();

  void OnCreated() override;

 private:
  bool IsReady() const { return canClaim && !isHeld; }
  Countdown countdown;
  QString timerText;
  bool isHeld = false;
};
