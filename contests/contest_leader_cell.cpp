#include "contests/contest_leader_cell.h"

#include "api/me.h"
#include "contests/contest_team_view.h"
#include "contests/contest_won_reward.h"
#include "engine/markup.h"

void ContestLeaderCell::Load(const OtherUser& team, bool hasBegun) {
  userDetail = team;
  hasBegun_ = hasBegun;
  mImagePlayerAvatar->Load(team.user_image_url, team.user_nick_name);
  playerNameText = Markup::Escape(team.user_nick_name);
  playerTeamNameText = QString("TEAM %1").arg(team.team_number);
  playerPointsText = PointsText(team.points);
  emit changed();
}

bool ContestLeaderCell::IsMine() const { return userDetail.user_id == Me().user_id; }

void ContestLeaderCell::TapAction() { ContestTeamView::Open(userDetail); }

void ContestLeaderCell::RewardButtonAction() { ContestWonReward::Open(userDetail); }
