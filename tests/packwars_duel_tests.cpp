#include "api/me.h"
#include "packwars/packwars_view_controller.h"
#include "packwars/running_view_panel.h"
#include "shell/navigation/scene_controller.h"
#include "tests/fighter.h"
#include "tests/phone.h"

namespace {

using Phase = Battle::Phase;

// The app, and somebody else who has brought a pack of the same kind. Nobody of the league comes.
struct Duel {
  explicit Duel(bool isAppFirst) : isMaster(isAppFirst) {
    phone.PlayAs("BoldFalcon");
    player.token = APIHandler::GetInstance()->GetAuthToken().toStdString();
    phone.Server().Visit([&](Database& db) {
      db.Run("update user set coins = 20000, is_pack_battle = 1 where id = ?", {Me().user_id});
      for (const QString& one : {Me().user_id, rival.id})
        db.Run("replace into battle_arrival values (?, now() + 1000000)", {one});
    });
    rival.Buy();
    SceneController::Get()->SwitchScene(SceneType::PackwarScene);
    phone.Sees("LEADERBOARD").Wait(2);
  }

  void Meet() {
    if (!isMaster) rival.Enter();
    if (!isMaster) phone.Wait(2);
    StartBattle();
    if (isMaster) phone.Wait(2);
    if (isMaster) rival.Enter();
    phone.Sees("GET READY TO BATTLE");
  }
  void StartBattle() {
    const Json bought = BuyBattlePack(player);
    PackwarsViewController::Get()->StartBattle(
        *FromJson<PackDetail>(QByteArray::fromStdString(bought.dump())));
  }

  PackwarGameController* Game() const { return PackwarsViewController::Get()->Game(); }
  const Battle* Now() const { return Game()->GetBattle(); }
  const RunningViewPanel* Panel() const { return FindBelow<RunningViewPanel>(Stage::Get()->Canvas()); }
  bool Until(const std::function<bool()>& condition, double seconds = 60) {
    return phone.GetHand().PassUntil(condition, seconds);
  }
  void UntilMoment(RunningViewPanel::Moment moment) {
    ASSERT_TRUE(Until([&] { return Now() && Panel() && Panel()->GetMoment() == moment; }));
  }
  // He plays without much ado, until it is over or what is asked for happens.
  void PlayOn(const std::function<bool()>& isEnough = [] { return false; }) {
    for (int i = 0; i < 1200 && Now() && !isEnough(); ++i) {
      phone.Wait(0.25);
      if (!Now() || !Now()->IsMyTurn()) continue;
      const CardPlay play = PickCard(Now()->Hand());
      Game()->CardSelected(play.card_id);
      if (Now()->IsLeading()) {
        Game()->ParameterSelected(play.first);
        Game()->ParameterSelected(play.second);
      }
      Game()->OnCardConfirmed();
    }
  }
  // Both read the same result.
  Json Result() {
    const Json mine = player.Data("GET", "/battle-summary/" + rival.battleId), his = rival.Summary();
    EXPECT_EQ(mine["status"], "ended");
    EXPECT_EQ(mine["cards_distributed"].size(), 5u);
    for (size_t i = 0; i < mine["cards_distributed"].size(); ++i)
      EXPECT_EQ(mine["cards_distributed"][i]["wid"], his["cards_distributed"][i]["wid"]);
    return mine;
  }

  Phone phone;
  Player player = AppsPlayer(phone.Server());
  Fighter rival{player, "Iron <b>Nets</b>"};
  const bool isMaster;
};

}  // namespace

// Five rounds, tapped by the player: what each of the two sees is the same, from his own side.
TEST(PackwarsDuel, BothSeeTheSame) {
  for (const bool isMaster : {true, false}) {
    SCOPED_TRACE(isMaster ? "the app is the master" : "the app is the guest");
    Duel duel(isMaster);
    Phone& phone = duel.phone;
    duel.Meet();
    phone.Wait(1).Picture(isMaster ? "1-meet" : "2-meet").Sees("IRON <B>NETS</B>");
    WarDetails seen;
    for (int round = 1; round <= Battle::kRounds; ++round) {
      duel.UntilMoment(RunningViewPanel::MyTurn);
      EXPECT_EQ(duel.Now()->IsLeading(), isMaster == (round % 2 == 1)) << "the lead alternates";
      phone.Tap("hand " + QString::number(round));
      if (duel.Now()->IsLeading()) phone.Tap("SKILL").Tap("POWER");
      phone.Picture(QString("%1-round%2").arg(isMaster ? 1 : 2).arg(round)).Tap("CONFIRM");
      duel.UntilMoment(RunningViewPanel::Decided);
      seen = duel.Now()->Details();
    }
    ASSERT_TRUE(duel.Until([&] { return !duel.Now(); }));
    phone.Wait(2);
    ASSERT_EQ(seen.rounds.size(), 5u);
    EXPECT_EQ(duel.rival.battle->GetPhase(), Phase::Over);
    EXPECT_EQ(duel.rival.refused, QStringList());
    const Json result = duel.Result();
    for (size_t i = 0; i < 5; ++i) {
      const TurnDetails &mine = seen.rounds[i], &his = duel.rival.battle->Details().rounds.at(i);
      EXPECT_EQ(mine.playerCard.card_id, his.opponentCard.card_id);
      EXPECT_EQ(mine.opponentCard.card_id, his.playerCard.card_id);
      EXPECT_EQ(mine.PlayerSum(), his.OpponentSum());
      EXPECT_EQ(mine.OpponentSum(), his.PlayerSum());
      EXPECT_EQ(mine.parameter_1, his.parameter_1);
      const bool isDrawn = mine.gameStatus == EBattleStatus::Draw,
                 isWon = mine.gameStatus == EBattleStatus::Won;
      const QString winner = isDrawn ? "0" : isWon ? Me().user_id : duel.rival.id;
      EXPECT_EQ(Id(result["cards_distributed"][i]["wid"]), winner);
      phone.Server().Visit([&](Database& db) {
        for (const Card* card : {&mine.playerCard, &mine.opponentCard})
          EXPECT_EQ(db.Text("select user from copy where id = ?", {card->card_id}), !isDrawn ? winner
                                                                                    : card == &mine.playerCard
                                                                                        ? Me().user_id
                                                                                        : duel.rival.id);
      });
    }
    const Json mine = duel.player.Data("GET", "/battle-history")["battle"],
               his = duel.rival.api.Data("GET", "/battle-history")["battle"];
    EXPECT_EQ(mine["b_cnt"], 1);
    EXPECT_EQ(his["b_cnt"], 1);
    EXPECT_EQ(int(mine["wins"]) + int(his["wins"]) + int(mine["d_cnt"]), 1);
    EXPECT_EQ(mine["rnk"] < his["rnk"], seen.Count(EBattleStatus::Won) >= seen.Count(EBattleStatus::Loss));
  }
}

// Whatever the other one does, the app plays on to the end, and both read the same result.
class PackwarsDuelLeft : public testing::TestWithParam<bool> {};

TEST_P(PackwarsDuelLeft, TheAppPlaysOn) {
  const bool isMaster = GetParam();
  const auto beforeTheCards = [](const Battle& his) { return his.GetPhase() == Phase::Dealing; };
  const auto whileHeLeads = [](const Battle& his) { return his.IsMyTurn() && his.IsLeading(); };
  const auto whileHeAnswers = [](const Battle& his) { return his.IsMyTurn() && !his.IsLeading(); };
  const auto whileItIsDecided = [](const Battle& his) { return his.GetPhase() == Phase::Recording; };
  const struct {
    const char* what;
    Fighter::How how;
    std::function<bool(const Battle&)> when;
  } cases[] = {{"hangs up before the cards are dealt", Fighter::HangsUp, beforeTheCards},
               {"falls silent while he leads", Fighter::FallsSilent, whileHeLeads},
               {"plays no more while he answers", Fighter::PlaysNoMore, whileHeAnswers},
               {"hangs up while he answers", Fighter::HangsUp, whileHeAnswers},
               {"hangs up while a round is decided", Fighter::HangsUp, whileItIsDecided},
               {"says no more while a round is decided", Fighter::PlaysNoMore, whileItIsDecided}};
  for (const auto& [what, how, when] : cases) {
    SCOPED_TRACE(what);
    Duel duel(isMaster);
    Fighter& rival = duel.rival;
    // Who is gone before he has created the battle has dismissed it.
    rival.GoWhen(how, [&, when](const Battle& his) { return !rival.battleId.isEmpty() && when(his); });
    QString completed;
    duel.Game()->onCompleted.Listen({&duel.rival.line, [&](const QString& battle) { completed = battle; }});
    duel.Meet();
    WarDetails seen;
    duel.PlayOn([&] {
      seen = duel.Now()->Details();
      return rival.isAsleep && duel.Now()->IsSimulated();
    });
    ASSERT_TRUE(duel.Now());
    // What he sends afterwards changes nothing.
    rival.isAsleep = false;
    duel.phone.Server().Mend();
    duel.PlayOn([&] {
      seen = duel.Now()->Details();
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
INSTANTIATE_TEST_SUITE_P(Roles, PackwarsDuelLeft, testing::Bool());
