#include <gtest/gtest.h>

#include <QCoreApplication>

#include "api/models/sign_in.h"
#include "api/models/user.h"
#include "engine/clock.h"
#include "engine/frames.h"
#include "shell/start_up.h"
#include "shell/timer.h"

TEST(StartUp, FindsTheUsersScene) {
  using S = SceneType;
  struct Case {
    const char* what;
    int onBoarding, step;
    const char *nick, *team, *source, *guestId;
    bool isSignedUp, isGuestGameSession;
    S scene;
  };
  for (const Case& c :
       {Case{"registered", 1, 0, "Ann", "3", "Email", "", true, false, S::HomeScene},
        Case{"registered, without a nickname", 1, 0, "", "3", "Email", "", true, false, S::LoginScene},
        Case{"plays as a guest", 1, 0, "", "", "Guest", "g", false, true, S::HomeScene},
        Case{"a guest who hasn't begun", 1, 0, "", "", "Guest", "g", false, false, S::LoginScene},
        Case{"a guest who has signed up", 1, 0, "Ann", "3", "Guest", "g", true, true, S::LoginScene},
        Case{"in the home tour", 0, 3, "", "", "Guest", "g", false, false, S::HomeScene},
        Case{"has chosen name and team", 0, 0, "Ann", "3", "Guest", "g", false, false, S::HomeScene},
        Case{"has no team yet", 0, 0, "Ann", "", "Guest", "g", false, false, S::LoginScene},
        Case{"a state from the future", 2, 0, "Ann", "3", "Email", "", true, false, S::LoginScene}}) {
    UserDetailsResponseModel user;
    user.on_boarding_v2 = c.onBoarding;
    user.on_boarding_step_count_v2 = c.step;
    user.nick_name = c.nick;
    user.team_id = c.team;
    user.source = c.source;
    TokenModel token;
    token.guestId = c.guestId;
    token.isSignedUp = c.isSignedUp;
    token.isGuestGameSession = c.isGuestGameSession;
    EXPECT_EQ(SceneAtStart(user, token), c.scene) << c.what;
  }
}

TEST(Timer, CountsWholeSecondsAndTellsOnce) {
  Clock::TakeOver(1'000'000);
  QObject screen;
  int fired = 0;
  QPointer<Timer> timer = Timer::Createtimer(2, {&screen, [&] { ++fired; }}, "shot");
  for (int frame = 0; frame < 6; ++frame) Frames::Step(400);
  EXPECT_EQ(fired, 0);
  Frames::Step(400);
  EXPECT_EQ(fired, 1);
  QCoreApplication::processEvents();
  EXPECT_FALSE(timer);

  timer = Timer::Createtimer(100, {&screen, [] {}}, "break");
  Frames::Step(1000);
  timer->Pausetime();
  Frames::Step(5000);
  EXPECT_EQ(timer->GetFormatedTextTwo(), "01:39");
  timer->Resumetime();
  Frames::Step(1000);
  EXPECT_EQ(timer->GetRemainingTime(), 2);
}

TEST(Timer, ShowsAllTheHoursThatAreLeft) {
  EXPECT_EQ(Timer::Format(90'000), "25:00:00");
  EXPECT_EQ(Timer::FormatTwo(3723), "01:02:03");
  EXPECT_EQ(Timer::FormatTwo(3545), "59:05");
  EXPECT_EQ(Timer::Format(-5), "00:00:00");
}
