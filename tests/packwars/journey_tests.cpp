#include "engine/web.h"
#include "packwars/packwars_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "tests/warrior.h"

namespace {

// An event that interrupts a battle, and the expected outcome.
struct Interruption {
  const char* name;
  enum { Lobby, AgainstUser, Alone } where;
  std::function<void(Phone&)> interrupt;
  QStringList taps;  // labels to tap after the interruption; "back" presses the back key
  enum { ContinuesBattle, LeavesBattle, OpensHome } then;

  friend void PrintTo(const Interruption& interruption, std::ostream* out) { *out << interruption.name; }
};
using I = Interruption;

auto PauseFor(double seconds) {
  return [=](Phone& phone) {
    Stage::Get()->Pause();
    phone.Wait(seconds);
    Stage::Get()->Resume();
  };
}
// Pauses the app. An opponent becomes available during the pause.
auto PauseInLobbyFor(double seconds) {
  return [=](Phone& phone) {
    Stage::Get()->Pause();
    phone.Wait(1).Server().WithDatabase(
        [](Database& db) { db.Run("update battle_arrival set due = now()"); });
    phone.Wait(seconds);
    Stage::Get()->Resume();
  };
}
void ResumeInTime(Phone& phone) {
  PauseInLobbyFor(5)(phone);
  phone.Sees("YOUR OPPONENT IS");
  EXPECT_TRUE(PackwarsViewController::Get()->Game()->NeedsOtherUser());
}
void CloseConnections(Phone& phone) { phone.Server().BreakConnections(Fault::Disconnect); }
void HangConnections(Phone& phone) { phone.Server().BreakConnections(Fault::Hang); }
void RefuseConnections(Phone& phone) { phone.Server().BreakConnections(Fault::Refuse); }
// The search for an opponent ends without a network.
void GoOffline(Phone& phone) {
  Web::SetReachable(false);
  phone.Sees("CONNECTION ERROR");
  Web::SetReachable(true);
}
// The search for an opponent ends while the server is slow.
void DelayReply(Phone& phone) {
  phone.Server().BreakOnce("GET /server-time", Fault::Hang);
  phone.Until([&] { return phone.Server().CountHanging(); }, "checked the connection");
}
// Opens the home screen, as tapping a push notification would.
void OpenHome(Phone&) { SceneController::Get()->SwitchScene(SceneType::HomeScene); }
void DoNothing(Phone&) {}
// An opponent joins while the app is asking the user whether to leave.
void JoinWhileAsked(Phone& phone) {
  phone.Back().Sees("saved under").Server().WithDatabase([](Database& db) {
    db.Run("update battle_arrival set due = now()", {});
  });
  phone.Sees("YOUR OPPONENT IS").DoesNotSee("saved under");
}

const Interruption kInterruptions[] = {
    {"ConnectionLost", I::Lobby, CloseConnections, {"OK"}, I::LeavesBattle},
    {"ConnectionTimedOut", I::Lobby, HangConnections, {"OK"}, I::LeavesBattle},
    {"ConnectionRefused",
     I::Lobby,
     RefuseConnections,
     {"OK", "START PACK BATTLE", "MY PACKS", "FIGHT", "OK"},
     I::LeavesBattle},
    {"Offline", I::Lobby, GoOffline, {"OK"}, I::LeavesBattle},
    {"LeftDuringConnectionCheck", I::Lobby, DelayReply, {"back", "YES"}, I::LeavesBattle},
    {"OpponentJoinsDuringExitQuestion", I::Lobby, JoinWhileAsked, {}, I::ContinuesBattle},
    {"LeftWithBackKey", I::Lobby, DoNothing, {"back", "NO", "back", "YES"}, I::LeavesBattle},
    {"LeftByTab", I::Lobby, DoNothing, {"HOME", "YES"}, I::OpensHome},
    {"NotificationOpensHome", I::Lobby, OpenHome, {}, I::OpensHome},
    {"NotificationOpensHomeInBattle", I::AgainstUser, OpenHome, {}, I::OpensHome},
    {"PausedBriefly", I::Lobby, ResumeInTime, {}, I::ContinuesBattle},
    {"PausedFor40Seconds", I::Lobby, PauseInLobbyFor(40), {}, I::ContinuesBattle},
    {"PausedFor45Seconds", I::Lobby, PauseInLobbyFor(45), {}, I::LeavesBattle},
    {"PausedAgainstUser", I::AgainstUser, PauseFor(12), {}, I::ContinuesBattle},
    {"PausedAgainstSimulatedOpponent", I::Alone, PauseFor(12), {}, I::ContinuesBattle},
    {"LeftByTabInBattle", I::Alone, DoNothing, {"HOME", "NO", "HOME", "YES"}, I::OpensHome},
    {"CoinBalanceTappedInBattle", I::Alone, DoNothing, {"coins", "YES", "back"}, I::LeavesBattle},
    {"ConnectionLostInBattle", I::AgainstUser, CloseConnections, {"OK"}, I::LeavesBattle},
};

class InterruptedBattle : public testing::TestWithParam<Interruption> {};

}  // namespace

INSTANTIATE_TEST_SUITE_P(PackWars, InterruptedBattle, testing::ValuesIn(kInterruptions),
                         [](const auto& interruption) { return interruption.param.name; });

TEST_P(InterruptedBattle, UsersCanContinueOrStartANewBattle) {
  const Interruption& interruption = GetParam();
  const bool isInLobby = interruption.where == I::Lobby;
  Warrior warrior;
  Phone& phone = warrior.phone;
  warrior.BuyPack();
  phone.Tap("PACK WARS");
  if (interruption.where == I::AgainstUser) warrior.AllowOpponents();
  warrior.Fight().Sees(isInLobby ? "HANG TIGHT" : "YOUR OPPONENT IS");
  if (!isInLobby) warrior.Until(RunningViewPanel::MyTurn);
  phone.Wait(1);
  phone.Server().WithDatabase(
      // shortens the battle's time limit
      [](Database& db) { db.Run("update battle set until = now() + 25"); });
  interruption.interrupt(phone);
  for (const QString& tap : interruption.taps) (tap == "back" ? phone.Back() : phone.Tap(tap)).Wait(1);
  if (interruption.then == I::ContinuesBattle) return warrior.Play(1);

  if (interruption.then == I::OpensHome) phone.Tap("PACK WARS");
  EXPECT_EQ(warrior.Packs(), isInLobby) << "the pack is only used once a battle has begun";
  if (!isInLobby) {
    phone.Sees("WE'RE FINISHING YOUR LAST BATTLE FOR YOU").Wait(30).Picture("summary").Back().Wait(1);
  }
  warrior.HasSettled();
}

// If the request times out, the server may have used the pack for a battle, so the app must not say that the
// user still has it.
TEST(PackWarsJourney, UsersAreToldTheirPackIsSafeOnlyIfItIsUnused) {
  for (const auto& [fault, text, packs] : {std::tuple(Fault::Refuse, "battle pack is saved under", 1),
                                           {Fault::DropReply, "CONNECTION ERROR HAS OCCURRED", 0}}) {
    Warrior warrior;
    warrior.BuyPack();
    warrior.phone.Server().Break("POST /battle-create", fault);
    warrior.phone.Tap("PACK WARS");
    warrior.Fight().Sees("HANG TIGHT").Wait(30).Sees(text);
    EXPECT_EQ(warrior.Packs(), packs);
  }
}

// Plays the first battle, from the welcome message to the new cards in the album.
TEST(PackWarsJourney, UsersCanWinCardsInTheirFirstBattle) {
  Warrior warrior(true);
  Phone& phone = warrior.phone;
  QString cardName;  // the weakest card; all of the opponent's cards are copies of it
  phone.Server().WithDatabase([&](Database& db) {
    const Json weakest =
        db.Row("select card_meta_id, card_name from design order by speed + power + hands + strength");
    cardName = Id(weakest["card_name"]);
    db.RunScript("create trigger weak after insert on battle begin update copy set card_meta_id = " +
                 QByteArray::fromStdString(weakest["card_meta_id"]) + " where pack = new.pack_two; end");
  });
  phone.Tap("PACK WARS").Sees("WELCOME").Wait(1).Tap("OK").Tap("START PACK BATTLE");
  phone.Tap("FREE").Tap("CANCEL").Wait(1).Tap("FREE").Tap("PROCEED").Sees("PICK A CARD");
  phone.Tap("HOME").Wait(1).Back().Wait(1).DoesNotSee("WARNING");  // the user can't leave the tutorial
  phone.Server().Advance(3600'000);                                // the tutorial has no time limit
  phone.Tap("hand 1").Sees("TWO BEST STATS").Tap("SPEED").Tap("POWER").Sees("HIGHER TOTAL").Tap("CONFIRM");
  warrior.Until(RunningViewPanel::Decided);
  for (int card = 2; card <= 5; ++card) warrior.Play(card);
  phone.Sees("YOU WON")
      .Sees("BATTLE SUMMARY")
      .Wait(1)
      .Picture("summary")
      .Tap("BATTLE AGAIN")
      .Sees("02:58:")
      .Back()
      .Wait(1);
  warrior.HasSettled();
  phone.Tap("ALBUM").Tap("YES").Wait(2).Tap("ALL CARDS").Wait(2).Picture("cards").Sees(cardName);
}

// The timer for the first turn starts after the opponent's introduction, no matter who leads the round.
TEST(PackWarsJourney, TheBattleContinuesAfterAMissedTurn) {
  for (const bool isLeading : {true, false}) {
    Warrior warrior;
    Phone& phone = warrior.phone;
    warrior.BuyPack();
    phone.Tap("PACK WARS");
    if (!isLeading) warrior.AllowOpponents();
    warrior.Fight().Wait(1);
    warrior.AllowOpponents();
    warrior.Until(RunningViewPanel::MyTurn);
    ASSERT_EQ(warrior.Panel()->property("isLeading").toBool(), isLeading);
    // Sets the server's clock almost one second ahead of the app's. This can happen in practice, because the
    // app knows the server's time only in whole seconds.
    phone.Server().Advance(999);
    warrior.Until(RunningViewPanel::Decided);
    EXPECT_EQ(warrior.phone.Count("select count(*) from duel where gone = ?"), 0);
    warrior.Until(RunningViewPanel::MyTurn);
    warrior.Play(warrior.Panel()->userCards[0]->GetCardState() == PackwarUserCardCell::InHand ? 1 : 2);
  }
}

TEST(PackWarsJourney, BattlesContinueWhileTheAppIsMinimized) {
  Warrior warrior;
  Phone& phone = warrior.phone;
  warrior.BuyPack();
  warrior.AllowOpponents();
  phone.Tap("PACK WARS");
  warrior.Fight();
  warrior.Until(RunningViewPanel::MyTurn);
  Stage::Get()->Pause();
  phone.Wait(300).DoesNotSee("BATTLE SUMMARY");
  Stage::Get()->Resume();
  phone.Sees("BATTLE SUMMARY").Wait(1).Tap("CLOSE").Wait(2).DoesNotSee("BATTLE SUMMARY");
  EXPECT_EQ(warrior.phone.Count("select count(*) from duel where gone = ?"), 0);
  EXPECT_EQ(warrior.phone.Count("select count(*) from battle where (one = ?1 or two = ?1) and ended"), 1);
  warrior.HasSettled();
}

// Plays one battle against a collector (a user simulated by the server), then another with a pack from MY
// PACKS.
TEST(PackWarsJourney, UsersCanPlayTwoBattlesInARow) {
  Warrior warrior;
  Phone& phone = warrior.phone;
  warrior.BuyPack();
  warrior.AllowOpponents();
  phone.Tap("PACK WARS").Tap("START PACK BATTLE").Tap("350").Tap("PROCEED").Sees("YOUR OPPONENT IS");
  for (int card = 1; card <= 5; ++card) warrior.Play(card);
  // The quit prompt disappears when the battle ends.
  phone.Back().Sees("do you still want to quit?").Sees("BATTLE SUMMARY").Wait(1).DoesNotSee("want to quit?");
  warrior.PreventOpponents();
  phone.Tap("BATTLE AGAIN").Tap("MY PACKS").Tap("FIGHT").Sees("HANG TIGHT").Sees("YOUR OPPONENT IS");
  // If the battle's result can't be loaded, the app requests the user's pending battle instead. The server
  // lists a battle as pending until the user has seen its result.
  phone.Server().Break("GET /battle-summary", Fault::DropReply);
  for (int card = 5; card >= 1; --card) warrior.Play(card);
  phone.Wait(8).Tap("OK").Sees("BATTLE SUMMARY").Wait(3).Tap("CLOSE");
  warrior.HasSettled();
  EXPECT_EQ(warrior.Packs(), 0);
  EXPECT_EQ(warrior.phone.Count("select count(*) from battle where (one = ?1 or two = ?1) and ended"), 2);
}
