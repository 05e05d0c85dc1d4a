#include <QTest>

#include "packwars/packwars_view_controller.h"
#include "shell/game_manager.h"
#include "tests/other_phone.h"
#include "tests/warrior.h"

namespace {

using Phase = Battle::Phase;

// A battle between the app's user and an opponent whose client is simulated by the test.
struct Duel : Warrior {
  explicit Duel(bool isMaster) : isMaster(isMaster) {
    rival.Buy();
    phone.Tap("PACK WARS").Sees("LEADERBOARD").Wait(2);
  }

  void Meet() {
    EnterRoom();
    phone.Sees("GET READY TO BATTLE");
  }
  void EnterRoom() {
    if (!isMaster) rival.Enter();
    if (!isMaster) phone.Wait(2);
    BuyPack();
    Fight();
    if (isMaster) phone.Wait(2);
    if (isMaster) rival.Enter();
  }
  void StartBattle() {
    const QByteArray pack = QByteArray::fromStdString(BuyPack().dump());
    PackwarsViewController::Get()->StartBattle(*FromJson<PackDetail>(pack));
  }

  PackwarGameController* Game() const { return PackwarsViewController::Get()->Game(); }
  const Battle* CurrentBattle() const { return Game()->GetBattle(); }
  // Plays the user's turns until the battle is over or `isEnough` returns true.
  void PlayOn(const std::function<bool()>& isEnough = [] { return false; }) {
    for (int i = 0; i < 1200 && CurrentBattle() && !isEnough(); ++i) {
      phone.Wait(0.25);
      if (!CurrentBattle() || !CurrentBattle()->IsMyTurn()) continue;
      const CardPlay play = PickCard(CurrentBattle()->Hand());
      Game()->CardSelected(play.card_id);
      if (CurrentBattle()->IsLeading()) {
        Game()->ParameterSelected(play.first);
        Game()->ParameterSelected(play.second);
      }
      Game()->OnCardConfirmed();
    }
  }
  // Checks that the server reports the same result to both users, and returns it.
  Json Result() {
    const Json mine = Ask("/battle-summary/" + rival.battleId), theirs = rival.Summary();
    EXPECT_EQ(mine["status"], "ended");
    EXPECT_EQ(mine["cards_distributed"].size(), 5u);
    for (size_t i = 0; i < mine["cards_distributed"].size(); ++i)
      EXPECT_EQ(mine["cards_distributed"][i]["wid"], theirs["cards_distributed"][i]["wid"]);
    return mine;
  }

  Json Ask(const QString& path) {
    ApiClient me = AppsClient(phone.Server());
    me.token = APIHandler::GetInstance()->GetAuthToken().toStdString();
    return me.Data("GET", path);
  }

  Fighter rival{AppsClient(phone.Server()), "Iron <b>Nets</b>"};
  const bool isMaster;
};

}  // namespace

// Plays five rounds by tapping. Each user must see the same cards and results, but from their own side.
TEST(PackWarsDuel, BothUsersSeeTheSameBattle) {
  for (const bool isMaster : {true, false}) {
    SCOPED_TRACE(isMaster ? "the app is the master" : "the app is the guest");
    Duel duel(isMaster);
    Phone& phone = duel.phone;
    duel.Meet();
    phone.Wait(1).Picture(isMaster ? "1-meet" : "2-meet").Sees("IRON <B>NETS</B>");
    const QStringList names = phone.GetHand().Texts();
    EXPECT_EQ(names.indexOf("IRON <B>NETS</B>"), names.indexOf("YOUR OPPONENT IS") + 1);
    EXPECT_TRUE(names.contains("BOLDFALCON"));
    WarDetails seen;
    for (int round = 1; round <= Battle::kRounds; ++round) {
      duel.Until(RunningViewPanel::MyTurn);
      EXPECT_EQ(duel.CurrentBattle()->IsLeading(), isMaster == (round % 2 == 1)) << "the lead alternates";
      phone.Sees("IRON <B>NETS</B>").Sees("BOLDFALCON");
      const QStringList texts = phone.GetHand().Texts();  // all text on the screen, from top to bottom
      EXPECT_LT(texts.indexOf("IRON <B>NETS</B>"), texts.indexOf("BOLDFALCON"));
      phone.Tap("hand " + QString::number(round));
      if (duel.CurrentBattle()->IsLeading()) phone.Tap("SKILL").Tap("POWER");
      phone.Picture(QString("%1-round%2").arg(isMaster ? 1 : 2).arg(round)).Tap("CONFIRM");
      duel.Until(RunningViewPanel::Decided);
      seen = duel.CurrentBattle()->Details();
    }
    ASSERT_TRUE(phone.Until([&] { return !duel.CurrentBattle(); }, "saw the battle end"));
    phone.Wait(2);
    ASSERT_EQ(seen.rounds.size(), 5u);
    EXPECT_EQ(duel.rival.battle->GetPhase(), Phase::Over);
    EXPECT_EQ(duel.rival.refused, QStringList());
    const Json result = duel.Result();
    for (size_t i = 0; i < 5; ++i) {
      const TurnDetails &mine = seen.rounds[i], &theirs = duel.rival.battle->Details().rounds.at(i);
      EXPECT_EQ(mine.playerCard.card_id, theirs.opponentCard.card_id);
      EXPECT_EQ(mine.opponentCard.card_id, theirs.playerCard.card_id);
      EXPECT_EQ(mine.PlayerSum(), theirs.OpponentSum());
      EXPECT_EQ(mine.OpponentSum(), theirs.PlayerSum());
      EXPECT_EQ(mine.parameter_1, theirs.parameter_1);
      const bool isDrawn = mine.gameStatus == EBattleStatus::Draw,
                 isWon = mine.gameStatus == EBattleStatus::Won;
      const QString winner = isDrawn ? "0" : isWon ? Me().user_id : duel.rival.id;
      EXPECT_EQ(Id(result["cards_distributed"][i]["wid"]), winner);
      phone.Server().WithDatabase([&](Database& db) {
        for (const Card* card : {&mine.playerCard, &mine.opponentCard})
          EXPECT_EQ(db.Text("select user from copy where id = ?", {card->card_id}), !isDrawn ? winner
                                                                                    : card == &mine.playerCard
                                                                                        ? Me().user_id
                                                                                        : duel.rival.id);
      });
    }
    const Json mine = duel.Ask("/battle-history")["battle"],
               theirs = duel.rival.api.Data("GET", "/battle-history")["battle"];
    EXPECT_EQ(mine["b_cnt"], 1);
    EXPECT_EQ(theirs["b_cnt"], 1);
    EXPECT_EQ(int(mine["wins"]) + int(theirs["wins"]) + int(mine["d_cnt"]), 1);
    EXPECT_EQ(mine["rnk"] < theirs["rnk"], seen.Count(EBattleStatus::Won) >= seen.Count(EBattleStatus::Loss));
  }
}

// If the opponent leaves, the remaining user's app plays the opponent's turns, and both users get the same
// result.
class PackWarsOpponentLeaves : public testing::TestWithParam<bool> {};

TEST_P(PackWarsOpponentLeaves, TheAppPlaysTheirRemainingTurns) {
  const bool isMaster = GetParam();
  const auto beforeTheCards = [](const Battle& battle) { return battle.GetPhase() == Phase::Dealing; };
  const auto whileLeading = [](const Battle& battle) { return battle.IsMyTurn() && battle.IsLeading(); };
  const auto whileResponding = [](const Battle& battle) { return battle.IsMyTurn() && !battle.IsLeading(); };
  const auto whileRecording = [](const Battle& battle) { return battle.GetPhase() == Phase::Recording; };
  enum How { Disconnects, TimesOut, StopsPlaying };
  const struct {
    const char* what;
    How how;
    std::function<bool(const Battle&)> when;
  } cases[] = {{"disconnects before the cards are dealt", Disconnects, beforeTheCards},
               {"times out while leading", TimesOut, whileLeading},
               {"stops playing while responding", StopsPlaying, whileResponding},
               {"disconnects while responding", Disconnects, whileResponding},
               {"disconnects while a round is being recorded", Disconnects, whileRecording},
               {"stops playing while a round is being recorded", StopsPlaying, whileRecording}};
  for (const auto& [what, how, when] : cases) {
    SCOPED_TRACE(what);
    Duel duel(isMaster);
    Fighter& rival = duel.rival;
    rival.shouldLeave = [&, how, when](const Battle& battle) {
      // If the opponent's client has to create the battle, it does so before leaving.
      if ((!isMaster && rival.battleId.isEmpty()) || !when(battle)) return false;
      if (how == Disconnects) rival.line.Close();
      if (how == TimesOut) duel.phone.Server().BreakConnections(Fault::Hang, rival.id.toInt());
      return true;
    };
    QString completed;
    duel.Game()->onCompleted.Listen({&duel.rival.line, [&](const QString& battle) { completed = battle; }});
    duel.Meet();
    WarDetails seen;
    duel.PlayOn([&] {
      seen = duel.CurrentBattle()->Details();
      return rival.isAsleep && duel.CurrentBattle()->IsSimulated();
    });
    ASSERT_TRUE(duel.CurrentBattle());
    // The opponent comes back, but the app has already taken over for them and must ignore their messages.
    rival.isAsleep = false;
    duel.phone.Server().EndFaults();
    duel.PlayOn([&] {
      seen = duel.CurrentBattle()->Details();
      return false;
    });
    ASSERT_FALSE(completed.isEmpty());
    rival.battleId = completed;
    const Json result = duel.Result();
    ASSERT_EQ(seen.rounds.size(), 5u);
    for (size_t i = 0; i < 5; ++i)
      EXPECT_EQ(Id(result["cards_distributed"][i]["wid"]) == Me().user_id,
                seen.rounds[i].gameStatus == EBattleStatus::Won);
  }
}
INSTANTIATE_TEST_SUITE_P(Roles, PackWarsOpponentLeaves, testing::Bool());

// A way for the app's user to leave a battle. The opponent plays on, and both users get the same result.
struct Departure {
  const char* name;
  bool isMaster;
  std::function<void(Phone&)> leave;
  friend void PrintTo(const Departure& departure, std::ostream* out) { *out << departure.name; }
};
class PackWarsUserLeaves : public testing::TestWithParam<Departure> {};

static const Departure kDepartures[] = {
    {"LeftWithBackKey", true, [](Phone& phone) { phone.Back().Tap("NO").Back().Tap("YES"); }},
    {"ConnectionLost", false,
     [](Phone& phone) {
       phone.Server().BreakConnections(Fault::Disconnect, Me().user_id.toInt());
       phone.Tap("OK");
     }},
    {"ConnectionTimedOut", true,
     [](Phone& phone) {
       phone.Server().BreakConnections(Fault::Hang, Me().user_id.toInt());
       phone.Tap("OK").Server().EndFaults();
     }},
    {"RoundReportRefused", true,
     [](Phone& phone) {
       phone.Server().BreakOnce("PUT /battle-exchange", Fault::Refuse, 400);
       phone.Tap("hand 1").Tap("SPEED").Tap("SKILL").Tap("CONFIRM").Tap("OK").Wait(3).Tap("PACK WARS");
     }},
};
INSTANTIATE_TEST_SUITE_P(Departures, PackWarsUserLeaves, testing::ValuesIn(kDepartures),
                         [](const auto& departure) { return departure.param.name; });

TEST_P(PackWarsUserLeaves, TheBattleContinuesWithoutThem) {
  Duel duel(GetParam().isMaster);
  Phone& phone = duel.phone;
  duel.Meet();
  duel.Until(RunningViewPanel::MyTurn);
  phone.Wait(1);
  int updates = 0;
  GameManager::GetInstance()->OnNewCards.Listen({&duel.rival.line, [&] { ++updates; }});
  GetParam().leave(phone);
  phone.Sees("WE'RE FINISHING YOUR LAST BATTLE FOR YOU").Wait(1).DoesNotSee("OK");
  duel.StartBattle();
  phone.Sees("Your last battle is still going").Tap("OK").Wait(1).DoesNotSee("OK");
  ASSERT_TRUE(phone.Until([&] { return duel.rival.battle->GetPhase() == Phase::Over; },
                          "saw the rival's battle end", 200));
  EXPECT_EQ(duel.rival.refused, QStringList());
  phone.Until([&] { return phone.IsSeeing("BATTLE SUMMARY"); }, "saw the summary", 100);
  phone.Wait(2).Picture(GetParam().name).Back().Wait(1);
  EXPECT_EQ(updates, 1) << "the app is notified once that cards have changed hands";
  duel.Result();
  duel.HasSettled();
}

// After a timeout, the app reports the round again, but the server records it only once.
TEST(PackWarsDuel, DuplicateRoundReportsAreIgnored) {
  Duel duel(true);
  for (const char* call : {"POST /battle-create", "PUT /battle-exchange"})
    duel.phone.Server().BreakOnce(call, Fault::DropReply);
  duel.Meet();
  WarDetails seen;
  duel.PlayOn([&] {
    seen = duel.CurrentBattle()->Details();
    const bool isDecided = duel.CurrentBattle()->IsDecided();
    EXPECT_TRUE(isDecided || !duel.rival.isRivalGone);
    // Losing the connection after the last round must not affect the result.
    if (isDecided) duel.phone.Server().BreakConnections(Fault::Disconnect, Me().user_id.toInt());
    return false;
  });
  EXPECT_EQ(seen.rounds.size(), 5u);
  duel.phone.Sees("BATTLE AGAIN");
  EXPECT_EQ(duel.rival.battle->Details().rounds.size(), 5u);
  duel.Result();
}

TEST(PackWarsDuel, UsersKeepTheirPackIfTheBattleNeverStarts) {
  enum Why { NotCreated, ConnectionLost, BegunWithoutUser };
  for (const auto& [why, text] : {std::pair(NotCreated, "YOUR OPPONENT HAS FORFEITED THE BATTLE!"),
                                  {ConnectionLost, "YOUR OPPONENT HAS FORFEITED THE BATTLE!"},
                                  {BegunWithoutUser, "Looks like the battle was dismissed"}}) {
    Duel duel(false);
    Phone& phone = duel.phone;
    duel.rival.shouldLeave = [&](const Battle&) {
      if (why == ConnectionLost) duel.rival.line.Close();
      if (why != BegunWithoutUser) return true;
      // Waits until the battle has been created, then makes the app's request for its cards fail.
      if (duel.rival.battleId.isEmpty()) return false;
      phone.Server().BreakOnce("GET /battle-cards", Fault::Refuse, 400);
      return true;
    };
    duel.EnterRoom();
    phone.Sees(text).Wait(1).Picture(QString::number(why)).Tap("OK").Wait(1).DoesNotSee("OK");
    EXPECT_EQ(duel.Packs(), 1);
    duel.HasSettled();
  }
}

TEST(PackWarsDuel, ForgedMessagesFromTheOpponentAreIgnored) {
  for (const bool isTooMuch : {false, true}) {
    Duel duel(false);
    Fighter& rival = duel.rival;
    rival.plays = false;
    rival.Enter({{"UserId", "1"}, {"Nickname", "Commissioner"}, {"isMaster", true}});
    duel.Meet();
    EXPECT_EQ(duel.Game()->GetOpponent().userId, rival.id);
    duel.Until(RunningViewPanel::OpponentsTurn);
    ASSERT_TRUE(duel.phone.Until([&] { return duel.CurrentBattle()->GetPhase() == Phase::Turn; },
                                 "could take a turn"));
    const QString theirs = rival.battle->Hand()[0].card_id, mine = rival.battle->OpponentHand()[0].card_id;
    const auto card = [](const QString& id, const char* first = "speed") {
      const Json strong = {{"card_id", id.toStdString()}, {"speed", 9999}, {"skill", 9999}};
      return Json{{"SendConfirmedCardToOpponent",
                   {{"selectedField_1", first},
                    {"selectedField_2", "skill"},
                    {"turnState", 1},
                    {"selectedCard", strong.dump()}}}};
    };
    const Json forgedMessages[] = {{{"LoadRoom", {{"UserId", "1"}}}},
                                   {{"SendBattleIdToClient", "1"}},
                                   {{"OnCardsExchaged", 5}},
                                   {{"PlayerLeft", true}},
                                   {{"SendInfoToMaster", true}},
                                   {{"refused", "Go away."}},
                                   {{"SendConfirmedCardToOpponent", 7}},
                                   {{"SendConfirmedCardToOpponent", Json::array({nullptr})}},
                                   card(mine),
                                   card("0"),
                                   card(theirs, "skill"),
                                   card(theirs, "Speed"),
                                   {{"pack", "1"}}};
    for (const Json& message : forgedMessages) {
      SCOPED_TRACE(message.dump());
      rival.Say(message);
      duel.phone.Wait(1.5);
      ASSERT_TRUE(duel.CurrentBattle());
      EXPECT_FALSE(duel.CurrentBattle()->OpponentCard() || duel.CurrentBattle()->IsSimulated());
    }
    if (isTooMuch) {
      // Stops the server from processing messages, so that they pile up even if the machine is slow.
      duel.phone.Server().BreakConnections(Fault::Hang, rival.id.toInt());
      for (int i = 0; i < 400; ++i) rival.Say({{"ask", true}});
      EXPECT_TRUE(QTest::qWaitFor([&] { return !rival.line.IsOpen(); }, 20'000));
      duel.phone.Server().EndFaults();
    } else {
      rival.Say({{"ask", std::string(16'000, 'x')}});
    }
    duel.phone.Until([&] { return duel.CurrentBattle()->IsSimulated(); },
                     "the server has disconnected the opponent");
    duel.PlayOn();
    duel.Result();
  }
}

// Returns the rounds of the current or most recent battle, each as [user's card, user's total, opponent's
// card, opponent's total, result].
static Json RoundsShown() {
  static WarDetails shown;
  const Battle* battle = PackwarsViewController::Get()->Game()->GetBattle();
  if (battle) shown = battle->Details();
  Json rounds = Json::array();
  for (const TurnDetails& round : shown.rounds)
    rounds.push_back({round.playerCard.card_id, round.PlayerSum(), round.opponentCard.card_id,
                      round.OpponentSum(), int(round.gameStatus)});
  return rounds;
}
static const bool kAnswers = (
    OtherPhone::answer = [](const Json&) { return RoundsShown(); }, true);

TEST(PackWarsDuel, TwoAppInstancesCanPlayAFullBattle) {
  Warrior warrior;
  Phone& phone = warrior.phone;
  warrior.BuyPack();
  Fighter heron(AppsClient(phone.Server()), "SwiftHeron");
  heron.Buy();
  OtherPhone other(phone);
  other.Tap("EXISTING USER").Wait(1).Type("Email", heron.email).Type("Password", heron.kPassword);
  other.Tap("LOGIN").Sees("HOME").Wait(2).Tap("PACK WARS").Wait(2);
  phone.Tap("PACK WARS").Wait(2);
  warrior.Fight().Sees("HANG TIGHT");
  other.Tap("START PACK BATTLE").Tap("MY PACKS").Tap("FIGHT").Sees("GET READY").Wait(1).Picture("0-meet");
  phone.Sees("SWIFTHERON").Picture("0-meet");
  other.Sees("BOLDFALCON");
  for (int round = 1; round <= Battle::kRounds; ++round) {
    const QString card = "hand " + QString::number(round), moment = QString::number(round);
    const auto takePictures = [&](const char* at) {
      phone.Picture(moment + at);
      other.Picture(moment + at);
    };
    const auto lead = [&](auto& leader, auto& follower) {
      leader.Sees("YOUR TURN").Tap(card).Tap("SPEED").Tap("HANDS").Tap("CONFIRM");
      other.Wait(1);
      takePictures("-led");
      follower.Sees("YOUR TURN").Tap(card).Tap("CONFIRM");
    };
    round % 2 ? lead(phone, other) : lead(other, phone);
    for (const char* at : {"-a", "-b", "-c", "-d"}) {
      other.Wait(0.8);
      takePictures(at);
    }
    const Json mine = RoundsShown(), theirs = other.Ask({{"ask", "rounds"}});
    ASSERT_EQ(mine.size(), size_t(round));
    ASSERT_EQ(theirs.size(), size_t(round));
    const Json &here = mine.back(), &there = theirs.back();
    EXPECT_EQ(here[0], there[2]);
    EXPECT_EQ(here[1], there[3]);
    EXPECT_EQ(here[2], there[0]);
    EXPECT_EQ(here[3], there[1]);
    EXPECT_EQ(int(here[4]), int(there[4]) == 2 ? 2 : 1 - int(there[4]));
  }
  other.Sees("BATTLE SUMMARY").Wait(2).Picture("6-summary");
  phone.Sees("BATTLE SUMMARY").Picture("6-summary");
}
