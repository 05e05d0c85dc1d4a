#include "contests/contest_game_cell.h"

#include "api/server_clock.h"
#include "engine/markup.h"
#include "shell/format_time.h"
#include "shell/game_manager.h"

void ContestGameCell::SetData(const ContestGame& game) {
  match_ = game.match_id;
  homeName = Markup::Escape(game.home_team_name);
  awayName = Markup::Escape(game.away_team_name);
  homePoints = game.home_team_points;
  awayPoints = game.away_team_points;
  isScheduled = game.game_status == "scheduled";
  ShowLogo(homeLogo, game.home_team_id);
  ShowLogo(awayLogo, game.away_team_id);
  countdown_.Stop();
  if (isScheduled)
    countdown_.Begin(ServerClock::InSeconds(game.match_date), {this, [this](qint64 left) {
                                                                 timerText = FormatDaysRoundedDown(left);
                                                                 emit ticked();
                                                               }});
  emit changed();
}

// Loads a team's logo, and ignores it if the row has been reused for another game in the meantime.
void ContestGameCell::ShowLogo(Picture* logo, int team) {
  logo->SetSprite({});
  const auto show = [=, this, match = match_](const Sprite& sprite) {
    if (match == match_) logo->SetSprite(sprite);
  };
  GameManager::GetInstance()->GetTeamLogo(QString::number(team), {this, show});
}
