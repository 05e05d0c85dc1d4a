#include "shell/game_manager.h"
#include "social/social_user_table_view.h"
#include "tests/bench/phone_window.h"

BENCH("frame time when scrolling 3,000 users, 99th percentile", "ms", 0) {
  PhoneWindow phone;
  const GameManager game;
  TableView table;
  table.SetCellTemplate("Prefabs/Social/SocialFriendItem");
  table.cellHeight = 220;
  table.setSize(phone.stage.Canvas()->size());
  table.setParentItem(phone.stage.Canvas());
  SocialUserTableView list;
  GridAdapter<UserDetailsResponseModel, SocialFriendItem> users;
  users.Show(&table, [&](auto* row, const UserDetailsResponseModel& user, int) { row->Load(user, &list); });
  for (int i = 0; i < 3000; ++i) {
    UserDetailsResponseModel& user = users.items.emplace_back();
    phone.Fill(user, i);
    user.fav_team = "Harbor Point Herons";
    user.relation = i % 4;
  }
  users.Refresh();
  return phone.Fling([&](double to) { table.SetOffset({0, std::fmod(to, table.MaxOffset().y())}); });
}

BENCH("scrolling users, relative to cards", "times", 1.5) {
  return Measured("frame time when scrolling 3,000 users, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}
