#include "api/api_handler.h"
#include "api/me.h"
#include "api/settings.h"
#include "engine/luck.h"
#include "packwars/packwars_view_controller.h"
#include "packwars/running_view_panel.h"
#include "shell/navigation/scene_controller.h"
#include "tests/phone.h"
#include "tests/player.h"

namespace {

// The cards of a battle, from where they are dealt: all five values of each card, for both sides.
struct Dealt {
  std::array<int, 5> mine, his;
};

// Somebody who has brought a pack to the arena. Nobody of the league comes, so he meets the simulated one.
struct Bout {
  explicit Bout(const Dealt& values, bool isFirst = false) {
    phone.PlayAs("BoldFalcon");
    phone.Server().Visit([&](Database& db) {
      // As many cards as one wants, whose values are known.
      db.Script("create table dealt (side, place, card)");
      for (int i = 0; i < 10; ++i) {
        const int value = (i < 5 ? values.mine : values.his)[size_t(i % 5)];
        db.Run(
            "insert into dealt select ?1, ?2, card_meta_id from design order by card_meta_id limit 1 offset "
            "?3 * 17",
            {i / 5, i % 5, i});
        db.Run(
            R"(update design set speed = ?1, skill = ?1 + 1, power = ?1 + 2, hands = ?1 + 3, strength = ?1 + 4
                  where card_meta_id = (select card from dealt where side = ?2 and place = ?3))",
            {value, i / 5, i % 5});
      }
      db.Script(R"(create trigger deal after insert on battle begin
        update copy set card_meta_id = (select card from dealt where side = 0 and place = copy.id % 5) where pack = new.pack_one;
        update copy set card_meta_id = (select card from dealt where side = 1 and place = copy.id % 5) where pack = new.pack_two;
        end)");
      db.Run("update user set coins = 20000, is_pack_battle = ? where id = ?", {!isFirst, Me().user_id});
      db.Run("replace into battle_arrival values (?, now() + 1000000)", {Me().user_id});
    });
    Player player{phone.Server()};
    player.token = APIHandler::GetInstance()->GetAuthToken().toStdString();
    player.secret = Settings::AppSecret().toUtf8();
    player.appId = Settings::AppId().toUtf8();
    const Json bought =
        player.Data("POST", "/inventory/v3/buy/with/coin",
                    {{"attributes", {{"item_id", "5902"}, {"type", "pack"}, {"quantity", 1}}}})["pack_info"];
    SceneController::Get()->SwitchScene(SceneType::PackwarScene);
    phone.Sees("LEADERBOARD").Wait(2);
    PackwarsViewController::Get()->StartBattle(
        *FromJson<PackDetail>(QByteArray::fromStdString(bought.dump())));
  }
  Phone phone;
};

}  // namespace

TEST(PackwarsArena, ARoundIsWon) {
  Bout bout({{900, 810, 820, 830, 840}, {700, 710, 720, 730, 740}});
  Phone& phone = bout.phone;
  phone.Wait(1)
      .Picture("01-lobby")
      .Sees("VS")
      .Picture("02-versus")
      .Sees("YOUR TURN TO PLACE A CARD")
      .Wait(1)
      .Picture("03-turn");
  phone.Tap("hand 1").Wait(1).Picture("04-card").Tap("POWER").Tap("SKILL").Wait(1).Picture("05-values");
  phone.Tap("CONFIRM").Wait(1).Picture("06-waiting");
  const auto* arena = FindBelow<RunningViewPanel>(Stage::Get()->Canvas());
  ASSERT_TRUE(phone.GetHand().PassUntil([&] { return arena->GetMoment() == RunningViewPanel::Decided; }));
  for (int i = 0; i < 13; ++i) phone.Picture(QString("1%1-end").arg(i, 2, 10, QChar('0'))).Wait(0.4);
  ASSERT_TRUE(phone.GetHand().PassUntil([&] { return arena->GetMoment() == RunningViewPanel::MyTurn; }));
  phone.Wait(1)
      .Picture("30-answer")
      .Tap("hand 3")
      .Wait(1)
      .Picture("31-answer")
      .Tap("CONFIRM")
      .Wait(1)
      .Picture("32-met");
}
