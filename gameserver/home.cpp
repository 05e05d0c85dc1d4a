#include "gameserver/home.h"

#include <span>

#include "api/home_module.h"
#include "gameserver/activities.h"
#include "gameserver/ledger.h"
#include "gameserver/packs.h"

namespace {

constexpr int kDailyCoins = 250, kFreePackWait = 8 * 3600;

struct Reward {
  const char* type;
  int count;
  const char* text;
};
struct Quest {
  const char *id, *activity, *name, *text;
  int target;
  Reward rewards[2];
  int module = 0;             // the feature that the user must have unlocked; 0 means none
  bool needsAccount = false;  // hidden from guests
};
// Quests only count the activities of a single day.
constexpr Quest kQuests[] = {
    {"fresh-air", "pack", "Let It Rip", "Open 3 packs", 3, {{"coins", 200, "Coins"}, {"xp", 50, "XP"}}},
    {"deal-maker",
     "open_trade_participate",
     "Dealmaker",
     "Join an open trade",
     1,
     {{"coins", 150, "Coins"}, {"xp", 30, "XP"}},
     HomeModule::Trading,
     true},
    {"tip-off",
     "pack_battle",
     "Tip-Off",
     "Play 2 pack battles",
     2,
     {{"packs", 1, "Rim Royalty"}, {"xp", 60, "XP"}},
     HomeModule::PackWars},
    {"lucky-hand",
     "spin_wheel",
     "Lucky Spin",
     "Spin the wheel once",
     1,
     {{"coins", 100, "Coins"}, {"sleeves", 2, "Sleeves"}}},
    {"box-office", "box", "Box Office", "Buy a box in the store", 1, {{"vip", 12, "VIP"}, {"xp", 80, "XP"}}},
    {"explorer",
     "card_hunter",
     "Explorer",
     "Capture 2 cards on the map",
     2,
     {{"hard_covers", 2, "Hard covers"}, {"xp", 60, "XP"}},
     HomeModule::CardHunter}};

struct AchievementType {
  const char *id, *activity, *name, *text;
};
constexpr AchievementType kAchievementTypes[] = {
    {"collector", "pack", "Collector", "Packs opened"},
    {"unboxer", "box", "Unboxer", "Store boxes bought"},
    {"trader", "open_trade_complete", "Trader", "Open trades completed"},
    {"warrior", "pack_battle", "Warrior", "Pack battles played"},
    {"strategist", "contest_total_count", "Strategist", "Contests joined"},
    {"hunter", "card_hunter", "Hunter", "Cards captured"},
    {"auctioneer", "auction_complete", "Auctioneer", "Auctions completed"}};
struct Tier {
  const char* type;
  int target, coins, xp;
};
constexpr Tier kTiers[] = {{"bronze", 1, 100, 20},
                           {"silver", 10, 300, 50},
                           {"gold", 50, 1000, 150},
                           {"platinum", 200, 3000, 400},
                           {"diamond", 1000, 10000, 1000}};

struct Module {
  int id, level;
  const char* name;
};
constexpr Module kModules[] = {
    {HomeModule::Quests, 1, "Quests"},          {HomeModule::PackWars, 1, "Pack Wars"},
    {HomeModule::Trading, 1, "Trading"},        {HomeModule::MiniGames, 2, "Mini Games"},
    {HomeModule::Contests, 2, "Contests"},      {HomeModule::Auctions, 3, "Auctions"},
    {HomeModule::MysteryBox, 3, "Mystery Box"}, {HomeModule::CardHunter, 4, "Card Hunter"}};

constexpr Reward kStreak[7][3] = {{{"coins", 100, ""}},
                                  {{"xp", 50, ""}},
                                  {{"packs", 1, ""}},
                                  {{"sleeves", 5, ""}},
                                  {{"coins", 300, ""}},
                                  {{"hard_covers", 2, ""}, {"xp", 100, ""}},
                                  {{"packs", 1, ""}, {"coins", 500, ""}, {"xp", 100, ""}}};

QString RewardPack(ServerCall& call) {
  return call.db.Text(
      "select _id from pack_offer where pack_name = 'Rim Royalty' order by store_order limit 1");
}

Json RewardList(ServerCall& call, std::span<const Reward> rewards) {
  Json list = Json::array();
  for (const Reward& reward : rewards) {
    if (!reward.type) continue;
    Json entry = {{"img_url", ""}, {"desc", reward.text}, {"count", reward.count}, {"type", reward.type}};
    if (QString(reward.type) == "packs") {
      const QString pack = RewardPack(call);
      entry["meta_id"] = pack;
      entry["img_url"] = "{server}/pictures/pack_" + pack + "_small.png";
    }
    list.push_back(std::move(entry));
  }
  return list;
}

// ---- Quests and achievements

qint64 CountDone(ServerCall& call, const char* activity) {
  // "total" in the name of an activity is a wildcard: "contest_total_count" includes free and paid contests.
  return call.db.Number(
      "select sum(times) from done where user = ? and activity glob replace(?, 'total', '*')",
      {call.user, activity});
}

bool IsClaimed(ServerCall& call, const QString& what) {
  return call.db.Number("select count(*) from claimed where user = ? and what = ?", {call.user, what});
}

void Claim(ServerCall& call, const QString& what) {
  if (IsClaimed(call, what)) Refuse("You've already claimed this.");
  call.db.Run("insert into claimed values (?, ?, ?)", {call.user, what, call.now});
}

QString QuestId(const Quest& quest, qint64 dayNumber) {
  return QString(quest.id) + '-' + QString::number(dayNumber);
}

bool IsUnlocked(int id, qint64 level) {
  const auto module = std::ranges::find(kModules, id, &Module::id);
  return module == std::end(kModules) || module->level <= level;
}

// Returns the last day whose quest the user has claimed, as a Day::number, or 0 if there is none. For
// quests, the column "time" contains such a day, because a time can be on another day after the user has
// traveled to another time zone.
qint64 LastClaimedDay(ServerCall& call, const Quest& quest) {
  const qint64 dayOrTime =
      call.db.Number("select time from claimed where user = ? and what = ?", {call.user, quest.id});
  // Earlier builds stored the time of the claim, and so does the demo account's made-up history.
  return dayOrTime < 100'000 ? dayOrTime : Day::Of(dayOrTime).number;
}

// Returns the day of the quest that the user currently sees. Usually that's today, but a completed quest
// stays in the list until the user claims it. The user then sees the one from the next day on which they
// completed it.
Day DayOfQuest(ServerCall& call, const Quest& quest) {
  // Only the latest completed quests can be claimed. Otherwise, someone who has played for years without
  // claiming any would suddenly have hundreds to claim.
  constexpr int kMaxUnclaimed = 30;
  const Day today = Day::Of(call.now);
  const qint64 completed = call.db.Number(
      R"(select min(day) from (select day from done
           where user = ? and activity = ? and times >= ? and day > ? and day < ? order by day desc limit ?))",
      {call.user, quest.activity, quest.target, LastClaimedDay(call, quest), today.number, kMaxUnclaimed});
  return completed ? Day::Of(QDate(1970, 1, 1).addDays(completed).startOfDay().toSecsSinceEpoch()) : today;
}

// Lists the user's quests, except those for features that they can't use yet.
Reply ListQuests(ServerCall& call) {
  Json list = Json::array();
  const Json user =
      call.db.Row("select level, source = 'Guest' as is_guest from user where id = ?", {call.user});
  for (const Quest& quest : kQuests) {
    if (!IsUnlocked(quest.module, Number(user, "level"))) continue;
    if (quest.needsAccount && Number(user, "is_guest")) continue;
    const Day questDay = DayOfQuest(call, quest);
    const QString id = QuestId(quest, questDay.number);
    const int done = DoneOn(call, call.user, quest.activity, questDay);
    const std::string text = quest.text;
    list.push_back({{"_id", id},
                    {"quest_id", id},
                    {"activity", quest.activity},
                    {"activity_count", quest.target},
                    {"u_activity_count", done},
                    {"e_date", questDay.ends * 1000},
                    {"claimed", LastClaimedDay(call, quest) >= questDay.number},
                    {"enabled", done >= quest.target},
                    {"name", quest.name},
                    {"quest_desc", text},
                    {"activity_desc", text + " before midnight. Claim your reward anytime!"},
                    {"reward_settings", RewardList(call, quest.rewards)},
                    {"s_date", questDay.begins * 1000}});
  }
  return list;
}

Reply ClaimQuest(ServerCall& call) {
  for (const Quest& quest : kQuests) {
    const Day questDay = DayOfQuest(call, quest);
    if (QuestId(quest, questDay.number) != call.PathParameter("quest")) continue;
    if (DoneOn(call, call.user, quest.activity, questDay) < quest.target)
      Refuse("This quest isn't complete yet.");
    if (LastClaimedDay(call, quest) >= questDay.number) Refuse("You've already claimed this.");
    call.db.Run("insert or replace into claimed values (?, ?, ?)", {call.user, quest.id, questDay.number});
    GiveAll(call, call.user, RewardList(call, quest.rewards));
    return {};
  }
  Refuse("This quest has expired.");
}

Reply ListAchievements(ServerCall& call) {
  Json list = Json::array();
  for (const AchievementType& achievement : kAchievementTypes) {
    const qint64 done = CountDone(call, achievement.activity);
    Json tierList = Json::array();
    for (const Tier& tier : kTiers) {
      const QString id = QString(achievement.id) + '/' + tier.type;
      tierList.push_back({{"tier_type", tier.type},
                          {"u_activity_count", qMin<qint64>(done, tier.target)},
                          {"activity_count", tier.target},
                          {"claimed", IsClaimed(call, id)},
                          {"enabled", done >= tier.target},
                          {"name", std::string(tier.type) + " " + achievement.name},
                          {"desc", achievement.text},
                          {"reward_settings",
                           {{{"img_url", ""}, {"desc", "Coins"}, {"count", tier.coins}, {"type", "coins"}},
                            {{"img_url", ""}, {"desc", "XP"}, {"count", tier.xp}, {"type", "xp"}}}}});
    }
    list.push_back({{"_id", achievement.id},
                    {"achievement_id", achievement.id},
                    {"activity", achievement.activity},
                    {"tiers", tierList},
                    {"name", achievement.name}});
  }
  return Json{{"achievements", std::move(list)}};
}

Reply ClaimAchievement(ServerCall& call) {
  for (const AchievementType& achievement : kAchievementTypes) {
    for (const Tier& tier : kTiers) {
      if (call.PathParameter("goal") != achievement.id || call.PathParameter("tier") != tier.type) continue;
      if (CountDone(call, achievement.activity) < tier.target) Refuse("You haven't earned this badge yet.");
      Claim(call, QString(achievement.id) + '/' + tier.type);
      call.db.Run("update user set badges = badges + 1 where id = ?", {call.user});
      Give(call, call.user, "coins", tier.coins);
      Give(call, call.user, "xp", tier.xp);
      return {};
    }
  }
  Refuse("Badge not found.", 404);
}

// Gives collectors (simulated users) the badges for what they have done. Unlike other users, they get the
// trader badges for all trades, not only for open ones.
void GiveBadgesToCollectors(ServerCall& call) {
  Json targets = Json::array();
  for (const Tier& tier : kTiers) targets.push_back(tier.target);
  call.db.Run(R"(
    update user as u set badges = (
      select count(*) from json_each(?) join (
        select packs as times union all select boxes union all select trades
        union all select count(*) from contest_team t where t.user = u.id
        union all select sum(times) from done d where d.user = u.id and activity = 'auction_complete')
      where times >= value)
    where id in collector)",
              {JsonText(targets)});
}

// ---- Daily coins, the free pack and the streak

qint64 NextDailyCoins(ServerCall& call, int user) {
  return call.db.Number("select daily_next from user where id = ?", {user});
}

// VIPs get more coins. What counts is whether the user was a VIP when the coins became ready, not when they
// claim them. Otherwise, 24 hours of VIP time could end just before the next claim.
double VipMultiplier(ServerCall& call, int user, qint64 ready) {
  const Json row = call.db.Row("select iif(vip_until > ?, vip_multiplier, 1.0) as m from user where id = ?",
                               {ready, user});
  return row["m"].get<double>();
}

Json DailyCoins(ServerCall& call, qint64 ready) {
  const double multiplier = VipMultiplier(call, call.user, ready);
  return {{"reward_type", "coins"},
          {"expires_at", NextDailyCoins(call, call.user)},
          {"coins", std::to_string(int(kDailyCoins * multiplier))},
          {"multiplier", multiplier}};
}

Reply ClaimDailyCoins(ServerCall& call) {
  const qint64 ready = NextDailyCoins(call, call.user);
  if (ready > call.now) Refuse("Your daily coins aren't ready yet.");
  call.db.Run("update user set daily_next = ? where id = ?", {call.now + kDailyWait, call.user});
  Json coins = DailyCoins(call, ready);
  Give(call, call.user, "coins", int(Number(coins, "coins")));
  return coins;
}

// Gives the user a pack and opens it right away.
Json GrantPack(ServerCall& call, const QString& offer, PackCards choice = PackCards::Random) {
  const int pack = AddPack(call, call.user, offer, choice);
  Json cards = OpenPack(call, pack);
  return {{"pack_info", PackInfo(call, offer, pack)},
          {"pack_ids", {std::to_string(pack)}},
          {"cards", std::move(cards)}};
}

Reply ClaimFreePack(ServerCall& call) {
  const bool isFirst = !call.db.Number("select free_pack_next from user where id = ?", {call.user});
  if (!call.db.Run("update user set free_pack_next = ? where id = ? and free_pack_next <= ?",
                   {call.now + kFreePackWait, call.user, call.now})) {
    Refuse("Your next free pack isn't ready yet.");
  }
  const QString offer = call.db.Text(
      "select _id from pack_offer where pack_type = 'Free' and brand_id <> '' order by store_order limit 1");
  return GrantPack(call, offer, isFirst ? PackCards::Welcome : PackCards::Random);
}

Reply FreePackWait(ServerCall& call) {
  const qint64 left =
      qMax<qint64>(0, call.db.Number("select free_pack_next from user where id = ?", {call.user}) - call.now);
  return Json{{"p", ""},
              {"t", left},
              {"remaining_hours", {{"h", left / 3600}, {"m", left / 60 % 60}, {"s", left % 60}}}};
}

// Updates the user's streak: the number of consecutive days, from 1 to 7, on which they used the app. After a
// missed day or a full week, the streak starts over at 1, but not until the user has claimed the streak's
// latest reward.
void CountStreak(ServerCall& call) {
  const Json row = call.db.Row("select streak, streak_day from user where id = ?", {call.user});
  const qint64 length = Number(row, "streak"), today = Day::Of(call.now).number,
               last = Day::Of(Number(row, "streak_day")).number;
  if (length && last >= today) return;
  const bool continues = length && length < 7 && last == today - 1;
  if (length && !continues) {
    if (!IsClaimed(call, "streak/" + QString::number(length))) return;
    call.db.Run("delete from claimed where user = ? and what like 'streak/%'", {call.user});
  }
  call.db.Run("update user set streak = ?, streak_day = ? where id = ?",
              {continues ? length + 1 : 1, call.now, call.user});
}

qint64 StreakLength(ServerCall& call) {
  return call.db.Number("select streak from user where id = ?", {call.user});
}

Reply ListStreak(ServerCall& call) {
  const qint64 length = StreakLength(call);
  Json days = Json::array();
  for (int i = 1; i <= 7; ++i) {
    days.push_back({{"name", "Day " + std::to_string(i)},
                    {"order", i},
                    {"enabled", i <= length},
                    {"claimed", IsClaimed(call, "streak/" + QString::number(i))},
                    {"rewards", RewardList(call, kStreak[i - 1])}});
  }
  return days;
}

Reply ClaimStreak(ServerCall& call) {
  const int order = call.PathParameter("order").toInt();
  if (order < 1 || order > StreakLength(call)) Refuse("You haven't reached this day yet.");
  Claim(call, "streak/" + QString::number(order));
  Json packs = Json::array();
  for (const Json& reward : RewardList(call, kStreak[order - 1])) {
    if (reward["type"] == "packs") {
      packs.push_back(GrantPack(call, Text(reward, "meta_id")));
    } else {
      Give(call, call.user, Text(reward, "type"), int(Number(reward, "count")));
    }
  }
  return Json{{"pack", std::move(packs)}, {"status", 1}};
}

// ---- Modules and banners

Reply ListModules(ServerCall&) {
  Json available = Json::array(), list = Json::array();
  int order = 0;
  for (const Module& module : kModules) {
    available.push_back({{"uniq_no", module.id}, {"nm", module.name}, {"status", 1}});
    list.push_back({{"nm", module.name}, {"mod_id", module.id}, {"level", module.level}, {"ord", ++order}});
  }
  return Json{{"available_modules", available}, {"modules", list}};
}

Reply ClaimModule(ServerCall& call) {
  const qint64 id = Number(call.Attributes(), "module_locked");
  const qint64 level = call.db.Number("select level from user where id = ?", {call.user});
  for (const Module& module : kModules) {
    if (module.id != id) continue;
    if (module.level > level) Refuse("Level up to unlock this.");
    call.db.Run("insert or ignore into claimed values (?, ?, ?)",
                {call.user, "module/" + QString::number(id), call.now});
    return ListModules(call);
  }
  Refuse("Activity not found.", 404);
}

Reply ListBanners(ServerCall& call) {
  const auto banner = [](const char* id, const char* link) {
    return Json{{"_id", id},
                {"abs_image_url", std::string("{server}/pictures/banner_") + id + ".png"},
                {"link_to", link}};
  };
  if (call.Query("type") == "login")
    return Json{banner("collect", ""), banner("trade", ""), banner("battle", "")};
  // The app shows these banners only to signed-in users. The call doesn't check that, because the banners
  // aren't secret.
  return Json{banner("royalty", "pack"), banner("wars", "pack_wars"), banner("spin", "spin_wheel"),
              banner("market", "trade")};
}

Reply HomeDeal(ServerCall& call) {
  // Without a deal, the home screen shows VIPs how much VIP time they have left.
  if (IsVip(call)) return Json::object();
  const Json deal = call.db.Row(
      R"(select _id, nm, '{server}/pictures/dealbanner_' || _id || '.png' as bnrImg,
           '{server}/pictures/dealpopup_' || _id || '.png' as popUpImg, app_bndle_id, price, 0 as delay,
           1 as status, 0 as deals_expires, oneTimeOffer, rules as "rules[]"
         from deal d
         where kind = 1
           and not (oneTimeOffer and exists (select 1 from sale where user = ? and item = d._id))
         limit 1)",
      {call.user});
  return deal.is_null() ? Json::object() : deal;
}

// Converts the days stored by earlier builds from UTC to local time.
void ConvertUtcDays(Database& db) {
  // Earlier builds stored a UTC day number in `streak_day`. Replace it with the time when that day's reward
  // was claimed.
  if (!db.Run(R"(
        update user set streak_day = ifnull(
          (select min(time, streak_day * 86400 + 86399) from claimed
            where user = id and what = 'streak/' || streak), streak_day * 86400 + 86399)
        where streak_day between 1 and 99999)"))
    return;
  // Removes the day that earlier builds appended to the IDs of claimed quests. This leaves one row for each
  // quest, with the latest time.
  db.Run(R"(
    update or replace claimed set what = substr(what, 1, length(what) - 6)
    where what glob '*-[0-9][0-9][0-9][0-9][0-9]')");
  // Earlier builds counted activities (such as opening a pack) by UTC day, which can be a day ahead of the
  // local date. Correct such days to that of the last claimed reward, whose exact time is known.
  const qint64 last = Day::Of(db.Number("select max(time) from claimed")).number;
  db.Run(R"(
    insert into done select user, activity, ?1, sum(times) from done where day > ?1 group by user, activity
    on conflict do update set times = times + excluded.times)",
         {last});
  db.Run("delete from done where day > ?", {last});
}

}  // namespace

int MergeDailyCoins(ServerCall& call, int guest) {
  const qint64 guestTime = NextDailyCoins(call, guest), userTime = NextDailyCoins(call, call.user);
  if (guestTime <= call.now) return 0;
  call.db.Run("update user set daily_next = ? where id = ?", {qMax(guestTime, userTime), call.user});
  if (userTime <= call.now) return 0;
  return int(kDailyCoins * VipMultiplier(call, guest, guestTime - kDailyWait));
}

void UnlockAllModules(Database& db, qint64 time) {
  for (const Module& module : kModules)
    db.Run("insert into claimed select id, ?, ? from user", {"module/" + QString::number(module.id), time});
}

void AddHome(Calls& calls) {
  calls.db.CreateTables(R"(
    create table if not exists claimed (
      user integer, what text, time integer, primary key (user, what)) without rowid;
  )");
  calls.db.ExcludeFromMerge({"claimed"});
  calls.db.Upgrade("local days", ConvertUtcDays);
  calls.AddScheduledTask(CountStreak);
  calls.AddScheduledTask([lastDay = qint64(0)](ServerCall& call) mutable {
    const qint64 today = Day::Of(call.now).number;
    if (lastDay == today) return;
    lastDay = today;
    GiveBadgesToCollectors(call);
  });
  calls.Get("{remoteConfigURLForAchievements}", ListAchievements);
  calls.Put("{remoteConfigURLForAchievements}/:goal/tier/:tier/claim", ClaimAchievement);
  calls.Get("{remoteConfigURLForBanners}", ListBanners, Auth::App);
  calls.Get("{remoteConfigURLForDeals}", HomeDeal);
  calls.Get("{remoteConfigURLForPurchaseWithCoin}/v6/user/rewards",
            [](ServerCall& call) -> Reply { return DailyCoins(call, NextDailyCoins(call, call.user)); });
  calls.Post("{remoteConfigURLForPurchaseWithCoin}/v6/user/rewards", ClaimDailyCoins);
  calls.Get("{remoteConfigURLForUser}/v3/reward-pack", FreePackWait);
  calls.Post("{remoteConfigURLForUser}/v3/reward-pack", ClaimFreePack);
  calls.Get("{GetUnlockedModules}", ListModules);
  calls.Put("{GetUserDetails}/updateInfo", ClaimModule);
  calls.Get("{GetStreakRewards}", ListStreak);
  calls.Get("{GetStreakRewards}/:order/claim", ClaimStreak);
  calls.Get("{remoteConfigURLForQuest}", ListQuests);
  calls.Get("{remoteConfigURLForQuest}/:quest/claim", ClaimQuest);
  calls.Get("/user-host/user/video-status", [](ServerCall&) { return Reply(); });
}
