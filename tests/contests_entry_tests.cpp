#include "api/api_handler.h"
#include "api/models/contest.h"
#include "contests/contest_games_popup.h"
#include "contests/contest_reward_popup.h"
#include "contests/contest_tutorial.h"
#include "engine/preferences.h"
#include "shell/navigation/info_panel_popup.h"
#include "shell/navigation/ui_manager.h"
#include "tests/phone.h"

namespace {

// As the lists have it.
ContestData FindContest(Phone& phone, const QString& name) {
  ContestData found;
  const auto answered = [&](bool, EContestSubType, const MultiContestSchedulesData& list, bool) {
    for (const ContestData& contest : list.contest_schedules)
      if (contest.name == name) found = contest;
  };
  APIHandler::GetInstance()->GetContestData(EContestType::ALL, EContestSubType::ALL, "2026-27", "",
                                            {qApp, answered});
  phone.Wait(1);
  EXPECT_EQ(found.name, name);
  return found;
}

}  // namespace

TEST(ContestPopUps, TellPrizesGamesAndRules) {
  Phone phone;
  phone.PlayAsDemo();
  ContestData contest = FindContest(phone, "Coin Clash");
  ContestRewardPopup::Open(contest);
  phone.Wait(1)
      .Sees("COIN CLASH")
      .Sees("2000 COINS")
      .Sees("1 COURT KINGS")
      .Sees("4-10")
      .Picture("contests-prizes");
  phone.Back().Wait(1).DoesNotSee("4-10");

  const auto prize = [](const char* type, int count) {
    ContestReward reward;
    reward.type = type;
    reward.count = count;
    return reward;
  };
  contest.name = "The <color=red>Longest</color> Name of Any Contest in This League";
  contest.c_rewards = {{1, 1, {prize("vip", 24), prize("boxes", 7), prize("coins", 25000)}},
                       {2, 2, {prize("vip", 1)}},
                       {3, 3, {prize("coins", 1)}},
                       {4, 100, {prize("xp", 50)}}};
  ContestRewardPopup::Open(contest);
  phone.Wait(1).Sees("VIP - 24 HOURS").Sees("25000 COINS").Sees("VIP - 1 HOUR").Sees("1 COIN").Sees("50 XP");
  phone.Sees("4-100").Picture("contests-prizes-long").Tap("close").Wait(1);

  // One is over, one on, one begins in an hour and a half, one the day after tomorrow.
  const qint64 now = phone.Server().Now();
  contest.c_games.resize(4);
  contest.c_games[0].game_status = "closed";
  contest.c_games[0].home_team_points = contest.c_games[0].away_team_points = 100;
  contest.c_games[1].game_status = "inprogress";
  contest.c_games[1].home_team_points = 101;
  contest.c_games[1].away_team_points = 99;
  contest.c_games[2].game_status = contest.c_games[3].game_status = "scheduled";
  contest.c_games[2].match_date = now + 90 * 60 * 1000;
  contest.c_games[3].match_date = now + 50 * 3600 * 1000;
  ContestGamesPopup::Open(contest);
  phone.Wait(1).Sees("100").Sees("101").Sees("99").Sees("01:29:5").Sees("2 DAYS").Picture("contests-games");
  phone.Back().Wait(1).DoesNotSee("2 DAYS");

  bool isClosed = false;
  InfoPanelPopup::Open(QString("Nine places, and a budget for the cards in them. ").repeated(12),
                       {qApp, [&] { isClosed = true; }});
  phone.Wait(1).Sees("Nine places").Picture("contests-info").Back().Wait(1).DoesNotSee("Nine places");
  EXPECT_TRUE(isClosed);
}

TEST(ContestPopUps, TeachOnce) {
  Phone phone;
  phone.PlayAsDemo();
  QQuickItem* canvas = UIManager::Instance()->UINatigationController->topCanvasTrans;
  const auto control = [&](double y) {
    auto* item = new QQuickItem(canvas);
    item->setPosition({200, y});
    item->setSize({600, 200});
    return item;
  };
  QQuickItem *budget = control(200), *places = control(1100), *next = control(2300);
  const auto teach = [&] { ContestTutorial::ShowBuilder(25, budget, places, next); };
  teach();
  phone.Wait(1)
      .Sees("within the multiplier value: 25")
      .Picture("contests-lesson-1")
      .Back()
      .Wait(1)
      .Tap("NEXT");
  phone.Wait(1).Sees("Scroll between position").Picture("contests-lesson-2").Tap("NEXT").Wait(1);
  phone.Sees("Select minimum of 4 cards").Picture("contests-lesson-3").Tap("GOT IT").Wait(1);
  phone.DoesNotSee("GOT IT");
  // He isn't done before the captain: the next time he is shown it again.
  teach();
  phone.Wait(1).Sees("NEXT");
  DestroyNow(budget);
  phone.Wait(1).DoesNotSee("NEXT");
  ContestTutorial::ShowCaptain(places);
  phone.Wait(1).Sees("Select your captain").Tap("GOT IT").Wait(1);
  ContestTutorial::ShowCaptain(places);
  phone.Wait(1).DoesNotSee("GOT IT");
  // The button for another team is shown once, and can't be skipped.
  ContestTutorial::ShowTeams(next);
  phone.Wait(1).Sees("by creating multiple team").DoesNotSee("SKIP").Tap("GOT IT").Wait(1);
  ContestTutorial::ShowTeams(next);
  phone.Wait(1).DoesNotSee("GOT IT");
  for (const char* key : {"contest_tutorial_completed", "contest_team_tutorial_completed"})
    Preferences::Delete(key);
  ContestTutorial::ShowCaptain(places);
  phone.Wait(1).Tap("SKIP").Wait(1);
  ContestTutorial::ShowTeams(next);
  phone.Wait(1).DoesNotSee("GOT IT");
}
