#include "packwars/leader_board_alert_view.h"

#include <cmath>

#include "engine/markup.h"

void LeaderBoardAlertView::Open(const BPLeader& leader) {
  auto* view = PopUpView::Open<LeaderBoardAlertView>("Prefabs/Alerts/LeaderBoardAlertView");
  if (!view) return;
  view->leader_ = leader;
  view->playerImage->Load(leader.profile_picture, leader.nick_name);
  emit view->changed();
}

QString LeaderBoardAlertView::PlayerName() const { return Markup::Escape(leader_.nick_name.toUpper()); }

// Tied battles don't count as losses.
int LeaderBoardAlertView::Lost() const {
  return leader_.battle.b_cnt - leader_.battle.d_cnt - leader_.battle.wins;
}

int LeaderBoardAlertView::WinPercent() const {
  const int decided = Wins() + Lost();
  return decided ? int(std::nearbyint(100.0 * Wins() / decided)) : 0;
}
