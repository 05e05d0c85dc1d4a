#include "gameserver/ledger.h"

#include "gameserver/packs.h"

int LevelStart(int level) { return 50 * (level - 1) * level; }

int Payee(ServerCall& call, int user) {
  return int(call.db.Number("select iif(joined, joined, id) from user where id = ?", {user}));
}

void Pay(ServerCall& call, int coins) {
  if (coins < 0) Refuse("This price is not valid.");
  if (!call.db.Run("update user set coins = coins - ?1 where id = ?2 and coins >= ?1", {coins, call.user})) {
    Refuse("You don't have enough coins.");
  }
}

void Give(ServerCall& call, int user, const QString& type, int count, const QString& item) {
  const QString kind = type.toLower();
  const auto add = [&](const char* sql) { call.db.Run(sql, {count, user}); };
  if (kind == "coins") {
    add("update user set coins = coins + ? where id = ?");
  } else if (kind == "xp") {
    add("update user set xp = xp + ? where id = ?");
    int level = int(call.db.Number("select level from user where id = ?", {user}));
    const int xp = int(call.db.Number("select xp from user where id = ?", {user}));
    while (level < lastLevel && xp >= LevelStart(level + 1)) ++level;
    call.db.Run("update user set level = ? where id = ?", {level, user});
  } else if (kind == "vip") {
    call.db.Run("update user set vip_until = max(vip_until, ?) + ? where id = ?",
                {call.now, count * 3600, user});
  } else if (kind == "hard_covers") {
    add("update user set i_cvrs = i_cvrs + ? where id = ?");
  } else if (kind == "sleeves") {
    add("update user set b_cvrs = b_cvrs + ? where id = ?");
  } else if (kind == "free_spin") {
    add("update user set spins = spins + ? where id = ?");
  } else if (kind == "packs") {
    for (int i = 0; i < count; ++i) AddPack(call, user, item);
  } else if (kind == "boxes") {
    for (int i = 0; i < count; ++i) AddBox(call, user, item);
  } else {
    throw std::runtime_error("no such reward: " + type.toStdString());
  }
}

void GiveAll(ServerCall& call, int user, const Json& rewards) {
  for (const Json& reward : rewards) {
    Give(call, user, Text(reward, "type"), int(Number(reward, "count")), Text(reward, "meta_id"));
  }
}

bool IsVip(ServerCall& call) {
  return call.db.Number("select vip_until from user where id = ?", {call.user}) > call.now;
}
