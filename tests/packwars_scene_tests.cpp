#include "api/api_handler.h"
#include "api/me.h"
#include "api/settings.h"
#include "packwars/packwars_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "tests/phone.h"
#include "tests/player.h"

namespace {

// One who has bought a pack for a battle, and stands before his first one or not. Nobody of the league comes,
// so he meets the simulated opponent.
struct Challenger {
  explicit Challenger(bool isFirst = false) {
    phone.PlayAs("BoldFalcon");
    phone.Server().Visit([&](Database& db) {
      db.Run("update user set coins = 20000, is_pack_battle = ? where id = ?", {!isFirst, Me().user_id});
      db.Run("replace into battle_arrival values (?, now() + 1000000)", {Me().user_id});
    });
    Player player{phone.Server()};
    player.token = APIHandler::GetInstance()->GetAuthToken().toStdString();
    player.secret = Settings::AppSecret().toUtf8();
    player.appId = Settings::AppId().toUtf8();
    player.Data("POST", "/inventory/v3/buy/with/coin",
                {{"attributes", {{"item_id", "5902"}, {"type", "pack"}, {"quantity", 1}}}});
    phone.Tap("PACK WARS");
  }
  Phone& TakePack() { return phone.Tap("START PACK BATTLE").Tap("MY PACKS").Tap("FIGHT").Sees("HANG TIGHT"); }
  Phone phone;
};

}  // namespace

TEST(PackWarsScene, WelcomesWhoHasNeverFought) {
  Challenger newcomer(true);
  Phone& phone = newcomer.phone;
  phone.Sees("START PACK BATTLE")
      .Wait(1.5)
      .Picture("landing")
      .Sees("WELCOME TO THE PACK WARS")
      .Picture("welcome");
  phone.Back()
      .Wait(1)
      .DoesNotSee("WELCOME")
      .Tap("info")
      .Sees("HOW A BATTLE GOES")
      .Wait(1)
      .Picture("info")
      .Tap("close");
  phone.Tap("HOME").Sees("EXIT\nPACK BATTLE ?").Tap("YES").Tap("PACK WARS").Wait(5).DoesNotSee("WELCOME");
}

TEST(PackWarsScene, ShowsHowAllPlayersStand) {
  Phone phone;
  phone.PlayAs("BoldFalcon");
  phone.Server().Visit([](Database& db) {
    // Two pages, but for the user's own place on the second one.
    db.Script(R"(
      insert into user (created, nick_name, on_boarding_v2)
        with recursive n(i) as (select 1 union all select i + 1 from n where i < 60) select now(), 'Rival' || i, 1 from n;
      insert or replace into warrior select id, 60 + id, 10, 0 from user where nick_name like 'Rival%')");
    db.Run("insert or replace into warrior values (?, 4, 2, 1)", {Me().user_id});
    db.Run("update user set is_pack_battle = 1 where id = ?", {Me().user_id});
  });
  phone.Tap("PACK WARS").Sees("START PACK BATTLE").Wait(2).Picture("figures");
  phone.Tap("LEADERBOARD").Sees("BOLDFALCON").Wait(1).Picture("wins");
  phone.Tap("BOLDFALCON").Sees("67%").Wait(1).Picture("card").Back().Wait(1).DoesNotSee("67%");
  // A page that doesn't come leaves what is there, and can be asked for again.
  phone.Server().Break("GET /battle-leaders", Fault::Cut);
  phone.ScrollTo("RELOAD").Sees("RIVAL12").Wait(1).Picture("refused").Server().Mend();
  phone.Tap("RELOAD").ScrollTo("RIVAL1");
  phone.Tap("WIN %").Sees("BOLDFALCON").Wait(1).Picture("percent");
}
