#include "api/me.h"
#include "api/server_clock.h"
#include "api/settings.h"
#include "collection/big_card_view.h"
#include "contests/contest_team_view.h"
#include "contests/contest_tutorial.h"
#include "contests/scored_cards.h"
#include "engine/preferences.h"
#include "shell/game_manager.h"
#include "tests/api_client.h"
#include "tests/phone.h"

namespace {

const std::vector<const char*> everyPlace = {"point_guard",   "shooting_guard", "small_forward",
                                             "power_forward", "center",         "guard",
                                             "forward",       "flex1",          "flex2"};

// The demo user, who enters teams in a contest and looks at its details.
class Contender {
 public:
  explicit Contender(Phone& phone, const char* kind = "daily") : phone_(phone), client_{phone.Server()} {
    client_.secret = Settings::AppSecret().toUtf8();
    client_.appId = Settings::AppId().toUtf8();
    // Advances the clock to 12:30 p.m., long before the next game begins.
    constexpr qint64 hour = 3600 * 1000;
    GameServer& server = phone.Server();
    server.Advance(24 * hour - server.Now() % (24 * hour) + 25 * hour / 2);
    Preferences::Set("ContestTutorial", "true");
    phone.PlayAsDemo().Tap("CONTESTS").Wait(3);
    client_.PlayAsDemo();
    Find(kind);
  }

  void Find(const QString& kind) {
    const Json list = client_.Data("GET", "/contests/all-contests?season_meta_id=2026-27&fav_team_id=");
    for (const Json& contest : list["contest_schedules"])
      if (contest["status"] == "SCHEDULED" && Id(contest["contest_id"]).startsWith(kind))
        return void(contest_ = contest);
    ADD_FAILURE() << "no contest " << qPrintable(kind);
  }

  // Enters a team with cards in the given positions. For each position in `everyPlace`, returns the card's
  // multiplier, such as "3x", or "-" if the position is empty.
  QStringList Enter(const std::vector<const char*>& places) {
    Json team = {{"contest_id", contest_["contest_id"]}, {"season_id", contest_["season_id"]}};
    Json players = Json::array();
    int left = contest_["total_multiplier"], open = int(places.size());
    for (const char* place : places) {
      --open;
      const Json cards = client_.Data("POST", "/contest-cards",
                                      {{"attributes",
                                        {{"contest_id", contest_["contest_id"]},
                                         {"team_position", place},
                                         {"remaining_multiplier", left - open}}}});
      for (Json card : cards) {
        if (std::ranges::count(players, card["player_global_id"])) continue;
        players.push_back(card["player_global_id"]);
        left -= card["multiplier"].get<int>();
        card["captain"] = players.size() == 2;
        team[place] = card;
        break;
      }
    }
    if (contest_["entry_mode"] == "COINS")
      for (const char* step : {"/reserve?vip=False", "/coin-payment"})
        client_.Ask("PUT", "/contests/season/" + Id(contest_["season_id"]) + step);
    EXPECT_EQ(client_.Ask("POST", "/contests/team", team)["status"], 200) << client_.text;
    QStringList multipliers;
    for (const char* place : everyPlace)
      multipliers << (team.contains(place) ? QString("%1x").arg(team[place]["multiplier"].get<int>()) : "-");
    return multipliers;
  }

  // Sets the clock to the given number of minutes after the start of the games.
  void Wait(int minutes) {
    GameServer& server = phone_.Server();
    server.Advance(contest_["freez_time"].get<qint64>() + minutes * 60'000 - server.Now());
    ServerClock::Set(server.Now());
  }

  // Opens the contest from the MY CONTESTS list.
  void OpenDetails(const QString& tab = "UPCOMING") {
    const QString name = Id(contest_["name"]);
    phone_.Tap("MY CONTESTS").Tap(tab).Wait(1).Tap(name).Wait(2);
  }

  // Returns the nickname of the highest-ranked opponent in the contest.
  QString Rival() { return Id(Board()["other_users"][0]["user_nick_name"]); }

  // Returns the text of the leaderboard's rows as shown on the screen. Ranks 1 to 3 are left out, because the
  // screen shows them as images.
  QStringList Rows() {
    QStringList rows;
    const Json board = Board();
    for (const char* group : {"current_user", "other_users"})
      for (const Json& team : board[group]) {
        const int rank = team["rank"];
        rows << (rank > 3 ? QString::number(rank) + ' ' : QString()) + Id(team["user_nick_name"]) + ' ' +
                    PointsText(team["points"].get<double>());
      }
    return rows;
  }

  // Returns the highest-ranked opponent's leaderboard entry and the points of each of their cards.
  Json RivalsTeam() {
    const QString team = Id(Board()["other_users"][0]["u_team_id"]);
    return client_.Data("GET", "/contests/leaderboard/team/" + team + "/cards");
  }

  // Returns which of the user's teams is ranked highest, for example 2 for "TEAM 2".
  int BestTeam() { return Board()["current_user"][0]["team_number"]; }

  // Returns the current points of the user's best team from the server.
  QString Points() { return PointsText(Board()["current_user"][0]["points"].get<double>()); }

  // Adds teams for another user. The teams have no cards, so they rank last.
  void AddTeams(int count) {
    const int rival = Id(Board()["other_users"][0]["user_id"]).toInt();
    phone_.Server().WithDatabase([&](Database& db) {
      for (int number = 1; number <= count; ++number)
        db.Run("insert into contest_team (contest, user, number, cards, ends) values (?, ?, ?, '{}', ?)",
               {Id(contest_["contest_id"]), rival, number, qint64(4'000'000'000)});
    });
  }

 private:
  Json Board() {
    return client_.Data("GET", "/contests/leaderboard/contest/" + Id(contest_["contest_id"]) +
                                   "?user_id=1&range_from=1&range_to=200");
  }

  Phone& phone_;
  ApiClient client_;
  Json contest_;
};

}  // namespace

TEST(ContestTeam, SortsCardsByPointsWithTheCaptainFirst) {
  ScoredCards team;
  for (const double points : {12.5, 30.25, 0.0, 7.0, 18.1}) {
    ScoredCard card{.isCaptain = points == 7, .points = points};
    if (points) card.card.card_id = "1";
    team.push_back(card);
  }
  QStringList order;
  for (const ScoredCard& card : BestFirst(team)) order << PointsText(card.points);
  EXPECT_EQ(order.join(' '), "7 30.25 18.1 12.5");
}

TEST(ContestDetails, ShowLiveScoresAndFinalResults) {
  Phone phone;
  Contender demo(phone, "clash");
  Preferences::Set("contest_team_tutorial_completed", 1);
  const QStringList first = demo.Enter({"guard", "forward", "flex1", "flex2"}),
                    second = demo.Enter(everyPlace);
  GameManager::GetInstance()->OnNewCards();
  demo.OpenDetails();
  phone.Wait(1).Sees("05:29").Picture("contests-teams").Sees("PG SG SF PF C G F FLEX 1 FLEX 2");
  const auto sum = [](const QStringList& multipliers) {
    int sum = 0;
    for (const QString& multiplier : multipliers) sum += multiplier.chopped(1).toInt();
    return QString("MULTIPLIER %1/25").arg(sum);
  };
  for (const QStringList& multipliers : {first, second})
    phone.Sees(sum(multipliers)).Sees(multipliers.join(' '));
  phone.Server().Break("GET /contests/team", Fault::Disconnect);
  phone.Tap("TEAM 2").Sees("RELOAD").Server().EndFaults();
  phone.Tap("RELOAD").Sees("EDIT TEAM").Wait(1).Picture("contests-team");
  const auto tapACard = [&] {
    const auto* card = FindBelow<TeamViewItem>(Stage::Get()->Canvas());
    phone.GetHand().TapAt(Stage::Get()->Canvas()->mapFromItem(card, card->boundingRect().center()));
    phone.Wait(1);
    return FindBelow<BigCardView>(Stage::Get()->Canvas()) != nullptr;
  };
  EXPECT_EQ(FindBelow<ContestTeamView>(Stage::Get()->Canvas())->property("subtitle"), sum(second));
  EXPECT_TRUE(tapACard());
  phone.Back().Wait(1).Back().Tap("LEADERBOARD");
  const QString rival = demo.Rival();
  phone.Tap(rival).Sees("You can see this team after tip-off.").Tap("OK").Wait(1);
  EXPECT_FALSE(phone.GetHand().CanTap("reward")) << "the games haven't begun";

  demo.Wait(120);
  // A double tap opens the pop-up only once.
  phone.Tap("reward").GetHand().Tap("reward");
  phone.Sees("LIVE GAME IS RUNNING").Back().Wait(1).DoesNotSee("LIVE GAME").Sees(rival);
  phone.Server().Break("GET /contests/leaderboard/team", Fault::Disconnect);
  phone.Sees("LIVE").Tap(rival).Sees("RELOAD").Server().EndFaults();
  phone.Tap("RELOAD").Sees("POINTS").Wait(1).Picture("contests-rival").DoesNotSee("EDIT TEAM");
  EXPECT_FALSE(tapACard());
  phone.Back().Tap("GAMES").Wait(1).Picture("contests-games").Back().Wait(1);
  phone.Tap("MY CONTESTS").Tap("LIVE").Sees(QString("TEAM %1").arg(demo.BestTeam()));
  phone.Tap("COIN CLASH").Sees("LEADERBOARD").Wait(1);
  EXPECT_TRUE(phone.GetHand().Texts().contains(":")) << "the scores of the games";
  phone.Back().Wait(1);

  // Makes the user's first team finish last, and their second one first.
  phone.Server().WithDatabase([](Database& db) {
    db.Run(R"(update design set multiplier = 30 where card_meta_id in
                (select card_meta_id from copy where id in
                  (select value from contest_team t, json_each(t.cards) where t.user = ?)))",
           {Me().user_id});
    db.Run("update contest_team set cards = '{}' where user = ? and number = 1", {Me().user_id});
  });
  demo.Wait(250);
  demo.OpenDetails("COMPLETED");
  const int coins = Me().score.coins;
  for (const QString& row : demo.Rows()) phone.Sees(row);
  const Json team = demo.RivalsTeam(), &place = team["user_points"];
  EXPECT_FALSE(phone.GetHand().CanTap("reward", demo.Rival()));
  phone.Tap(demo.Rival());
  phone.Sees(demo.Rival().toUpper() + ' ' + PointsText(place["points"].get<double>()));
  for (const Json& card : team["cards_points"])
    phone.Sees(QString::number(card["points"].get<double>(), 'f', 2));
  EXPECT_EQ(FindBelow<ContestTeamView>(Stage::Get()->Canvas())->property("rank"), place["rank"].get<int>());
  phone.Back().Wait(1);
  phone.Picture("contests-leaderboard").Tap("reward").Sees("BETTER LUCK NEXT TIME").Wait(1);
  phone.Picture("contests-lost").Tap("close").Wait(1);

  // The prize coins are added to the displayed balance while the pop-up is open.
  phone.Server().Break("GET /contests/contest", Fault::Disconnect);
  phone.Tap("reward", "TEAM 2").Tap("RELOAD").Wait(1).Sees("RELOAD").Server().EndFaults();
  phone.Tap("RELOAD").Sees("DONE").Sees("800 COINS 1 RIM ROYALTY").Wait(1.5);
  phone.Picture("contests-won-begins").Wait(2.6).Picture("contests-won").Wait(3);
  EXPECT_EQ(Me().score.coins, coins + 800);
  phone.Sees(QString::number(coins + 800)).Tap("DONE").Wait(1).DoesNotSee("DONE");
  // The displayed balance is updated even if the user closes the pop-up before the coins are added.
  phone.Server().WithDatabase(
      [](Database& db) { db.Run("update user set coins = coins + 7 where id = ?", {Me().user_id}); });
  phone.Tap("reward", "TEAM 2").Tap("DONE").Wait(1).Sees(QString::number(coins + 807));

  // The list of contests shows the same points as the leaderboard.
  phone.Back().Wait(1);
  EXPECT_TRUE(phone.GetHand().Texts().contains(demo.Points()));
}

TEST(ContestDetails, UpdateUntilTheContestIsCompleted) {
  for (const QString panel : {"TEAMS", "LEADERBOARD"}) {
    Phone phone;
    Contender demo(phone);
    demo.Enter({"guard", "forward", "flex1", "flex2"});
    demo.OpenDetails();
    phone.Tap(panel).Wait(1).Sees("TEAM 1");
    demo.Wait(235);  // the last game has ended, but the contest isn't completed yet
    phone.Wait(21).Sees("LIVE").Sees(demo.Points()).Picture("contests-waits-" + panel);
    phone.Server().WithDatabase([](Database& db) { db.Run("update player set skill = skill + 9"); });
    demo.Wait(240);
    phone.Server().BreakOnce("GET /contests/leaderboard/contest", Fault::Disconnect);
    phone.Wait(42).Sees("COMPLETED").Sees(demo.Points()).Picture("contests-waited-" + panel);
  }
}

// In a contest with an entry fee, a user can enter several teams, until the games begin or all seats are
// taken. This test also checks that long names fit.
TEST(ContestDetails, UsersCanAddTeamsUntilTheContestIsFull) {
  Phone phone;
  Contender demo(phone, "clash");
  demo.Enter({"guard", "forward", "flex1", "flex2"});
  demo.AddTeams(18);
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update user set nick_name = 'The Grand Old Wizard of Cedar Hollow <b>' where id <> ?",
           {Me().user_id});
  });
  demo.OpenDetails();
  phone.Sees("Increase your chance").Sees("23/24").Picture("contests-tutorial");
  auto* tutorial = FindBelow<ContestTutorial>(Stage::Get()->Canvas());
  // if the app is busy, it can receive a second tap before it has handled the first one
  for (int tap = 0; tap < 2; ++tap) tutorial->NextButtonAction();
  phone.Wait(1);
  phone.Tap("prizes").Sees("400 COINS").Back().Wait(1);
  phone.Tap("LEADERBOARD").Wait(1).Picture("contests-long-names").Tap("CREATE TEAM").Sees("0/9").Tap("SKIP");
  demo.AddTeams(1);
  phone.Back().Tap("OK").Wait(1);

  demo.OpenDetails();
  phone.Sees("24/24")
      .DoesNotSee("CREATE TEAM")
      .Tap("TEAM 1")
      .Wait(1)
      .Picture("contests-four-cards")
      .Tap("EDIT TEAM");
  phone.Sees("4/9").Back().Tap("OK").Wait(1);
  demo.OpenDetails();
  phone.Tap("TEAM 1").Sees("EDIT TEAM");
  demo.Wait(1);
  phone.Wait(2).Sees("POINTS").DoesNotSee("EDIT TEAM");
}

// The leaderboard is loaded in pages of 200 ranks. The user's own teams are always listed first.
TEST(ContestDetails, LeaderboardLoadsMorePagesOnScroll) {
  Phone phone;
  Contender demo(phone);
  demo.Enter({"guard", "forward", "flex1", "flex2"});
  demo.AddTeams(250);
  demo.OpenDetails();
  TestServer& server = phone.Server();
  server.Break("GET /contests/leaderboard/contest", Fault::Disconnect);
  phone.Tap("LEADERBOARD").Tap("RELOAD").Wait(1).Sees("RELOAD");
  server.EndFaults();
  phone.Tap("RELOAD").Wait(1).Sees("DemoPlayer").DoesNotSee("RELOAD").DoesNotSee("CREATE TEAM");
  // When the user changes tabs quickly, a late reply doesn't bring back the previous tab.
  server.Break("GET /contests/contest", Fault::Hang);
  phone.Tap("GAMES").Wait(1).Tap("LEADERBOARD").Wait(1);
  server.EndFaults();
  phone.Wait(1).Sees("DemoPlayer").DoesNotSee("VS");
  server.Break("GET /contests/leaderboard/contest", Fault::Disconnect);
  phone.ScrollTo("TEAM 190").ScrollTo("RELOAD").Sees("TEAM 19").Picture("contests-cut-off");
  server.EndFaults();
  phone.Tap("RELOAD").Wait(1).ScrollTo("TEAM 250").Wait(2).DoesNotSee("RELOAD").Picture("contests-last-page");
  // Updates during the games don't change the scroll position.
  demo.Wait(1);
  phone.Wait(21).Sees("LIVE").Sees("TEAM 250");
}
