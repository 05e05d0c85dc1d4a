#include "packwars/packwars_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "tests/warrior.h"

namespace {

// What comes between him and a battle, and how he goes on.
struct Interruption {
  const char* name;
  enum { Lobby, AgainstPerson, Alone } where;
  std::function<void(Phone&)> happens;
  QStringList taps;  // "back" is the key
  enum { HeFights, HeIsBack, HeIsHome } then;

  friend void PrintTo(const Interruption& interruption, std::ostream* out) { *out << interruption.name; }
};
using I = Interruption;

auto PutAside(double seconds) {
  return [=](Phone& phone) {
    Stage::Get()->Pause();
    phone.Wait(seconds);
    Stage::Get()->Resume();
  };
}
// One of the league would be ready for him meanwhile.
auto PutAsideInLobby(double seconds) {
  return [=](Phone& phone) {
    Stage::Get()->Pause();
    phone.Wait(1).Server().Visit([](Database& db) { db.Run("update battle_arrival set due = now()"); });
    phone.Wait(seconds);
    Stage::Get()->Resume();
  };
}
void ComeBackInTime(Phone& phone) {
  PutAsideInLobby(5)(phone);
  phone.Sees("YOUR OPPONENT IS");
  EXPECT_TRUE(PackwarsViewController::Get()->Game()->IsAgainstPerson());
}
void HangUp(Phone& phone) { phone.Server().BreakLines(Fault::Cut); }
void FallSilent(Phone& phone) { phone.Server().BreakLines(Fault::Hang); }
void LetNobodyIn(Phone& phone) { phone.Server().BreakLines(Fault::Refuse); }
void CallAway(Phone&) { SceneController::Get()->SwitchScene(SceneType::HomeScene); }  // he taps a push
void Nothing(Phone&) {}
// Somebody comes while he is asked whether he wants to go.
void AskTooLate(Phone& phone) {
  phone.Back().Sees("waits under").Server().Visit([](Database& db) {
    db.Run("update battle_arrival set due = now()", {});
  });
  phone.Sees("YOUR OPPONENT IS").DoesNotSee("waits under");
}

const Interruption kInterruptions[] = {
    {"TheLineEnds", I::Lobby, HangUp, {"OK"}, I::HeIsBack},
    {"TheLineFallsSilent", I::Lobby, FallSilent, {"OK"}, I::HeIsBack},
    {"NoLine", I::Lobby, LetNobodyIn, {"OK", "START PACK BATTLE", "MY PACKS", "FIGHT", "OK"}, I::HeIsBack},
    {"SomebodyComes", I::Lobby, AskTooLate, {}, I::HeFights},
    {"BackKey", I::Lobby, Nothing, {"back", "NO", "back", "YES"}, I::HeIsBack},
    {"Tab", I::Lobby, Nothing, {"HOME", "YES"}, I::HeIsHome},
    {"CalledAway", I::Lobby, CallAway, {}, I::HeIsHome},
    {"CalledAwayFromAPerson", I::AgainstPerson, CallAway, {}, I::HeIsHome},
    {"PutAsideForAMoment", I::Lobby, ComeBackInTime, {}, I::HeFights},
    {"PutAside", I::Lobby, PutAsideInLobby(40), {}, I::HeFights},
    {"PutAsideForLong", I::Lobby, PutAsideInLobby(45), {}, I::HeIsBack},
    {"PutAsideAgainstAPerson", I::AgainstPerson, PutAside(12), {}, I::HeIsBack},
    {"PutAsideAlone", I::Alone, PutAside(12), {}, I::HeFights},
    {"TabInBattle", I::Alone, Nothing, {"HOME", "NO", "HOME", "YES"}, I::HeIsHome},
    {"CoinsInBattle", I::Alone, Nothing, {"coins", "YES", "back"}, I::HeIsBack},
    {"TheWayToAPersonEnds", I::AgainstPerson, HangUp, {"OK"}, I::HeIsBack},
};

class Interrupted : public testing::TestWithParam<Interruption> {};

}  // namespace

INSTANTIATE_TEST_SUITE_P(PackWars, Interrupted, testing::ValuesIn(kInterruptions),
                         [](const auto& interruption) { return interruption.param.name; });

TEST_P(Interrupted, ABattleEndsOrGoesOn) {
  const Interruption& interruption = GetParam();
  const bool isInLobby = interruption.where == I::Lobby;
  Warrior he;
  Phone& phone = he.phone;
  he.BuyPack();
  phone.Tap("PACK WARS");
  if (interruption.where == I::AgainstPerson) he.LetSomebodyCome();
  he.Fight().Sees(isInLobby ? "HANG TIGHT" : "YOUR OPPONENT IS");
  if (!isInLobby) he.Until(RunningViewPanel::MyTurn);
  phone.Wait(1);
  phone.Server().Visit(
      [](Database& db) { db.Run("update battle set until = now() + 25"); });  // the league doesn't wait long
  interruption.happens(phone);
  for (const QString& tap : interruption.taps) (tap == "back" ? phone.Back() : phone.Tap(tap)).Wait(1);
  if (interruption.then == I::HeFights) return he.Play(1);

  if (interruption.then == I::HeIsHome) phone.Tap("PACK WARS");
  EXPECT_EQ(he.Packs(), isInLobby) << "it is his until a battle has begun";
  if (!isInLobby) {
    phone.Sees("YOUR LAST BATTLE IS BEING PLAYED TO ITS END").Wait(30).Picture("summary").Back().Wait(1);
  }
  he.HasSettled();
}

// Silence is no refusal: the league may have begun without him.
TEST(PackWarsJourney, SaysThatAPackIsSavedOnlyIfItIs) {
  for (const auto& [fault, text, packs] : {std::tuple(Fault::Refuse, "battle pack waits under", 1),
                                           {Fault::Lost, "CONNECTION ERROR HAS OCCURRED", 0}}) {
    Warrior he;
    he.BuyPack();
    he.phone.Server().Break("POST /battle-create", fault);
    he.phone.Tap("PACK WARS");
    he.Fight().Sees("HANG TIGHT").Wait(30).Sees(text);
    EXPECT_EQ(he.Packs(), packs);
  }
}

// From the welcome to the cards in his album.
TEST(PackWarsJourney, TheFirstBattle) {
  Warrior he(true);
  Phone& phone = he.phone;
  QString prey;  // the other one has nothing but this, and nothing is weaker
  phone.Server().Visit([&](Database& db) {
    const Json weakest =
        db.Row("select card_meta_id, card_name from design order by speed + power + hands + strength");
    prey = Id(weakest["card_name"]);
    db.Script("create trigger weak after insert on battle begin update copy set card_meta_id = " +
              QByteArray::fromStdString(weakest["card_meta_id"]) + " where pack = new.pack_two; end");
  });
  phone.Tap("PACK WARS").Sees("WELCOME").Wait(1).Tap("OK").Tap("START PACK BATTLE");
  phone.Tap("FREE").Tap("CANCEL").Wait(1).Tap("FREE").Tap("PROCEED").Sees("PICK THE CARD");
  phone.Tap("HOME").Wait(1).Back().Wait(1).DoesNotSee("WARNING");  // nobody leaves his first lesson
  phone.Server().Advance(3600'000);                                // and it waits for him
  phone.Tap("hand 1").Sees("CHOOSE").Tap("SPEED").Tap("POWER").Sees("HAS MORE").Tap("CONFIRM");
  he.Until(RunningViewPanel::Decided);
  for (int card = 2; card <= 5; ++card) he.Play(card);
  phone.Sees("YOU WON")
      .Sees("BATTLE SUMMARY")
      .Wait(1)
      .Picture("summary")
      .Tap("BATTLE AGAIN")
      .Sees("02:58:")
      .Back()
      .Wait(1);
  he.HasSettled();
  phone.Tap("ALBUM").Tap("YES").Wait(2).Tap("ALL CARDS").Wait(2).Picture("cards").Sees(prey);
}

// His time begins when he has read whom he fights, whichever of the two leads.
TEST(PackWarsJourney, WhoLetsHisFirstTurnRunOutFightsOn) {
  for (const bool isLeading : {true, false}) {
    Warrior he;
    Phone& phone = he.phone;
    he.BuyPack();
    phone.Tap("PACK WARS");
    if (!isLeading) he.LetSomebodyCome();
    he.Fight().Wait(1);
    he.LetSomebodyCome();
    he.Until(RunningViewPanel::MyTurn);
    ASSERT_EQ(he.Panel()->property("isLeading").toBool(), isLeading);
    // The league counts whole seconds: at the worst, it is almost one ahead.
    phone.Server().Advance(999);
    he.Until(RunningViewPanel::Decided);
    EXPECT_EQ(he.Count("select count(*) from duel where gone = ?"), 0);
    he.Until(RunningViewPanel::MyTurn);
    he.Play(he.Panel()->userCards[0]->GetFate() == PackwarUserCardCell::InHand ? 1 : 2);
  }
}

// Against somebody of the league, and then another one, with a pack that he had.
TEST(PackWarsJourney, OneBattleMore) {
  Warrior he;
  Phone& phone = he.phone;
  he.BuyPack();
  he.LetSomebodyCome();
  phone.Tap("PACK WARS").Tap("START PACK BATTLE").Tap("350").Tap("PROCEED").Sees("YOUR OPPONENT IS");
  for (int card = 1; card <= 5; ++card) he.Play(card);
  // The question goes with what it was about.
  phone.Back().Sees("do you still want to quit?").Sees("BATTLE SUMMARY").Wait(1).DoesNotSee("want to quit?");
  he.LetNobodyCome();
  phone.Tap("BATTLE AGAIN").Tap("MY PACKS").Tap("FIGHT").Sees("HANG TIGHT").Sees("YOUR OPPONENT IS");
  // How it has ended he learns a little later.
  phone.Server().Break("GET /battle-summary", Fault::Lost);
  for (int card = 5; card >= 1; --card) he.Play(card);
  phone.Wait(8).Tap("OK").Sees("BATTLE SUMMARY").Wait(3).Tap("CLOSE");
  he.HasSettled();
  EXPECT_EQ(he.Packs(), 0);
  EXPECT_EQ(he.Count("select count(*) from battle where (one = ?1 or two = ?1) and ended"), 2);
}
