#pragma once
#include "engine/node.h"
#include "shell/countdown.h"

// A tile for a recurring reward. Shows the time until the next reward, or that it is ready. Shows neither
// until the server has replied.
class ClaimTile : public Node {
  Q_OBJECT
  Q_PROPERTY(bool canClaim MEMBER canClaim NOTIFY changed)
  Q_PROPERTY(bool isReady READ IsReady NOTIFY changed)  // whether to show the claim button; see SetHeld()
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)
 public:
  using Node::Node;
  bool canClaim = false;
  bool IsKnown() const { return canClaim || !timerText.isEmpty(); }
  // If `held` is true, hides the claim button even when the reward is ready. The tutorial uses this until it
  // reaches this tile.
  void SetHeld(bool held);

 protected:
  // Asks the server for the time until the next reward. Called when the tile is created, and whenever the app
  // returns to the foreground.
  virtual void Refresh() = 0;
  // Starts the countdown to the next reward. If `seconds` is 0, the reward is ready immediately.
  void StartCountdown(qint64 seconds);
  // Returns to the initial state, in which neither the time left nor the reward is shown.
  void ClearStatus();

  void OnCreated() override;

 private:
  bool IsReady() const { return canClaim && !isHeld; }
  Countdown countdown;
  QString timerText;
  bool isHeld = false;
};
