#include <QTimeZone>

#include "api/me.h"
#include "api/server_clock.h"
#include "contests/multi_contest_manager.h"
#include "engine/clock.h"
#include "engine/label.h"
#include "engine/preferences.h"
#include "engine/templates.h"
#include "gameserver/core/database.h"
#include "shell/chat/chat.h"
#include "shell/chat/chat_controller.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "shell/push_service.h"
#include "shell/ui/celebration/wreath.h"
#include "shell/vip_manager.h"
#include "tests/phone.h"

namespace {

constexpr qint64 kHour = 3600;

// Starts the app the given number of minutes after 12:11 p.m., when some contests are live.
struct Contestant {
  explicit Contestant(int minutes = 0) {
    constexpr qint64 day = 24 * kHour;
    phone.Server().Advance((day - phone.Server().Now() / 1000 % day + 12 * kHour + (11 + minutes) * 60) *
                           1000);
    Preferences::Set("ContestTutorial", "true");
  }

  Phone phone;
};

}  // namespace

TEST(ContestHub, WelcomesNewUsersOnce) {
  Contestant guest;
  Preferences::Delete("ContestTutorial");
  guest.phone.PlayAsGuest();
  guest.phone.Server().WithDatabase(
      [](Database& db) { db.Run("update user set level = 2 where id = ?", {Me().user_id}); });
  guest.phone.Tap("STORE")
      .Wait(1)
      .Tap("HOME")
      .Sees("PLAY NOW")
      .Wait(8)
      .Tap("CONTESTS")
      .Sees("MY CONTESTS")
      .Wait(0.5)
      .Back()
      .Sees("QUIT GAME")
      .Wait(3)
      .DoesNotSee("WELCOME")  // the welcome pop-up must not cover the QUIT GAME alert
      .Tap("CANCEL")
      .Sees("WELCOME TO CONTESTS")
      .Picture("contests-welcome")
      .Back();
  guest.phone.Wait(1).DoesNotSee("WELCOME").Tap("FAST BREAK").Sees("REGISTER NOW").Tap("GUEST USER");
  guest.phone.Tap("MY CONTESTS")
      .Sees("YOU HAVE NOT JOINED ANY UPCOMING CONTEST")
      .Wait(1)
      .Picture("contests-none")
      .Tap("LIVE")
      .Sees("YOU HAVE NOT JOINED ANY CONTESTS THAT ARE LIVE")
      .Tap("COMPLETED")
      .Sees("YOU HAVE NO COMPLETED CONTESTS");
  guest.phone.Tap("HOME").Tap("YES").Wait(8);
  EXPECT_FALSE(Chat::chatController) << "the contest chats are disconnected";
  guest.phone.Tap("CONTESTS").Wait(5).DoesNotSee("WELCOME");
}

TEST(ContestHub, ExplainsWhyAContestCannotBeJoined) {
  Contestant demo;
  demo.phone.PlayAsDemo();
  demo.phone.Tap("CONTESTS").ScrollTo("LIVE").Tap("LIVE").Sees("TIME TO CREATE TEAM IS OVER").Tap("OK");
  demo.phone.ScrollTo("VELVET COURT").Tap("VELVET COURT").Sees("RESERVED FOR VIP USERS").Tap("OK").Wait(1);
  demo.phone.Server().WithDatabase(
      [](Database& db) { db.Run("update user set vip_until = 4000000000", {}); });
  GameManager::GetInstance()->vipManager->CheckUserVIP();
  demo.phone.Wait(1).Tap("VELVET COURT").Tap("SKIP").Sees("30 0/9").Back().Tap("OK").Wait(1);
  // Four of the 24 seats are taken by collectors (simulated users).
  const auto fillSeats = [&](int seats) {
    demo.phone.Server().WithDatabase([&](Database& db) {
      for (int seat = 0; seat < seats; ++seat)
        db.Run(R"(insert into contest_team (contest, user, number, cards, ends)
                    select distinct contest, 0, 1, '{}', ends from contest_team where contest like 'clash-%')",
               {});
    });
    demo.phone.Tap("MY CONTESTS").Wait(1).Tap("ALL").Wait(1);
  };
  fillSeats(19);
  demo.phone.Sees("7 GAMES 23/24").Tap("COIN CLASH").Sees("25 0/9").Back().Tap("OK").Wait(1);
  demo.phone.Tap("7 GAMES", "COIN CLASH").Sees("VS").Back().Wait(1);
  demo.phone.Tap("800 COINS").Sees("400 COINS").Back().Wait(1);
  fillSeats(1);
  demo.phone.Sees("7 GAMES 24/24").Tap("COIN CLASH").Sees("THE LIMIT IS FULL").Tap("OK");
  demo.phone.Wait(1).Picture("contests-full");
}

namespace {

void ReadBelow(QQuickItem* item, QStringList& texts) {
  if (!item->isVisible()) return;
  if (item->objectName() == "chat") texts << "(chat)";
  if (!item->isEnabled() && !item->property("caption").toString().isEmpty()) texts << "(off)";
  if (const auto* wreath = qobject_cast<Wreath*>(item)) texts << '#' + wreath->property("rank").toString();
  if (auto* label = qobject_cast<Label*>(item); label && !label->PlainText().isEmpty())
    texts << label->PlainText();
  for (QQuickItem* child : item->childItems()) ReadBelow(child, texts);
}

struct Look {
  const char* shown;
  std::function<void(ContestData&)> change;
  bool isKnown = false;  // whether the user's rank and points are already loaded
};

}  // namespace

TEST(ContestHub, ListCanBeReloadedAfterAConnectionError) {
  for (const char* call : {"GET /contests/season-metas", "GET /contests/all-contests"}) {
    Contestant demo;
    demo.phone.PlayAsDemo().Server().Break(call, Fault::Disconnect);
    demo.phone.Tap("CONTESTS").Sees("RELOAD").Server().EndFaults();
    demo.phone.Tap("RELOAD").Sees("FAST BREAK");
  }
}

// The games of FAST BREAK begin at 1 p.m. The list then also shows the next contest of that kind.
TEST(ContestHub, ListUpdatesWhenGamesBegin) {
  Contestant demo(48);
  demo.phone.PlayAsDemo().Tap("CONTESTS").Sees("00:00:").Wait(1).Picture("contests-soon");
  demo.phone.DoesNotSee("LIVE").ScrollTo("GOLD COURT").Wait(80).Sees("GOLD COURT").Picture("contests-stays");
  demo.phone.ScrollTo("LIVE").Wait(1).Picture("contests-live");
  demo.phone.ScrollTo("GOLD COURT").Tap("banner").Wait(1).Picture("contests-banner").Tap("banner").Wait(1);
}

// The row of a live contest shows the points of the user's team, and updates them until the games are over.
TEST(ContestHub, ListShowsTheUsersPointsDuringTheGames) {
  Contestant demo;
  demo.phone.PlayAsDemo().Tap("CONTESTS").Wait(1);
  const auto enterAgain = [&](const char* kind) {
    demo.phone.Server().WithDatabase([&](Database& db) {
      db.Run(R"(insert into contest_team (contest, user, number, cards, captain, multiplier, ends)
                  select rival.contest, mine.user, 1, mine.cards, mine.captain, mine.multiplier, rival.ends
                  from contest_team mine, contest_team rival
                  where mine.user = ? and mine.settled and not rival.settled and rival.contest like ? limit 1)",
             {Me().user_id, kind});
    });
  };
  enterAgain("pickup-%");
  const auto points = [&] {
    const QStringList texts = demo.phone.GetHand().Texts();
    return texts.value(texts.indexOf("TEAM 1") - 1).toDouble();
  };
  demo.phone.Tap("MY CONTESTS").Tap("LIVE").Sees("TEAM 1").Wait(1).Picture("contests-follow");
  const double before = points();
  EXPECT_GT(before, 0);
  demo.phone.Wait(60);
  EXPECT_GT(points(), before);
  // The user switches tabs while the list is being updated. The late reply must be ignored.
  TestServer& server = demo.phone.Server();
  server.BreakOnce("GET /contests/my-contests", Fault::Hang);
  demo.phone.Until([&] { return server.CountHanging(); }, "updated the list", 30);
  demo.phone.Tap("UPCOMING").Sees("YOU HAVE NOT JOINED ANY UPCOMING CONTEST").Server().EndFaults();
  demo.phone.Wait(1).DoesNotSee("TEAM 1").Tap("LIVE");
  demo.phone.Wait(200).Sees("YOU HAVE NOT JOINED ANY CONTESTS THAT ARE LIVE");

  // After the user joins a contest, its details open, even if the LIVE tab was open before.
  enterAgain("daily-%");
  const QString daily = demo.phone.Server().WithDatabase([&](Database& db) {
    return db.Text("select contest from contest_team where contest like 'daily-%' and user = ?",
                   {Me().user_id});
  });
  MultiContestManager::ReturnTo(MultiContestManager::MyContests, daily);
  demo.phone.Sees("TEAMS").Sees("DAILY TIP-OFF").Back().Sees("UPCOMING").Wait(1).Picture("contests-upcoming");
}

TEST(ContestHub, ARewardNotificationOpensCompletedContests) {
  Contestant demo;
  demo.phone.PlayAsDemo().Quit();
  PushService::Tap(R"({"t": "contest_Rewards"})");
  demo.phone.Start().Sees("COMPLETED").Wait(2).Picture("contests-won");
  EXPECT_TRUE(UIManager::Instance()->GetCurrentScreenID() == ScreenId::Contest);
  // If the user taps a notification while building a team, the app asks before discarding the team.
  demo.phone.Server().WithDatabase([](Database& db) {
    db.Run("insert into note (user, message, others, sent_time) values (?, ?, ?, ?)",
           {Me().user_id, "Your final rank: #2.", R"({"t": "contest_Rewards"})", Clock::NowSeconds()});
  });
  demo.phone.Tap("ALL").Tap("PICKUP GAME").Tap("SKIP").Wait(1);
  demo.phone.GetHand().TapAt({1490, 82});
  demo.phone.Tap("Your final rank: #2.")
      .Sees("QUIT THE TEAM CREATION")
      .Picture("contests-asks")
      .Tap("CANCEL")
      .Sees("MULTIPLIER")
      .Tap("Your final rank: #2.")
      .Tap("OK")
      .Wait(3)
      .DoesNotSee("MULTIPLIER")
      .Sees("COMPLETED");
}

TEST(ContestHub, UsersCanChatAboutTheirContests) {
  Contestant demo;
  demo.phone.PlayAsDemo().Tap("CONTESTS").Wait(1);
  demo.phone.Server().WithDatabase([](Database& db) {
    db.Run(R"(insert into contest_team (contest, user, number, cards, ends)
                select contest, ?, 1, '{}', ends from contest_team where contest like 'daily-%' and not settled limit 1)",
           {Me().user_id});
  });
  demo.phone.Tap("MY CONTESTS")
      .Wait(1)  // waits until the list has been reloaded
      .Tap("chat", "DAILY TIP-OFF")
      .Sees("Good luck, everybody!")
      .Wait(1)
      .Picture("contests-chat");
  demo.phone.Type("Write something", "Who will win?").Tap("send").Wait(30);
  // Which of the two answers a rival gives depends on the IDs of the message and of the rival.
  demo.phone.Until(
      [&] {
        return demo.phone.IsSeeing("Ask me again after the games, ") ||
               demo.phone.IsSeeing("It all comes down to your captain. Mine's on fire!");
      },
      "saw an answer to the question");
  demo.phone.Picture("contests-answer");
}

// Checks the text of a contest's row for each kind of entry fee and each state of the contest.
TEST(ContestRow, ShowsTheContestsEntryFeeAndStatus) {
  const auto ends = [](qint64 seconds) {
    return [=](ContestData& contest) { contest.freez_time = (ServerClock::Now() + seconds) * 1000; };
  };
  const Look looks[] = {
      {"DAILY TIP-OFF|7 GAMES|FREE|02:00:00|#1|2000 COINS", [](ContestData&) {}},
      {"DAILY TIP-OFF|1 GAME|17/24|200|Z|02:00:00|#1|2000 COINS",
       [](ContestData& contest) {
         contest.c_games.resize(1);
         contest.entry_mode = "COINS";
         contest.coin_price = 200;
         contest.t_slots = 24;
         contest.f_slots = 17;
       }},
      {"DAILY TIP-OFF|7 GAMES|$0.99|02:00:00|#1|2000 COINS",
       [](ContestData& contest) {
         contest.entry_mode = "INAPP";
         contest.bundle_name = "zkl.contest.unknown";
         contest.currency_price = 0.99;
       }},
      {"DAILY TIP-OFF|VIP|7 GAMES|50/50|(off)|FREE|02:00:00|#1|2000 COINS",
       [](ContestData& contest) {
         contest.vip = true;
         contest.t_slots = contest.f_slots = 50;
       }},
      {"DAILY TIP-OFF|7 GAMES|(chat)|JOINED|02:00:00|#1|2000 COINS",
       [](ContestData& contest) { contest.team_specific = contest.joined = true; }},
      {"DAILY TIP-OFF|LIVE|7 GAMES|(off)|FREE|#1|2000 COINS",
       [=](ContestData& contest) {
         contest.status = "RUNNING";
         ends(-60)(contest);
       }},
      {"DAILY TIP-OFF|LIVE|7 GAMES|(chat)|#2|214.35|TEAM 3",
       [=](ContestData& contest) {
         contest.status = "RUNNING";
         contest.joined = true;
         ends(-60)(contest);
       },
       true},
      {"DAILY TIP-OFF|7 GAMES|COMPLETED|#2|214.35|TEAM 3",
       [=](ContestData& contest) {
         contest.status = "COMPLETED";
         contest.joined = true;
         ends(-9 * kHour)(contest);
       },
       true},
      {"DAILY TIP-OFF|7 GAMES|FREE|2 DAYS|#1|2000 COINS", ends(71 * kHour)},
      {"DAILY TIP-OFF|7 GAMES|FREE|1 DAY|#1|2000 COINS", ends(25 * kHour)},
      {"DAILY TIP-OFF|7 GAMES|FREE|00:05:00|#1|2000 COINS", ends(300)},
      {"DAILY TIP-OFF|7 GAMES|FREE|00:04:59|#1|2000 COINS", ends(299)},
      {"DAILY TIP-OFF|7 GAMES|00:00:00|(off)|FREE|#1|2000 COINS", ends(0)},
      {"THE <B>LONGEST</B> NIGHT OF ALL THE NIGHTS OF THIS SEASON|VIP|7 GAMES|FREE|02:00:00|#1|2000 COINS",
       [](ContestData& contest) {
         contest.name = "The <b>longest</b> night of all the nights of this season";
         contest.vip = true;
       }},
  };
  Phone phone;
  Preferences::Set("ContestTutorial", "true");
  phone.PlayAsDemo().Tap("CONTESTS").Wait(1);
  // Daylight saving time ends overnight, which must not change the countdown.
  qputenv("TZ", "Europe/Berlin");
  tzset();
  BaseView* hub = UIManager::Instance()->CurrentView();
  hub->body->setVisible(false);

  int number = 0;
  for (const Look& look : looks) {
    ServerClock::Set(QDateTime({2026, 10, 24}, {12, 0}, QTimeZone::utc()).toSecsSinceEpoch());
    ContestData contest;
    contest.contest_id = "daily-1";
    contest.name = "Daily Tip-Off";
    contest.status = "SCHEDULED";
    contest.entry_mode = "FREE";
    contest.chat = true;
    contest.c_games.resize(7);
    contest.freez_time = (ServerClock::Now() + 2 * kHour) * 1000;
    ContestReward coins, pack;
    coins.type = "coins";
    coins.count = 2000;
    pack.type = "packs";
    pack.count = 1;
    contest.c_rewards.push_back({1, 1, {coins, pack}});
    look.change(contest);
    const auto standing = std::make_shared<Standing>(Standing{2, 3, 214.35, std::vector<Card>(4), true});
    auto* row = Templates::Create<MultiContestCell>("Prefabs/Contest/ContestRow", hub);
    row->setSize({1536, 556});
    row->setY(160 + 556 * (number % 4));
    row->Load(contest, look.isKnown ? standing : std::make_shared<Standing>());
    phone.Wait(0.1);
    QStringList texts;
    ReadBelow(row, texts);
    EXPECT_EQ(texts.join('|').toStdString(), look.shown);
    if (++number % 4 && number < int(std::size(looks))) continue;
    phone.Wait(0.8).Picture(QString("contests-rows-%1").arg((number + 3) / 4));
    for (auto* shown = FindBelow<MultiContestCell>(hub); shown; shown = FindBelow<MultiContestCell>(hub))
      DestroyNow(shown);
  }
}
