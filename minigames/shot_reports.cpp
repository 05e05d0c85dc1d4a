#include "minigames/shot_reports.h"

#include "api/api_handler.h"

void ShotReports::Send(const UpdateKickTacToeBodyAttributes& shot) {
  waiting_.push_back(shot);
  if (waiting_.size() == 1) SendNext();
}

void ShotReports::SendNext() {
  UpdateKickTacToeBody body;
  body.attributes = waiting_.front();
  const auto answered = [this, isGoal = body.attributes.is_goal](bool success, const UpdateKickData& reward,
                                                                 bool hasTimedOut) {
    if (hasTimedOut) {
      waiting_.clear();
      return emit timedOut();
    }
    waiting_.pop_front();
    if (!waiting_.empty()) SendNext();
    if (!success || !isGoal) return;
    BaseReward won;
    won.typ = reward.type;
    won.cnt = reward.count;
    emit this->won(won);
  };
  APIHandler::GetInstance()->UpdateGameKicks(body, {this, answered});
}
