#include "minigames/shot_reports.h"

#include "api/api_handler.h"

void ShotReports::Send(const UpdateKickTacToeBodyAttributes& shot) {
  queue_.push_back(shot);
  if (queue_.size() == 1) SendNext();
}

void ShotReports::SendNext() {
  UpdateKickTacToeBody body;
  body.attributes = queue_.front();
  const auto answered = [this, isGoal = body.attributes.is_goal](bool success, const UpdateKickData& reward,
                                                                 bool hasTimedOut) {
    if (hasTimedOut) {
      queue_.clear();
      return emit timedOut();
    }
    queue_.pop_front();
    if (!queue_.empty()) SendNext();
    if (!success || !isGoal) return;
    BaseReward won;
    won.typ = reward.type;
    won.cnt = reward.count;
    emit this->won(won);
  };
  APIHandler::GetInstance()->UpdateGameKicks(body, {this, answered});
}
