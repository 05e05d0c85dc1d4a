#pragma once
#include "api/me.h"
#include "gameserver/core/database.h"
#include "packwars/running_view_panel.h"
#include "shell/at_sound_manager.h"
#include "shell/busy_indicator.h"
#include "tests/fighter.h"
#include "tests/phone.h"

// A user who plays pack battles by tapping buttons. Unless AllowOpponents() is called, no collector (a user
// simulated by the server) joins, so the app simulates the opponent.
class Warrior {
 public:
  explicit Warrior(bool isFirstBattle = false) {
    phone.PlayAs("BoldFalcon");
    phone.Server().WithDatabase([&](Database& db) {
      db.Run("update user set coins = 20000, is_pack_battle = ? where id = ?",
             {!isFirstBattle, Me().user_id});
    });
    PreventOpponents();
  }

  void PreventOpponents() {
    phone.Server().WithDatabase([](Database& db) {
      db.Run("replace into battle_arrival values (?, now() + 1000000)", {Me().user_id});
    });
  }
  // Makes a collector (a user simulated by the server) join the next battle immediately.
  void AllowOpponents() {
    phone.Server().WithDatabase(
        [](Database& db) { db.Run("replace into battle_arrival values (?, now())", {Me().user_id}); });
  }
  Json BuyPack() {
    ApiClient client = AppsClient(phone.Server());
    client.token = APIHandler::GetInstance()->GetAuthToken().toStdString();
    return client.BuyBattlePack();
  }
  int Packs() { return phone.Count("select count(*) from pack where user = ? and not opened"); }

  // Starts a battle from the lobby.
  Phone& Fight() { return phone.Tap("START PACK BATTLE").Tap("MY PACKS").Tap("FIGHT"); }
  const RunningViewPanel* Panel() const { return FindBelow<RunningViewPanel>(Stage::Get()->Canvas()); }
  void Until(RunningViewPanel::RoundState state) {
    ASSERT_TRUE(phone.Until([&] { return Panel() && Panel()->GetRoundState() == state; },
                            "reached state " + QString::number(state) + " of the battle", 40));
  }
  // Plays a round with the card at this position in the user's hand, and waits for the result.
  void Play(int card) {
    Until(RunningViewPanel::MyTurn);
    phone.Tap("hand " + QString::number(card));
    if (Panel()->property("isLeading").toBool()) phone.Tap("HANDS").Tap("STRENGTH");
    phone.Tap("CONFIRM");
    Until(RunningViewPanel::Decided);
  }
  // Checks that the battle is over, whatever its outcome: there is no loading spinner, no sound is looping,
  // and the user can start another battle.
  void HasSettled() {
    phone.Wait(2);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    for (const AudioSource* source : ATSoundManager::Instance()->findChildren<AudioSource*>())
      EXPECT_FALSE(source->loop && source->IsPlaying()) << qPrintable(source->Clip().Name());
    phone.Tap("START PACK BATTLE").Sees("MY PACKS").Back().Wait(1).Sees("START PACK BATTLE");
  }

  Phone phone;
};
