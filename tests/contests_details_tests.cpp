#include "api/me.h"
#include "api/settings.h"
#include "contests/contest_details_view.h"
#include "tests/phone.h"
#include "tests/player.h"

namespace {

// The demo collector, who has entered teams already and looks at their contest.
class Contender {
 public:
  explicit Contender(Phone& phone, const char* kind = "quick") : phone_(phone), line_{phone.Server()} {
    line_.secret = Settings::AppSecret().toUtf8();
    line_.appId = Settings::AppId().toUtf8();
    // Half past noon, far from the beginning of any game.
    constexpr qint64 hour = 3600 * 1000;
    GameServer& server = phone.Server();
    server.Advance(24 * hour - server.Now() % (24 * hour) + 25 * hour / 2);
    phone.PlayAsDemo().Tap("CONTESTS").Wait(3);
    line_.PlayAsDemo();
    Find(kind);
  }

  void Find(const QString& kind) {
    const Json list = line_.Data("GET", "/contests/all-contests?season_meta_id=2026-27&fav_team_id=");
    for (const Json& contest : list["contest_schedules"])
      if (contest["status"] == "SCHEDULED" && Id(contest["contest_id"]).startsWith(kind))
        return Read(contest);
    ADD_FAILURE() << "no contest " << qPrintable(kind);
  }

  void Enter(const std::vector<const char*>& places) {
    Json team = {{"contest_id", contest_["contest_id"]}, {"season_id", contest_["season_id"]}};
    Json players = Json::array();
    int left = contest_["total_multiplier"], open = int(places.size());
    for (const char* place : places) {
      --open;
      const Json cards = line_.Data("POST", "/contest-cards",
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
    EXPECT_EQ(line_.Ask("POST", "/contests/team", team)["status"], 200) << line_.text;
  }

  // Minutes after the games have begun.
  void Wait(int minutes) {
    GameServer& server = phone_.Server();
    server.Advance(contest_["freez_time"].get<qint64>() + minutes * 60'000 - server.Now());
  }

  void Look() {
    const Json list = line_.Data("GET", "/contests/my-contests?season_meta_id=2026-27&entry_mode=ALL");
    for (const Json& contest : list["contest_schedules"])
      if (contest["contest_id"] == contest_["contest_id"]) Read(contest);
    const QString status = Id(contest_["status"]);
    ContestDetailsView::Open(contest, status == "SCHEDULED" ? 0 : status == "COMPLETED" ? 1 : 2);
    phone_.Wait(2);
  }

  ContestData contest;

 private:
  void Read(const Json& shown) {
    contest_ = shown;
    contest = *FromJson<ContestData>(QByteArray::fromStdString(shown.dump()));
  }
  Phone& phone_;
  Player line_;
  Json contest_;
};

const std::vector<const char*> everyPlace = {"point_guard",   "shooting_guard", "small_forward",
                                             "power_forward", "center",         "guard",
                                             "forward",       "flex1",          "flex2"};

}  // namespace

TEST(ContestDetails, Pictures) {
  Phone phone;
  Contender demo(phone);
  demo.Enter(everyPlace);
  demo.Enter({"guard", "forward", "flex1", "flex2"});
  demo.Look();
  phone.Picture("teams").Tap("LEADERBOARD").Wait(2).Picture("leaderboard");
  phone.Tap("TEAMS")
      .Tap("TEAM 1")
      .Wait(2)
      .Picture("team")
      .Back()
      .Tap("TEAM 2")
      .Wait(2)
      .Picture("team-of-four")
      .Back();
  demo.Wait(20);
  phone.Tap("LEADERBOARD")
      .Wait(1)
      .Tap("reward")
      .Wait(1.2)
      .Picture("won-1")
      .Wait(0.5)
      .Picture("won-2")
      .Wait(0.7)
      .Picture("won-3")
      .Wait(1)
      .Picture("won-4");
}
