#include "gameserver/activities.h"

namespace {

struct Activity {
  const char *key, *name;
  int xp;
};
constexpr Activity kActivities[] = {{"pack", "Open a pack", 20},
                                    {"box", "Buy a box in the store", 50},
                                    {"direct_trade_participate", "Offer a direct trade", 10},
                                    {"open_trade_participate", "Join an open trade", 10},
                                    {"trade_match_participate", "Offer a trade match", 10},
                                    {"direct_trade_complete", "Complete a direct trade", 40},
                                    {"open_trade_complete", "Complete an open trade", 40},
                                    {"trade_match_complete", "Complete a trade match", 40},
                                    {"pack_battle", "Play a pack battle", 40},
                                    {"contest_free_count", "Join a free contest", 30},
                                    {"contest_paid_count", "Join a paid contest", 60},
                                    {"card_hunter", "Capture a card", 30},
                                    {"mystery_box_count", "Play Mystery Box", 20},
                                    {"spin_wheel", "Spin the wheel", 10},
                                    {"auction_create", "Auction a card", 10},
                                    {"auction_complete", "Buy or sell at auction", 40}};

Reply ListActivities(ServerCall&) {
  Json list = Json::array();
  for (const Activity& activity : kActivities)
    list.push_back({{"a_name", activity.name}, {"count", activity.xp}});
  return list;
}

Reply ListLevels(ServerCall&) {
  static const char* const colors[] = {"#8fa0cc", "#35d07f", "#00e5ff", "#f99d30", "#ff4d5e"};
  Json list = Json::array();
  for (int level = 1; level <= kLastLevel; ++level) {
    list.push_back({{"start_xp", LevelStart(level)},
                    {"end_xp", LevelStart(level + 1) - 1},
                    {"level_number", level},
                    {"level_color", colors[(level - 1) / 10]}});
  }
  return list;
}

}  // namespace

void RecordActivity(ServerCall& call, int user, const QString& activity, int times) {
  const auto known = std::ranges::find(kActivities, activity, &Activity::key);
  if (known == std::end(kActivities)) throw std::runtime_error("no such activity: " + activity.toStdString());
  call.db.Run("insert into done values (?1, ?2, ?3, ?4) on conflict do update set times = times + ?4",
              {user, activity, Day::Of(call.now).number, times});
  AddXP(call, user, known->xp * times);
}

int DoneOn(ServerCall& call, int user, const QString& activity, const Day& day) {
  return int(call.db.Number("select times from done where user = ? and activity = ? and day = ?",
                            {user, activity, day.number}));
}

int DoneToday(ServerCall& call, int user, const QString& activity) {
  return DoneOn(call, user, activity, Day::Of(call.now));
}

void AddXP(ServerCall& call, int user, int count) {
  call.db.Run("update user set xp = xp + ? where id = ?", {count, user});
  int level = int(call.db.Number("select level from user where id = ?", {user}));
  const int xp = int(call.db.Number("select xp from user where id = ?", {user}));
  while (level < kLastLevel && xp >= LevelStart(level + 1)) ++level;
  call.db.Run("update user set level = ? where id = ?", {level, user});
}

int LevelStart(int level) { return 50 * (level - 1) * level; }

void AddActivities(Calls& calls) {
  calls.db.CreateTables(R"(
    create table if not exists done (
      user integer, activity text, day integer, times integer, primary key (user, activity, day)) without rowid;
  )");
  calls.db.ExcludeFromMerge({"done"});
  calls.Get("{remoteXPInfoURL}", ListActivities);
  calls.Get("{remoteConfigURLForStaging}/levels", ListLevels);
}
