#pragma once
#include <QObject>
#include <deque>

#include "api/models/kick_tac_toe.h"
#include "engine/callback.h"

// Reports shots to the server one at a time, because the server counts goals in a row in the order in which
// the reports arrive.
class ShotReports : public QObject {
  Q_OBJECT
 public:
  void Send(const UpdateKickTacToeBodyAttributes& shot);
  bool AreAllSent() const { return queue_.empty(); }

 signals:
  void won(const BaseReward& reward);  // emitted when a goal has won this reward
  void timedOut();  // emitted when a report has timed out; the remaining reports are discarded

 private:
  void SendNext();
  std::deque<UpdateKickTacToeBodyAttributes> queue_;  // the first report is being sent
};
