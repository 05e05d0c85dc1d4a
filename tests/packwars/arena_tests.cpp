#include "engine/random_numbers.h"
#include "packwars/packwars_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "tests/warrior.h"

namespace {

// The cards dealt to each side, in order. Each number is a card's lowest stat; its other stats are up to 4
// points higher.
struct Dealt {
  std::array<int, 5> mine, opponents;
};

// A battle with the given cards against an opponent simulated by the app.
struct Bout : Warrior {
  explicit Bout(const Dealt& cards, bool isFirst = false) : Warrior(isFirst) {
    phone.Server().WithDatabase([&](Database& db) {
      db.RunScript("create table dealt (side, place, card)");
      for (int i = 0; i < 10; ++i) {
        const int side = i / 5, place = i % 5, value = (side ? cards.opponents : cards.mine)[size_t(place)];
        db.Run(
            "insert into dealt select ?, ?, card_meta_id from design order by card_meta_id limit 1 offset ?",
            {side, place, i * 17});
        db.Run(
            R"(update design set speed = ?1, skill = ?1 + 1, power = ?1 + 2, hands = ?1 + 3, strength = ?1 + 4
               where card_meta_id = (select card from dealt where side = ?2 and place = ?3))",
            {value, side, place});
      }
      db.RunScript(R"(create trigger deal after insert on battle begin
        update copy set card_meta_id = (
          select card from dealt where side = (copy.pack = new.pack_two) and place = (
            select count(*) from copy before where before.pack = copy.pack and before.id < copy.id))
        where pack in (new.pack_one, new.pack_two);
        end)");
    });
    const QByteArray bought = QByteArray::fromStdString(BuyPack().dump());
    SceneController::Get()->SwitchScene(SceneType::PackwarScene);
    phone.Sees("LEADERBOARD").Wait(2);
    if (isFirst) phone.Tap("OK").Wait(1);  // closes the rules
    PackwarsViewController::Get()->StartBattle(*FromJson<PackDetail>(bought));
  }

  QList<PackwarUserCardCell*> Places() const { return Panel()->userCards + Panel()->opponentCards; }
  QList<int> CardStates() const {
    QList<int> states;
    for (const PackwarUserCardCell* place : Places()) states << place->GetCardState();
    return states;
  }
  // Returns the indexes of all slots that aren't at their normal size.
  QList<int> ResizedPlaces() const {
    QList<int> resized;
    for (int i = 0; i < 10; ++i)
      if (Places()[i]->scale() != 1) resized << i;
    return resized;
  }
};

}  // namespace

TEST(PackWarsArena, IntroducesTheOpponentBeforeTheBattle) {
  Bout bout({{900, 810, 820, 830, 840}, {700, 710, 720, 730, 740}});
  Phone& phone = bout.phone;
  phone.Sees("HANG TIGHT, WE ARE FINDING YOU AN OPPONENT").Picture("01-lobby");
  for (const char* left : {"14", "1"})
    phone.Until([&] { return phone.GetHand().Texts().contains(left); },
                QString("saw that %1 s are left").arg(left));
  phone.Sees("YOUR OPPONENT IS");
  for (const char* name : {"02-a", "02-b", "02-c", "02-d", "02-e"}) phone.Picture(name).Wait(0.2);
  phone.Sees("YOUR TURN TO PLACE A CARD");
  phone.Until([&] { return phone.GetHand().Texts().contains("24"); }, "saw that 24 s are left");
  for (const char* name : {"03-a", "03-b", "03-c", "03-d", "03-e"}) phone.Picture(name).Wait(0.25);
}

// The user wins the first round, loses the second and ties the third.
TEST(PackWarsArena, ShowsTheResultOfEachRound) {
  using enum PackwarUserCardCell::CardState;
  Bout bout({{900, 300, 500, 500, 500}, {600, 600, 500, 500, 500}});
  Phone& phone = bout.phone;
  const char* verdicts[] = {"YOU WON THIS ROUND", "WON THIS ROUND", "IT'S A DRAW"};
  const char* sums[] = {"1807 1207", "607 1207", "1007 1007"};
  const char* standings[] = {"1 : 0", "1 : 1", "1 : 1"};
  const QList<int> states[] = {{Won, InHand, InHand, InHand, InHand, Lost, InHand, InHand, InHand, InHand},
                               {Won, Lost, InHand, InHand, InHand, Lost, Won, InHand, InHand, InHand},
                               {Won, Lost, Drawn, InHand, InHand, Lost, Won, Drawn, InHand, InHand}};
  const QList<int> receivers[] = {{0}, {6}, {}};  // the slot that receives both cards, if any
  for (int round = 0; round < 3; ++round) {
    const QString picture = QString::number(round + 1);
    bout.Until(RunningViewPanel::MyTurn);
    phone.DoesNotSee(QString(sums[round]).section(' ', 1));  // the opponent's total
    bout.Play(round + 1);
    phone.Wait(0.3).Picture(picture + "-a").DoesNotSee(verdicts[round]).Sees(verdicts[round]);
    phone.Sees(sums[round]);
    EXPECT_EQ(phone.IsSeeing("YOU WON"), round == 0);
    EXPECT_NE(bout.CardStates(), states[round]) << "the cards are still on the table";
    // an update that changes nothing must not restart the animation
    emit PackwarsViewController::Get()->Game()->changed();
    for (const char* suffix : {"-b", "-c", "-d", "-e", "-f", "-g", "-h"})
      phone.Picture(picture + suffix).Wait(0.25);
    EXPECT_EQ(bout.CardStates(), states[round]);
    for (const PackwarUserCardCell* place : bout.Panel()->userCards)
      EXPECT_EQ(place->card->isVisible(), place->GetCardState() != Lost);
    EXPECT_TRUE(phone.IsSeeing(standings[round])) << "the score appears as soon as the cards are gone";
    EXPECT_EQ(bout.ResizedPlaces(), receivers[round]) << "the slot with the won cards bounces";
    phone.Wait(0.5);
    EXPECT_EQ(bout.ResizedPlaces(), QList<int>());
  }
}

TEST(PackWarsArena, AnnouncesTheDecidingRound) {
  Bout bout({{600, 600, 500, 500, 300}, {900, 900, 400, 400, 299}});
  Phone& phone = bout.phone;
  for (int round = 1; round <= 4; ++round) {
    bout.Play(round);
    phone.Wait(3).Picture(QString("1%1-end").arg(round));
  }
  bout.Until(RunningViewPanel::MyTurn);
  phone.Wait(1).Sees("THIS ROUND WINS IT").Picture("20-decider");
  bout.Play(5);
  for (int i = 0; i < 5; ++i) phone.Picture(QString("3%1-end").arg(i)).Wait(1);
}

// The first battle has no time limit, and a pointing finger shows what to tap until a card is confirmed.
TEST(PackWarsArena, TutorialGuidesUsersThroughTheFirstTurn) {
  Bout bout({{900, 900, 900, 900, 900}, {100, 100, 100, 100, 100}}, true);
  Phone& phone = bout.phone;
  phone.Sees("YOUR OPPONENT IS").Sees("PICK A CARD TO PLAY").Wait(40).Picture("1-card");
  phone.Tap("hand 2").Sees("PICK ITS TWO BEST STATS").Wait(1).Picture("2-values");
  phone.Tap("SPEED").Wait(1).Sees("PICK ITS TWO BEST STATS");
  EXPECT_FALSE(Me().is_pack_battle);
  phone.Tap("POWER").Wait(1).Picture("3-confirm");
  EXPECT_TRUE(Me().is_pack_battle);
  phone.Server().WithDatabase([](Database& db) {
    EXPECT_EQ(db.Number("select is_pack_battle from user where id = ?", {Me().user_id}), 1);
  });
  phone.Sees("TOTAL : 1802").Tap("CONFIRM").Wait(0.5).Sees("WAITING FOR");
  bout.Until(RunningViewPanel::Decided);
  bout.Until(RunningViewPanel::MyTurn);
  EXPECT_FALSE(bout.Panel()->tutorial->IsActive()) << "the tutorial is over";
}

// Tapping a third stat deselects the first one. Tapping a selected stat deselects it.
TEST(PackWarsArena, OnlyTwoStatsCanBeSelected) {
  Bout bout({{100, 200, 300, 400, 500}, {100, 100, 100, 100, 100}});
  Phone& phone = bout.phone;
  bout.Until(RunningViewPanel::MyTurn);
  struct Step {
    const char* tap;
    const char* total;  // expected text of the total; `nullptr` if it must be hidden
  };
  phone.Tap("hand 1").Wait(1);
  for (const char* value : {"SPEED 100", "SKILL 101", "POWER 102", "HANDS 103", "STRENGTH 104"})
    phone.Sees(value);
  for (const Step& step : {Step{"SPEED"},
                           {"POWER", "TOTAL : 202"},
                           {"HANDS", "TOTAL : 205"},
                           {"POWER"},
                           {"SKILL", "TOTAL : 204"},
                           {"hand 3", "TOTAL : 604"}}) {
    phone.Tap(step.tap).Wait(0.6);
    step.total ? phone.Sees(step.total) : phone.DoesNotSee("TOTAL");
    EXPECT_EQ(bout.Panel()->confirmLockButton->isEnabled(), bool(step.total)) << step.tap;
  }
}
