#include <gtest/gtest.h>
#include <zip.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QFile>
#include <QTemporaryDir>

#include "api/api_handler.h"
#include "api/models/home.h"
#include "api/models/others.h"
#include "api/models/sign_in.h"
#include "api/models/trade.h"
#include "api/models/user.h"
#include "api/settings.h"
#include "engine/archive.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/frames.h"
#include "engine/preferences.h"
#include "engine/scenes.h"
#include "engine/stage.h"
#include "gameserver/game_server.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/deep_link_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/notification_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/push_service.h"
#include "shell/start_up.h"
#include "shell/time_stamps.h"
#include "shell/timer.h"
#include "shell/vip_manager.h"

namespace {

// The services without the screens: scenes are asked for, but there are none.
class Shell : public testing::Test {
 protected:
  Shell() { AppConfig::UseServer(server.Address()); }

  void Settle() {
    Frames::Step(16);
    QElapsedTimer waited;
    for (waited.start(); OutsideWork::Count() && !server.Hanging() && waited.elapsed() < 5000;)
      QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
    QCoreApplication::processEvents();
    Frames::Step(16);
  }
  // One with cards and friends, or a guest who has been shown around.
  void SignIn(bool asGuest = false) {
    const Callback<bool, const TokenModel&> keep{&screen, [=, this](bool, TokenModel token) {
                                                   token.isLoggedIn = true;
                                                   token.isSignedUp = !asGuest;
                                                   token.isGuestGameSession = asGuest;
                                                   if (asGuest) token.guestId = "guest-1";
                                                   game.apiHandler->WriteToken(token);
                                                 }};
    if (asGuest)
      game.apiHandler->UserLogin(GuestLoginModel{"guest", "guest-1"}, keep);
    else
      game.apiHandler->UserLogin(EmailLoginModel{"byUserName", "demo@example.com", "demo"}, keep);
    Settle();
    if (asGuest) {
      game.dataHandler->UpdateUserDetailsToServer(1, 5, "Guest");
      Settle();
    }
  }
  SceneType Start() {
    game.Initialize();
    Settle();
    game.StartGame();
    Settle();
    return game.sceneController->CurrentScene();
  }
  QString Alert() {
    AlertView* alert = game.uiManager->alertViewController->CurrentAlertView();
    return alert ? alert->Model()->description : QString();
  }
  UserDetailsResponseModel& User() { return game.dataHandler->User(); }

  QTemporaryDir device;
  bool isFresh = (Files::UseDevice(device.path()), Clock::TakeOver(1'700'000'000'000), true);
  Stage stage{{540, 960}};
  Scenes scenes{nullptr};
  GameServer server{{.appSecret = Settings::AppSecret(), .appId = Settings::AppId()}};
  GameManager game;
  QObject screen;
};

}  // namespace

TEST_F(Shell, StartsInASceneWhateverHappens) {
  EXPECT_EQ(Start(), SceneType::LoginScene) << "nobody is signed in";
  SignIn();
  EXPECT_EQ(Start(), SceneType::HomeScene);
  EXPECT_FALSE(User().nick_name.isEmpty());

  server.Break("/user", Fault::Refuse, 500);
  EXPECT_EQ(Start(), SceneType::LoginScene) << "the server refuses";
  server.Mend();
  while (AlertView* alert = game.uiManager->alertViewController->CurrentAlertView())
    alert->RightButtonAction();

  server.Break("/", Fault::Cut);
  Start();
  EXPECT_TRUE(game.dataHandler->timestamps->IsLaunchDownloadFinished);
  EXPECT_TRUE(Alert().startsWith("OOPS!"));
  server.Mend();
  game.uiManager->alertViewController->CurrentAlertView()->RightButtonAction();
  Settle();
  EXPECT_EQ(game.sceneController->CurrentScene(), SceneType::HomeScene) << "RELOAD";

  QFile token(AppConfig::Instance().TokenPath());
  ASSERT_TRUE(token.open(QIODevice::WriteOnly));
  token.write("damaged");
  token.close();
  EXPECT_EQ(Start(), SceneType::LoginScene) << "a damaged session counts as none";
}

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
