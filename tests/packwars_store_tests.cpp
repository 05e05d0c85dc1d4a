#include "engine/stage.h"
#include "packwars/packwars_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "tests/shopper.h"

namespace {

// One who has fought before. Nobody of the league comes to fight him.
Shopper AtTheBattles(Phone& phone) {
  phone.Server().Visit([](Database& db) {
    const QString he = db.Text("select id from user where email_id = 'demo@example.com'");
    db.Run("update user set is_pack_battle = 1, pft = 0 where id = ?", {he.toInt()});
    db.Run("replace into battle_arrival values (?, now() + 1000000)", {he.toInt()});
  });
  const Shopper shopper(phone);
  phone.Tap("HOME").Tap("PACK WARS");
  return shopper;
}

// A battle that he has fought against somebody of the league, each round won (W), lost (L) or drawn (D).
QString Fought(Phone& phone, const QString& rounds) {
  QString battle;
  phone.Server().Visit([&](Database& db) {
    const int he = Me().user_id.toInt();
    const int other = int(db.Number("select min(id) from collector"));
    db.Run(R"(insert into battle (offer, one, two, joined, created, until, ended, seen_one)
              values ('5903', ?, ?, 1, now(), now(), now(), 1))",
           {he, other});
    battle = QString::number(db.LastId());
    for (int i = 0; i < rounds.size(); ++i)
      db.Run(R"(insert into battle_round values (?1, ?2,
                  (select id from copy where user = ?3 order by id desc limit 1 offset ?2 * 3),
                  (select id from copy where user = ?4 order by id limit 1 offset ?2 * 3),
                  'strength', 'hands', ?5))",
             {battle.toInt(), i + 1, he, other,
              rounds[i] == 'W'   ? he
              : rounds[i] == 'L' ? other
                                 : 0});
  });
  return battle;
}

}  // namespace

TEST(PackwarsStore, SumsABattleUp) {
  Phone phone;
  AtTheBattles(phone);
  const struct {
    const char *rounds, *title;
    std::vector<const char*> counts;
  } battles[] = {
      {"WWLWL", "YOU WON", {"3 ROUNDS", "2 ROUNDS"}},
      {"LWLDL", "YOU LOST", {"1 ROUND", "3 ROUNDS"}},
      {"WLDLW", "GAME DRAWN", {"2 ROUNDS"}},
      {"WWWWW", "YOU WON", {"5 ROUNDS"}},
      {"LLLLL", "YOU LOST", {"5 ROUNDS"}},
      {"DDDDD", "GAME DRAWN", {"0 ROUNDS"}},
      {"DWDDD", "YOU WON", {"1 ROUND"}},
  };
  for (const auto& [rounds, title, counts] : battles) {
    SCOPED_TRACE(rounds);
    phone.Sees("START PACK BATTLE");
    PackwarsViewController::Get()->landing->GetSummary(Fought(phone, rounds), true);
    phone.Sees("BATTLE SUMMARY").Wait(0.8).Picture(QString(rounds) + "-1").DoesNotSee(title).Sees(title);
    phone.Wait(3);
    for (const char* count : counts) phone.Sees(count);
    phone.Picture(rounds);
    Stage::Get()->Window()->resize(1400, 788);
    phone.Wait(0.5).Picture(QString("wide-") + rounds);
    Stage::Get()->Window()->resize(540, 960);
    phone.Wait(0.5)
        .DoesNotSee("STRENGTH")
        .Tap("round 2")
        .Sees("STRENGTH")
        .Wait(1)
        .Picture(QString(rounds) + "-turned");
    phone.Tap("CLOSE").Wait(1).DoesNotSee("SUMMARY");
  }
}
