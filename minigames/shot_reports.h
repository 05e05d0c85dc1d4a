#pragma once
#include <deque>

#include "api/models/kick_tac_toe.h"
#include "engine/callback.h"

// Reports shots to the server one at a time, because it counts goals in a row in the order in which they
// arrive.
class ShotReports : public QObject {
  Q_OBJECT
 public:
  void Send(const UpdateKickTacToeBodyAttributes& shot);
  bool AreAllSent() const { return waiting_.empty(); }

 signals:
  void won(const BaseReward& reward);  // emitted when a goal has won this reward
  void timedOut();                     // emitted when a report has timed out; the others are discarded

 private:
  void SendNext();
  std::deque<UpdateKickTacToeBodyAttributes> waiting_;  // shots to report; the first one is being sent
};
