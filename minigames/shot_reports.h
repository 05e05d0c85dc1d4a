#pragma once
#include <deque>

#include "api/models/kick_tac_toe.h"
#include "engine/callback.h"

// Tells the server of one shot after the other, since it counts goals in a row as they come.
class ShotReports : public QObject {
  Q_OBJECT
 public:
  void Send(const UpdateKickTacToeBodyAttributes& shot);
  bool AreSettled() const { return waiting_.empty(); }

 signals:
  void won(const BaseReward& reward);  // by a goal
  void silent();                       // nobody answers; what wasn't told is forgotten

 private:
  void SendNext();
  std::deque<UpdateKickTacToeBodyAttributes> waiting_;  // the first one is on its way
};
