#pragma once
#include <QObject>
#include <deque>

#include "api/models/kick_tac_toe.h"
#include "engine/callback.h"

// Reports shots to the server one at a time, so that they arrive in order and the server counts streaks
// correctly.
class ShotReports : public QObject {
  Q_OBJECT
 public:
  void Send(const UpdateKickTacToeBodyAttributes& shot);
  bool AreAllSent() const { return queue_.empty(); }

 signals:
  void won(const BaseReward& reward);  // emitted when a made shot wins a reward
  void timedOut();                     // emitted when a report times out; the remaining reports are discarded

 private:
  void SendNext();
  std::deque<UpdateKickTacToeBodyAttributes> queue_;  // unanswered reports; only the first one has been sent
};
