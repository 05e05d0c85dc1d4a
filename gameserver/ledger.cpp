#include "gameserver/ledger.h"

#include "api/models/reward.h"
#include "gameserver/activities.h"
#include "gameserver/packs.h"

int CurrentAccountOf(ServerCall& call, int user) {
  return int(call.db.Number("select iif(joined, joined, id) from user where id = ?", {user}));
}

// Maps reward types to the columns of the table "user" that store the balances. For each of them, another
// column, such as "coins_spent", counts what the user has spent.
static const QMap<QString, QString> kBalanceColumns = {
    {"coins", "coins"}, {"hard_covers", "i_cvrs"}, {"sleeves", "b_cvrs"}, {"free_spin", "spins"}};

bool Take(ServerCall& call, const QString& type, int count) {
  const QString sql = QString(R"(update user set %1 = %1 - ?1, %1_spent = %1_spent + ?1
                                 where id = ?2 and %1 >= ?1)")
                          .arg(kBalanceColumns[type]);
  return call.db.Run(qPrintable(sql), {count, call.user});
}

void TakeBack(ServerCall& call, int user, const QString& type, int count, int kept) {
  call.db.Run(qPrintable(QString(R"(update user set %1 = max(0, %1 - max(0, ? - max(?, %1_spent)))
                                    where id = ? and %1_spent is not null)")
                             .arg(kBalanceColumns[type])),
              {count, kept, user});
}

void Pay(ServerCall& call, int coins) {
  if (coins < 0) Refuse("This price isn't valid.");
  if (!Take(call, "coins", coins)) Refuse("You don't have enough coins.");
}

void Refund(ServerCall& call, int user, int coins) {
  call.db.Run("update user set coins = coins + ?1, coins_spent = coins_spent - ?1 where id = ?2",
              {coins, user});
}

void Give(ServerCall& call, int user, const QString& type, int count, const QString& item) {
  using enum CommonRewardType;
  const RewardKind* kind = RewardKind::Find(type);
  switch (kind ? kind->type : Trades) {  // no default, so that the compiler warns about missing types
    case Coins:
    case HardCovers:
    case Sleeves:
    case FreeSpin:
      call.db.Run(
          qPrintable(
              QString("update user set %1 = %1 + ? where id = ?").arg(kBalanceColumns[kind->serverName])),
          {count, user});
      return;
    case XP:
      return AddXP(call, user, count);
    case VIP:
      call.db.Run("update user set vip_until = max(vip_until, ?) + ? where id = ?",
                  {call.now, count * 3600, user});
      return;
    case Pack:
      for (int i = 0; i < count; ++i) AddPack(call, user, item);
      return;
    case Box:
      for (int i = 0; i < count; ++i) AddBox(call, user, item);
      return;
    case Cards:
    case Fumble:
    case PhysicalBox:
    case Level:
    case Trades:
      throw std::runtime_error("no such reward: " + type.toStdString());
  }
}

void GiveAll(ServerCall& call, int user, const Json& rewards) {
  for (const Json& reward : rewards) {
    Give(call, user, Text(reward, "type"), int(Number(reward, "count")), Text(reward, "meta_id"));
  }
}

void AddUnclaimedAdCoins(ServerCall& call, int user, int coins, bool isForVideo) {
  call.db.Run(isForVideo ? "update user set video_ad = video_ad + ? where id = ?"
                         : "update user set offer_wall = offer_wall + ? where id = ?",
              {coins, user});
}

bool ClaimAdCoins(ServerCall& call) {
  return call.db.Run(
      R"(update user set coins = coins + offer_wall + video_ad, offer_wall = 0, video_ad = 0
         where id = ? and offer_wall + video_ad > 0)",
      {call.user});
}

void MergeBalances(ServerCall& call, int guest) {
  call.db.Run(
      R"(update user as u
         set coins = u.coins + g.coins, b_cvrs = u.b_cvrs + g.b_cvrs, i_cvrs = u.i_cvrs + g.i_cvrs,
           spins = u.spins + g.spins, offer_wall = u.offer_wall + g.offer_wall, packs = u.packs + g.packs,
           boxes = u.boxes + g.boxes, trades = u.trades + g.trades, video_ad = u.video_ad + g.video_ad,
           vip_multiplier = max(u.vip_multiplier, g.vip_multiplier),
           coins_spent = u.coins_spent + g.coins_spent, b_cvrs_spent = u.b_cvrs_spent + g.b_cvrs_spent,
           i_cvrs_spent = u.i_cvrs_spent + g.i_cvrs_spent, spins_spent = u.spins_spent + g.spins_spent,
           vip_until = iif(g.vip_until > ?3, max(u.vip_until, ?3) + g.vip_until - ?3, u.vip_until)
         from user g where u.id = ?1 and g.id = ?2)",
      {call.user, guest, call.now});
  AddXP(call, call.user, int(call.db.Number("select xp from user where id = ?", {guest})));
}

bool IsVip(ServerCall& call) {
  return call.db.Number("select vip_until from user where id = ?", {call.user}) > call.now;
}
