#include "contests/contest_leader_cell.h"
#include "shell/game_manager.h"
#include "shell/ui/grid_adapter.h"
#include "tests/bench/phone_window.h"

BENCH("frame time when scrolling a leaderboard of 1,000 teams, 99th percentile", "ms", 0) {
  PhoneWindow phone;
  const GameManager game;
  TableView table;
  table.SetCellTemplate("Prefabs/Contest/ContestLeaderCell");
  table.cellHeight = 172;
  table.setSize(phone.stage.Canvas()->size());
  table.setParentItem(phone.stage.Canvas());
  GridAdapter<OtherUser, ContestLeaderCell> leaders;
  leaders.Show(&table, [](ContestLeaderCell* row, const OtherUser& team) { row->Load(team, true); });
  for (int i = 0; i < 1000; ++i) {
    BaseUserDetails user;
    phone.Fill(user, i);
    OtherUser& team = leaders.items.emplace_back();
    team.user_id = user.user_id;
    team.user_nick_name = user.nick_name;
    team.user_image_url = user.profile_picture;
    team.points = 1000 - i * 0.37;
    team.rank = i + 1;
    team.team_number = 1 + i / PhoneWindow::kCollectors;
  }
  leaders.Refresh();
  return phone.Fling([&](double to) { table.SetOffset({0, std::fmod(to, table.MaxOffset().y())}); });
}

BENCH("scrolling a leaderboard, relative to cards", "times", 1) {
  return Measured("frame time when scrolling a leaderboard of 1,000 teams, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}
