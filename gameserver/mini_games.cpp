#include "gameserver/mini_games.h"

#include "gameserver/activities.h"
#include "gameserver/cards.h"
#include "gameserver/league/league.h"
#include "gameserver/ledger.h"
#include "gameserver/packs.h"
#include "gameserver/store.h"

namespace {

constexpr char kRookie[] = "Rookie Pack", kRoyalty[] = "Rim Royalty";

struct Prize {
  const char* type;
  int count;
  const char* pack = nullptr;
};

// A prize that the user has won but not yet received, with the keys that the app expects.
struct WonPrize {
  FIELD(QString, typ)
  FIELD(int, cnt)
  FIELD(QString, meta_id)  // for packs: their ID in the store
};

Json PackItem(ServerCall& call, const char* name) {
  return call.db.Row(
      R"(select _id as id, pack_name, pack_name as pack_display_name, pack_price, pack_type, 1 as cnt,
           '{server}/pictures/pack_' || _id || '_small.png' as image_url
         from pack_offer where pack_name = ? order by store_order limit 1)",
      {name});
}

// Gives the user a game's rewards. Opens packs right away, and returns their cards for the reply. Like packs
// from the store, they can come with VIP time.
Json PayOut(ServerCall& call, const std::vector<WonPrize>& rewards) {
  Json cards = Json::array();
  for (const WonPrize& reward : rewards) {
    if (reward.typ != "packs") {
      Give(call, call.user, reward.typ, reward.cnt);
      continue;
    }
    GiveVIPBonus(call, FindOffer(call, "pack", reward.meta_id), reward.cnt);
    for (int i = 0; i < reward.cnt; ++i) {
      for (Json& card : OpenPack(call, AddPack(call, call.user, reward.meta_id)))
        cards.push_back(std::move(card));
    }
  }
  if (cards.empty()) return {{"pack", Json::array()}};
  return {{"pack", {{{"cards", std::move(cards)}}}}};
}

// Starts a game and returns whether it was free. The user gets one free game every `interval` seconds; all
// others cost `price` coins.
bool EnterGame(ServerCall& call, const QString& game, int interval, int price) {
  call.db.Run("insert or ignore into free_game values (?, ?, 0)", {call.user, game});
  const bool isFree =
      call.db.Run("update free_game set next = ?1 + ?2 where user = ?3 and game = ?4 and next <= ?1",
                  {call.now, interval, call.user, game});
  if (!isFree) Pay(call, price);
  return isFree;
}

// Returns when the user's next free game is available, in Unix seconds. This can be in the past; 0 means that
// they haven't played yet.
qint64 NextFree(ServerCall& call, const QString& game) {
  return call.db.Number("select next from free_game where user = ? and game = ?", {call.user, game});
}

// Returns the game with this ID. Rejects the request if it is another user's game.
template <class Game>
Game FindGame(ServerCall& call, const char* sql, const QString& id) {
  const auto game = call.db.Find<Game>(sql, {id.toInt()});
  if (!game) Refuse("Game not found.", 404);
  if (game->user != call.user) Refuse("This isn't your game.", 403);
  return *game;
}

// ---- The basketball mini-game

// A row of the table "shot_game".
struct ShotGame {
  FIELD(qint64, id)
  FIELD(int, user)
  FIELD(bool, paid)  // the user has entered the game, which may have been free
  FIELD(bool, free)
  FIELD(int, timer)  // seconds left
  FIELD(bool, claimed)
  FIELD(QString, answer)  // the reply to the user's claim, as JSON
};

ShotGame FindShotGame(ServerCall& call, const QString& id) {
  return FindGame<ShotGame>(call, "select * from shot_game where id = ?", id);
}

// Returns the user's unfinished game, or starts one.
ShotGame CurrentShotGame(ServerCall& call) {
  // Prefers a game that has already been paid for. Users can have two unfinished games, because a guest's
  // game moves to the account that the guest signs in to.
  static const char current[] =
      "select * from shot_game where user = ? and not claimed order by paid desc, id desc";
  if (const auto game = call.db.Find<ShotGame>(current, {call.user})) return *game;
  call.db.Run("insert into shot_game (user, timer) values (?, ?)", {call.user, kShotGameSeconds});
  return call.db.Find<ShotGame>(current, {call.user}).value();
}

Reply ShowShotGame(ServerCall& call) {
  const ShotGame game = CurrentShotGame(call);
  const Json taken = call.db.Rows(
      R"(select number as kick_num, is_goal as "is_goal?", streak, typ, cnt, meta_id from shot
         where game = ? order by number)",
      {game.id});
  Json rewards = Json::array();
  for (const Json& shot : taken) {
    if (shot.contains("typ")) rewards.push_back({{"type", shot["typ"]}, {"count", shot["cnt"]}});
  }
  return Json{{"_id", QString::number(game.id)},
              {"u_id", std::to_string(call.user)},
              {"game_id", "shot"},
              {"entry_fee", kTurnsPrice},
              {"is_free_game", game.free},
              {"next_free_game", NextFree(call, "shot") * 1000},
              {"kicks", taken},
              {"claimed", false},
              {"enabled", true},
              {"rewards", std::move(rewards)},
              {"paid", game.paid},
              {"c_goals_count", taken.empty() ? Json(0) : taken.back()["streak"]},
              {"timer", game.timer},
              {"game_timer", kShotGameSeconds}};
}

Reply EnterShotGame(ServerCall& call) {
  const ShotGame game = FindShotGame(call, call.PathParameter("game"));
  if (game.claimed) Refuse("This game is over.");
  if (game.paid) return {};
  const bool isFree = EnterGame(call, "shot", kFreeShotsWait, kTurnsPrice);
  call.db.Run("update shot_game set paid = 1, free = ? where id = ?", {isFree, game.id});
  return {};
}

// Every made shot wins a prize. There are better prizes for three, five and ten in a row.
Prize PrizeForShot(qint64 game, int number, int streak) {
  if (streak == 10) return {"vip", 24};
  if (streak == 5) return {"packs", 1, kRookie};
  if (streak == 3) return {"coins", 60};
  Dice dice(quint64(game) * 16 + quint64(number));
  const int luck = dice.Roll(100);
  if (luck < 70) return {"coins", 10 + 5 * dice.Roll(4)};
  if (luck < 88) return {"sleeves", 1};
  if (luck < 94) return {"hard_covers", 1};
  return luck < 98 ? Prize{"free_spin", 1} : Prize{"vip", 1};
}

Reply TakeShot(ServerCall& call) {
  const Json& report = call.Attributes();
  const ShotGame game = FindShotGame(call, Text(report, "u_game_id"));
  const int number = int(call.db.Number("select count(*) from shot where game = ?", {game.id})) + 1;
  if (!game.paid) Refuse("Enter this game first.");
  if (game.claimed || number > kShots) Refuse("You're out of shots.");
  const bool isGoal = Number(report, "is_goal");
  const int lastStreak =
      int(call.db.Number("select streak from shot where game = ? order by number desc limit 1", {game.id}));
  const int streak = isGoal ? lastStreak + 1 : 0;
  call.db.Run("insert into shot (game, number, is_goal, streak) values (?, ?, ?, ?)",
              {game.id, number, isGoal, streak});
  // Stores the remaining time reported by the app, unless it is higher than the stored time.
  call.db.Run("update shot_game set timer = max(0, min(timer, ?)) where id = ?",
              {Number(report, "timer"), game.id});
  Json reply = {{"streak_no", streak}, {"kick_num", number}};
  if (isGoal) {
    const Prize prize = PrizeForShot(game.id, number, streak);
    call.db.Run("update shot set typ = ?, cnt = ?, meta_id = ? where game = ? and number = ?",
                {prize.type, prize.count, prize.pack ? Text(PackItem(call, prize.pack), "id") : QString(),
                 game.id, number});
    reply.update({{"type", prize.type}, {"count", prize.count}});
  }
  // If the user missed every shot, there is nothing to claim, so the game ends here.
  if (number == kShots &&
      !call.db.Number("select count(*) from shot where game = ? and is_goal", {game.id})) {
    call.db.Run("update shot_game set claimed = 1 where id = ?", {game.id});
  }
  return reply;
}

Reply ClaimShotGame(ServerCall& call) {
  const ShotGame game = FindShotGame(call, call.PathParameter("game"));
  // If the app repeats its request because the reply was lost, it gets the same reply again, but no second
  // reward.
  if (!game.answer.isEmpty()) return Json::parse(game.answer.toStdString());
  if (!game.paid || game.claimed) Refuse("No rewards to claim.");
  const auto rewards = call.db.All<WonPrize>(
      "select * from shot where game = ? and typ is not null order by number", {game.id});
  Json answer = PayOut(call, rewards);
  call.db.Run("update shot_game set claimed = 1, answer = ? where id = ?", {JsonText(answer), game.id});
  return answer;
}

// ---- The mystery boxes

constexpr Prize kJackpot[] = {{"coins", 5000}, {"packs", 1, "Legends"}, {"vip", 168}, {"hard_covers", 20}};

enum Foul {
  NoFoul = 0,
  UnpaidFoul = 1,  // the user opened a box with a foul, and must pay to play on
  PaidFoul = 2     // the user has paid, but hasn't picked another box yet
};

// A row of the table "mystery_game".
struct MysteryGame {
  FIELD(qint64, id)
  FIELD(int, user)
  FIELD(bool, paid)  // the user has entered the game, which may have been free
  FIELD(bool, free)
  FIELD(int, entries)   // 1 after entering the game, plus 1 for each foul that the user paid for
  FIELD(qint64, until)  // when the game expires, in Unix seconds
  FIELD(bool, ended)
  FIELD(int, point)   // the current level
  FIELD(int, picked)  // number of the box that the user opened last, from 1 to 4
  FIELD(Foul, foul)
  FIELD(QString, boxes)    // the four boxes that the user picked from last, as JSON
  FIELD(QString, rewards)  // the contents of all boxes that the user has opened, as JSON
  FIELD(QString, answer)   // the reply to the user's claim, as JSON
};

Json BoxContents(ServerCall& call, const Prize& prize, int point) {
  Json contents = {{"typ", prize.type}, {"cnt", prize.count}, {"level_no", point}};
  if (prize.pack) {
    const Json item = PackItem(call, prize.pack);
    contents.update({{"meta_id", item["id"]}, {"image_url", item["image_url"]}, {"item_list", {item}}});
  }
  return contents;
}

// Returns a random prize for a box at the given level of the game (from 0 to 50). Prizes get bigger every ten
// levels, and good ones are more likely at every fifth level.
Prize PrizeAt(int point, Dice& dice) {
  const int stage = 1 + point / 10, luck = dice.Roll(100) + (point % 5 ? 0 : 15);
  if (luck < 70) return {"coins", 10 * stage * dice.Between(1, 4)};
  if (luck < 82) return {"sleeves", stage};
  if (luck < 90) return {"hard_covers", 1 + stage / 3};
  if (luck < 97) return {"vip", 2 * stage};
  return {"packs", 1, stage < 3 ? kRookie : kRoyalty};
}

// Fills the four boxes for the game's current level. If the user has paid to play on after a foul, the foul
// stays in box number `foulBox`, and the other boxes contain only prizes. Otherwise `foulBox` is 0.
Json FillBoxes(ServerCall& call, const MysteryGame& game, int foulBox) {
  const int point = game.point;
  Dice dice(quint64(game.id) * 1000 + quint64(point) * 10 + quint64(foulBox));
  const int fouls = foulBox || point % 5 == 0 ? 0 : point < 25 ? 1 : 2;
  QList<Prize> prizes;
  if (point == kLastPoint) {
    prizes = {std::begin(kJackpot), std::end(kJackpot)};
  } else {
    for (int i = 0; i < 4; ++i) prizes << (i < fouls ? Prize{"burst", 1} : PrizeAt(point, dice));
  }
  if (foulBox) prizes.removeFirst();
  for (int i = int(prizes.size()) - 1; i > 0; --i) prizes.swapItemsAt(i, dice.Roll(i + 1));
  if (foulBox) prizes.insert(foulBox - 1, Prize{"burst", 1});
  Json boxes = Json::array();
  for (const Prize& prize : prizes) {
    boxes.push_back(BoxContents(call, prize, point));
    boxes.back()["box_order"] = boxes.size();
  }
  return boxes;
}

Json ShowMystery(ServerCall& call, const MysteryGame& game) {
  Json levels = Json::array();
  Json boxes = Json::parse(game.boxes.toStdString());
  if (!boxes.empty()) {
    const Json level = boxes[0]["level_no"];
    levels.push_back({{"level_no", level}, {"baskets", std::move(boxes)}});
  }
  return {{"_id", QString::number(game.id)},
          {"u_id", std::to_string(call.user)},
          {"game_id", "mystery"},
          {"levels", std::move(levels)},
          {"rewards", Json::parse(game.rewards.toStdString())},
          {"next_conquer_level", game.point},
          {"current_level", game.foul ? game.point : qMax(0, game.point - 1)},
          {"paid", game.paid},
          {"is_free_game", int(game.free)},
          {"game_price", kMysteryPrice},
          {"next_free_game", NextFree(call, "mystery")},
          {"no_of_entrys", game.entries},
          {"is_user_got_fumble", game.foul != NoFoul},
          {"paid_for_fumble", game.foul == PaidFoul},
          {"last_level_claimed", !game.foul && game.point > 0},
          {"last_level_data", {{{"is_fumble", game.foul != NoFoul}, {"box_order", game.picked}}}},
          {"mb_end_time", game.until}};
}

Reply CurrentMystery(ServerCall& call) {
  static const char current[] =
      "select * from mystery_game where user = ? and not ended and (not paid or until > ?)"
      " order by paid desc, id desc";
  if (const auto game = call.db.Find<MysteryGame>(current, {call.user, call.now}))
    return ShowMystery(call, *game);
  call.db.Run("insert into mystery_game (user) values (?)", {call.user});
  return ShowMystery(call, call.db.Find<MysteryGame>(current, {call.user, call.now}).value());
}

MysteryGame FindMystery(ServerCall& call, const QString& id) {
  return FindGame<MysteryGame>(call, "select * from mystery_game where id = ?", id);
}

void CheckGameRunning(ServerCall& call, const MysteryGame& game) {
  if (!game.paid) Refuse("Enter this game first.");
  if (game.ended) Refuse("This game is over.");
  if (game.until <= call.now) Refuse("This game has expired.");
}

Reply EnterMystery(ServerCall& call) {
  const MysteryGame game = FindMystery(call, call.PathParameter("game"));
  if (game.ended) Refuse("This game is over.");
  if (game.paid) return {};
  const bool isFree = EnterGame(call, "mystery", kFreeMysteryWait, kMysteryPrice);
  call.db.Run("update mystery_game set paid = 1, free = ?, entries = 1, until = ? where id = ?",
              {isFree, call.now + kMysteryTime, game.id});
  RecordActivity(call, call.user, "mystery_box_count");
  return {};
}

Reply PickBox(ServerCall& call) {
  const Json& request = call.Attributes();
  call.RequireSelf(Text(request, "user_id"));
  const MysteryGame game = FindMystery(call, Text(request, "game_id"));
  CheckGameRunning(call, game);
  const int order = int(Number(request, "order"));
  // If the app repeats its request because the reply was lost, it gets the same reply again.
  if (!game.foul && game.point && Number(request, "level_no") == game.point - 1 && order == game.picked)
    return ShowMystery(call, game);
  if (game.point > kLastPoint || Number(request, "level_no") != game.point)
    Refuse("This level isn't available.");
  if (order < 1 || order > 4 || (game.foul == PaidFoul && order == game.picked))
    Refuse("You can't pick this box.");
  Json boxes;
  if (game.foul == UnpaidFoul) {
    // The user opened a box with a foul, and left the game instead of paying to play on. Whichever box they
    // open now contains the same foul, so leaving doesn't help them.
    boxes = Json::parse(game.boxes.toStdString());
    std::swap(boxes[size_t(order - 1)], boxes[size_t(game.picked - 1)]);
    for (size_t i = 0; i < boxes.size(); ++i) boxes[i]["box_order"] = i + 1;
  } else {
    boxes = FillBoxes(call, game, game.foul ? game.picked : 0);
  }
  const Json& box = boxes[size_t(order - 1)];
  const bool isFoul = box["typ"] == "burst";
  Json rewards = Json::parse(game.rewards.toStdString());
  if (!isFoul) rewards.push_back(box);
  call.db.Run("update mystery_game set point = ?, picked = ?, foul = ?, boxes = ?, rewards = ? where id = ?",
              {game.point + !isFoul, order, isFoul ? UnpaidFoul : NoFoul, JsonText(boxes), JsonText(rewards),
               game.id});
  return ShowMystery(call, FindMystery(call, Text(request, "game_id")));
}

Reply AnswerFoul(ServerCall& call) {
  const Json& request = call.Attributes();
  call.RequireSelf(Text(request, "user_id"));
  const MysteryGame game = FindMystery(call, Text(request, "game_id"));
  const bool playsOn = Number(request, "re_entry");
  // If the app repeats its request because the reply was lost, it gets the same reply again.
  if (playsOn ? game.foul == PaidFoul : game.foul == UnpaidFoul && game.ended) return {};
  CheckGameRunning(call, game);
  if (game.foul != UnpaidFoul) Refuse("You're not in foul trouble.");
  if (!playsOn) {
    call.db.Run("update mystery_game set ended = 1 where id = ?", {game.id});
    return {};
  }
  Pay(call, kFoulPrices[qMin<qint64>(game.entries, std::size(kFoulPrices) - 1)]);
  call.db.Run("update mystery_game set foul = ?, entries = entries + 1 where id = ?", {PaidFoul, game.id});
  return {};
}

Reply ClaimMystery(ServerCall& call) {
  const MysteryGame game = FindMystery(call, call.PathParameter("game"));
  if (!game.answer.isEmpty()) return Json::parse(game.answer.toStdString());
  CheckGameRunning(call, game);
  if (game.foul == UnpaidFoul) Refuse("Pay to stay in the game.");
  const auto rewards = FromJson<std::vector<WonPrize>>(game.rewards.toUtf8()).value();
  if (rewards.empty()) Refuse("No rewards to claim.");
  Json answer = PayOut(call, rewards);
  call.db.Run("update mystery_game set ended = 1, answer = ? where id = ?", {JsonText(answer), game.id});
  return answer;
}

Reply MysteryStatus(ServerCall& call) {
  Json prices = Json::array();
  for (int price : kFoulPrices) prices.push_back({{"no_of_entry", prices.size() + 1}, {"coins", price}});
  const qint64 next = NextFree(call, "mystery");
  return Json{{"free_game", next <= call.now},
              {"can_rentry", 1},
              {"re_entry_coins", kMysteryPrice},
              {"free_game_time", next},
              {"rentryData", std::move(prices)}};
}

// Lists the best rewards that the boxes can contain, one of each type.
Reply MysteryRewards(ServerCall& call) {
  Json list = Json::array();
  for (const Prize& prize : kJackpot) {
    Json row = {{"type", prize.type}, {"cnt", prize.count}};
    if (prize.pack) {
      row["item_list"] = {PackItem(call, prize.pack)};
      if (call.Query("type") != "jackpot") {
        for (const char* name : {kRookie, kRoyalty}) row["item_list"].push_back(PackItem(call, name));
      }
    }
    if (row["type"] == "hard_covers") row["type"] = "covers";
    list.push_back(std::move(row));
  }
  return list;
}

// ---- The spin wheel

// The three possible prizes for each segment of the wheel.
constexpr Prize kWheel[kSegments][3] = {{{"coins", 50}, {"coins", 80}, {"coins", 60}},
                                        {{"sleeves", 2}, {"sleeves", 3}, {"hard_covers", 1}},
                                        {{"xp", 40}, {"xp", 80}, {"xp", 60}},
                                        {{"packs", 1, kRookie}, {"coins", 150}, {"packs", 1, kRookie}},
                                        {{"coins", 100}, {"free_spin", 1}, {"coins", 120}},
                                        {{"cards", 1}, {"cards", 1}, {"cards", 1}},
                                        {{"free_spin", 1}, {"sleeves", 4}, {"coins", 90}},
                                        {{"vip", 2}, {"coins", 250}, {"hard_covers", 2}}};

Json Segment(ServerCall& call, bool vip, int number) {
  const int turn = int(call.db.Number("select turn from wheel_turn where user = ? and vip = ? and number = ?",
                                      {call.user, vip, number}));
  Dice dice(quint64(call.user) * 10000 + quint64(turn) * 20 + quint64(vip) * 10 + quint64(number));
  Prize prize = kWheel[number - 1][(dice.Roll(3) + turn) % 3];
  // The VIP wheel has better packs and cards, and doubles all other prizes except coins and free spins. If it
  // doubled those, too, users could win more than they pay for their spins.
  if (vip && prize.pack)
    prize.pack = kRoyalty;
  else if (vip && !QStringList{"cards", "coins", "free_spin"}.contains(prize.type))
    prize.count *= 2;
  Json segment = Json::object();
  if (QString(prize.type) == "cards") {
    const Json designs = call.db.Rows(
        "select *, card_meta_id as _id from design where album_id = '1' and kind = ? and card_limit = "
        "'99999'",
        {vip ? "rare" : "base"});
    segment = designs[size_t(dice.Roll(int(designs.size())))];
  }
  segment.update({{"section_no", number},
                  {"type", prize.type},
                  {"value", prize.count},
                  {"count", prize.count},
                  {"is_special_rew", number == kSegments}});
  if (prize.pack) {
    const Json item = PackItem(call, prize.pack);
    segment.update(
        {{"_id", item["id"]}, {"image_url", item["image_url"]}, {"pack_display_name", item["pack_name"]}});
  }
  return segment;
}

Json WheelInfo(ServerCall& call, bool vip) {
  Json list = Json::array();
  for (int number = 1; number <= kSegments; ++number) list.push_back(Segment(call, vip, number));
  return {
      {"spin_wheel_id", vip ? "vip" : "regular"}, {"vip", vip ? 1 : 0}, {"spin_wheel_data", std::move(list)}};
}

int Spins(ServerCall& call) {
  return int(call.db.Number("select spins from user where id = ?", {call.user}));
}

Reply ShowWheels(ServerCall& call) {
  return Json{
      {"regular", WheelInfo(call, false)},
      {"vip", WheelInfo(call, true)},
      {"userSpinInfo", {{"available_spins", Spins(call)}, {"next_spin_time", NextFree(call, "spin")}}},
      {"buy_price", kSpinsPrice},
      {"no_of_spins", kSpinsSold}};
}

// Rejects the request if its wheel doesn't exist, or if it is for VIP members and the user isn't one.
void CheckWheelAccess(ServerCall& call) {
  const QString id = Text(call.Attributes(), "spin_wheel_id");
  if (id != "vip" && id != "regular") Refuse("Wheel not found.", 404);
  if (id == "vip" && !IsVip(call)) Refuse("This wheel is for VIP members only.", 403);
}

// The app decides which segment the wheel stops on, but the server decides which prize the user wins there.
// The segment then gets a new prize.
Reply ClaimSpin(ServerCall& call) {
  CheckWheelAccess(call);
  const bool vip = Text(call.Attributes(), "spin_wheel_id") == "vip";
  const int number = int(Number(call.Attributes(), "section_no"));
  if (number < 1 || number > kSegments) Refuse("The wheel only has 8 segments.");
  if (!Take(call, "free_spin", 1)) Refuse("You're out of spins.");
  // Starts the countdown to the next free spin, unless it is already running.
  call.db.Run("insert or ignore into free_game values (?, 'spin', ?)", {call.user, call.now + kFreeSpinWait});

  const Json won = Segment(call, vip, number);
  const QString type = Text(won, "type");
  Json packs = Json::array();
  if (type == "cards") {
    PrintCard(call, Text(won, "card_meta_id"), call.user);
  } else if (type == "packs") {
    for (int i = 0; i < Number(won, "value"); ++i) {
      const int pack = AddPack(call, call.user, Text(won, "_id"));
      packs.push_back({{"pack_info", PackInfo(call, Text(won, "_id"), pack)},
                       {"cards", CardsInPack(call, pack)},
                       {"pack_ids", {std::to_string(pack)}}});
    }
  } else {
    Give(call, call.user, type, int(Number(won, "value")));
  }
  RecordActivity(call, call.user, "spin_wheel");
  call.db.Run("insert into wheel_turn values (?, ?, ?, 1) on conflict do update set turn = turn + 1",
              {call.user, vip, number});
  Json next = Segment(call, vip, number);
  next["next_spin_time"] = NextFree(call, "spin");
  next["reward_res"] = {{"pack", std::move(packs)}};
  return next;
}

Reply FetchFreeSpin(ServerCall& call) {
  if (!call.db.Run("delete from free_game where user = ? and game = 'spin' and next <= ?",
                   {call.user, call.now}))
    Refuse("Your next free spin isn't ready yet.");
  Give(call, call.user, "free_spin", 1);
  return Json{{"available_spins", Spins(call)}, {"next_spin_time", 0}};
}

Reply BuySpins(ServerCall& call) {
  CheckWheelAccess(call);
  Pay(call, kSpinsPrice);
  Give(call, call.user, "free_spin", kSpinsSold);
  return Json(Spins(call));
}

}  // namespace

void AddMiniGames(Calls& calls) {
  calls.db.CreateTables(R"(
    create table if not exists free_game (
      user integer, game text, next integer, primary key (user, game)) without rowid;
    create table if not exists shot_game (
      id integer primary key autoincrement, user integer, paid integer default 0, free integer default 0,
      timer integer, claimed integer default 0, answer text);
    create index if not exists shot_game_user on shot_game (user);
    create table if not exists shot (
      game integer, number integer, is_goal integer, streak integer, typ text, cnt integer, meta_id text,
      primary key (game, number)) without rowid;
    create table if not exists mystery_game (
      id integer primary key autoincrement, user integer, paid integer default 0, free integer default 0,
      entries integer default 0, until integer default 0, ended integer default 0, point integer default 0,
      picked integer default 0, foul integer default 0, boxes text default '[]', rewards text default '[]',
      answer text);
    create index if not exists mystery_game_user on mystery_game (user);
    create table if not exists wheel_turn (
      user integer, vip integer, number integer, turn integer, primary key (user, vip, number)) without rowid;
  )");
  calls.db.IncludeInMerge({"shot_game", "mystery_game"});
  calls.db.ExcludeFromMerge({"free_game", "wheel_turn"});
#define GAMES "/achievements-host/achievements/mobile/api"
  calls.Get(GAMES "/mini-game", [](ServerCall&) -> Reply {
    return Json{
        {{"_id", "shot"}, {"name", "Zer Izod"}, {"key", "kick-tac-toe"}, {"active", true}, {"order", 1}},
        {{"_id", "mystery"},
         {"name", "Mystery Box"},
         {"key", "mystery-box"},
         {"active", true},
         {"order", 2}}};
  });
  calls.Get(GAMES "/user-kick-tac-toe", ShowShotGame);
  calls.Put(GAMES "/user-kick-tac-toe/:game/pay", EnterShotGame);
  calls.Post(GAMES "/user-kick-tac-toe/kicks", TakeShot);
  calls.Put(GAMES "/user-kick-tac-toe/:game/claim", ClaimShotGame);

  calls.Get("/achievements-host/v3/user-mystery-game/status", MysteryStatus);
  calls.Get("{remoteConfigURLForMysteryGame}/jackpotRewards", MysteryRewards);
  calls.Get(GAMES "/user-mystery-game", CurrentMystery);
  calls.Put(GAMES "/user-mystery-game/levels", PickBox);
  calls.Put(GAMES "/user-mystery-game/payForFumble", AnswerFoul);
  calls.Put(GAMES "/user-mystery-game/:game/pay", EnterMystery);
  calls.Put(GAMES "/user-mystery-game/:game/claim", ClaimMystery);
#undef GAMES

  calls.Get("{remoteConfigURLForSpinWheel}", ShowWheels);
  calls.Post("{remoteConfigURLForSpinWheel}", ClaimSpin);
  calls.Post("{remoteConfigURLForClaimFreeSpin}", FetchFreeSpin);
  calls.Post("{remoteConfigURLForPurchaseSpin}", BuySpins);
}
