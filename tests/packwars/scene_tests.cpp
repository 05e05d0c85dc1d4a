#include "tests/warrior.h"

TEST(PackWarsScene, WelcomesNewUsersOnlyOnce) {
  Warrior newUser(true);
  Phone& phone = newUser.phone;
  phone.Tap("PACK WARS")
      .Sees("START PACK BATTLE")
      .Wait(1.5)
      .Picture("landing")
      .Sees("WELCOME TO PACK WARS")
      .Picture("welcome");
  phone.Back()
      .Wait(1)
      .DoesNotSee("WELCOME")
      .Tap("info")
      .Sees("HOW BATTLES WORK")
      .Wait(1)
      .Picture("info")
      .Tap("close");
  phone.Tap("HOME").Sees("EXIT\nPACK BATTLE ?").Tap("YES").Tap("PACK WARS").Wait(5).DoesNotSee("WELCOME");
}

TEST(PackWarsScene, ShowsTheLeaderboards) {
  Phone phone;
  phone.PlayAs("BoldFalcon");
  phone.Server().WithDatabase([](Database& db) {
    // Adds enough users for two leaderboard pages. The user's own rank is on the second page.
    db.RunScript(R"(
      insert into user (created, nick_name, on_boarding_v2)
        with recursive n(i) as (select 1 union all select i + 1 from n where i < 60) select now(), 'Rival' || i, 1 from n;
      insert or replace into warrior select id, 60 + substr(nick_name, 6), 10, 5 from user where nick_name like 'Rival%')");
    db.Run("insert or replace into warrior values (?, 4, 2, 1)", {Me().user_id});
    db.Run("update user set is_pack_battle = 1 where id = ?", {Me().user_id});
  });
  const QString page = "GET /battle-leaders";
  phone.Server().Break(page, Fault::Refuse);  // the first tab must work without the leaderboard
  phone.Tap("PACK WARS").Sees("START PACK BATTLE").Wait(2).DoesNotSee("WARNING").Picture("figures");
  // A win is worth three points, a tie one.
  const QString rank =
      QString::number(1 + phone.Count("select count(*) from warrior w join user on id = w.user where active "
                                      "and (3 * won + drawn, won, -w.user) > (13, 4, -?)"));
  phone.Sees(rank + " 4 2").Sees("RANK WON LOST").Server().EndFaults();
  for (const auto& [name, size] : {std::pair("tall", QSize(400, 900)), {"wide", QSize(1400, 788)}}) {
    Stage::Get()->Window()->resize(size);
    phone.Wait(1).Picture(name);
  }
  phone.Tap("LEADERBOARD").Sees(rank + " BOLDFALCON 4").Sees("4 RIVAL57 117").Wait(1).Picture("wins");
  phone.Tap("BOLDFALCON").Sees("4 2 67%").Sees("WON LOST WIN RATE").Wait(1).Picture("card");
  phone.Back().Wait(1).DoesNotSee("67%").Tap("RIVAL57").Sees("117 10 92%").Back().Wait(1);
  // If a leaderboard page fails to load, the rows above it stay visible, and the user can reload the page.
  phone.Server().Break(page, Fault::Disconnect);
  phone.ScrollTo("RELOAD").Sees("RIVAL12").Wait(1).Picture("refused").Server().Break(page, Fault::Refuse);
  phone.Tap("RELOAD").Tap("OK").Sees("RIVAL12").Server().EndFaults();
  phone.Tap("RELOAD").ScrollTo("RIVAL1");
  phone.Tap("WIN %").Sees("BOLDFALCON 67%").Sees("RIVAL60 92%").Wait(1).Picture("percent");
}

// The user's last battle ended before any rounds were played.
TEST(PackWarsScene, OpensEvenIfTheLastBattleHadNoRounds) {
  Warrior warrior;
  warrior.phone.Server().WithDatabase([](Database& db) {
    db.Run(R"(insert into battle (offer, one, two, joined, created, until, ended)
              select '5902', ?, min(id), 1, now(), now(), now() from collector)",
           {Me().user_id});
  });
  warrior.phone.Tap("PACK WARS").Sees("STREET CLASH").Wait(2).Back().Wait(1);
  warrior.HasSettled();
}
