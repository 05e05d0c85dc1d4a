#include "packwars/leader_board_cell.h"

#include "api/me.h"
#include "engine/markup.h"
#include "packwars/leader_board_alert_view.h"

void LeaderBoardCell::SetDataForBPLeaderBoard(const BPLeader& leader, bool isPercent) {
  leader_ = leader;
  isPercent_ = isPercent;
  leaderImage->Load(leader.profile_picture, leader.nick_name);
  emit changed();
}

QString LeaderBoardCell::LeaderName() const { return Markup::Escape(leader_.nick_name.toUpper()); }

QString LeaderBoardCell::Points() const {
  return isPercent_ ? QString("%1%").arg(leader_.battle.w_p) : QString::number(leader_.battle.wins);
}

bool LeaderBoardCell::IsMine() const { return leader_.user_id == Me().user_id; }

void LeaderBoardCell::TapAction() { LeaderBoardAlertView::Open(leader_); }
