#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/syscall.h>
#include <unistd.h>
#include <zip.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QFile>
#include <QSettings>
#include <QTemporaryDir>
#include <cerrno>
#include <csignal>

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/auction.h"
#include "api/models/home.h"
#include "api/models/others.h"
#include "api/models/sign_in.h"
#include "api/models/trade.h"
#include "api/models/user.h"
#include "api/settings.h"
#include "app/app.h"
#include "engine/archive.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/frames.h"
#include "engine/preferences.h"
#include "engine/scenes.h"
#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "shell/analytics_manager.h"
#include "shell/chat/chat.h"
#include "shell/chat/chat_controller.h"
#include "shell/countdown.h"
#include "shell/data_handler.h"
#include "shell/deep_link_manager.h"
#include "shell/format_time.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/top_panel.h"
#include "shell/navigation/ui_manager.h"
#include "shell/notification_manager.h"
#include "shell/notification_table_view.h"
#include "shell/play_sound_manager.h"
#include "shell/push_service.h"
#include "shell/reward_celebration.h"
#include "shell/sounds.h"
#include "shell/time_stamps.h"
#include "shell/vip_manager.h"
#include "tests/phone.h"
#include "tests/time_zone.h"

namespace {

// Runs the app's services without a user interface. The current scene can change, but no screens are loaded.
class AppServices : public testing::Test {
 protected:
  AppServices() { AppConfig::UseServer(server.Address()); }

  void Settle() {
    Frames::Step(16);
    QElapsedTimer waited;
    for (waited.start(); PendingWork::Count() && !server.CountHanging() && waited.elapsed() < 5000;)
      QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
    QCoreApplication::processEvents();
    Frames::Step(16);
  }
  // Signs in as a member with cards and friends, or as a guest who has finished the tutorial.
  void SignIn(bool asGuest = false) {
    const Callback<bool, const TokenModel&> saveToken{&screen, [=, this](bool, TokenModel token) {
                                                        token.isLoggedIn = true;
                                                        token.isSignedUp = !asGuest;
                                                        token.isGuestGameSession = asGuest;
                                                        if (asGuest) token.guestId = "guest-1";
                                                        game.apiHandler->WriteToken(token);
                                                      }};
    if (asGuest)
      game.apiHandler->UserLogin(GuestLoginModel{"guest", "guest-1"}, saveToken);
    else
      game.apiHandler->UserLogin(EmailLoginModel{"byUserName", "demo@example.com", "demo"}, saveToken);
    Settle();
    if (asGuest) {
      game.dataHandler->UpdateUserDetailsToServer(1, 5, "Guest");
      Settle();
    }
  }
  SceneType Start() {
    MyRecord().reset();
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
  UserDetailsResponseModel& User() { return Me(); }

  QTemporaryDir device;
  bool isFresh = (Files::SetRoot(device.path()), Clock::Simulate(1'700'000'000'000), true);
  Stage stage{{540, 960}};
  Scenes scenes{nullptr};
  TestServer server{{.appSecret = Settings::AppSecret(), .appId = Settings::AppId()}};
  GameManager game;
  QObject screen;
};

}  // namespace

TEST_F(AppServices, OpenTheHomeSceneAtStartupIfTheUserIsSignedIn) {
  EXPECT_EQ(Start(), SceneType::LoginScene) << "nobody is signed in";
  SignIn();
  EXPECT_EQ(Start(), SceneType::HomeScene);
  EXPECT_FALSE(User().nick_name.isEmpty());

  // If the user's data can't be loaded, the app can't choose the first scene, so it asks the user to retry.
  for (Fault fault : {Fault::Refuse, Fault::Disconnect}) {
    server.Break("/", fault, 500);
    Start();
    EXPECT_TRUE(game.dataHandler->timestamps->IsLaunchDownloadFinished);
    EXPECT_TRUE(Alert().startsWith(fault == Fault::Refuse ? "The server says no." : "OOPS!"));
    EXPECT_FALSE(MyRecord());
    server.EndFaults();
    while (AlertView* alert = game.uiManager->alertViewController->CurrentAlertView())
      alert->RightButtonAction();
    Settle();
    EXPECT_TRUE(MyRecord()) << "after RELOAD";
    EXPECT_EQ(game.sceneController->CurrentScene(), SceneType::HomeScene);
  }

  QFile token(AppConfig::Instance().TokenPath());
  ASSERT_TRUE(token.open(QIODevice::WriteOnly));
  token.write("damaged");
  token.close();
  EXPECT_EQ(Start(), SceneType::LoginScene) << "a damaged session is ignored";
}

// Once a process has read valid settings, it never reads them again, so the valid file comes last.
TEST(StoredFiles, InvalidSettingsAreNeverOverwritten) {
  const QTemporaryDir device;
  const QString path = device.path() + "/data/settings.json";
  const struct {
    std::optional<QByteArray> text;
    const char* fault;
  } cases[] = {
      {std::nullopt, "to start over"},
      {"{\n  \"appSecret\": \"one\",\n  \"passPhrase\": \"two\",\n}\n", "on line 4"},
      {"{\n  \"appSecret\": one\n}\n", "on line 2"},
      {"{\"appSecret\": 1}", "\"appSecret\" must be a string"},
      {"[]", "start with { and end with }"},
      {R"({"appSecret": "one"})", "no \"passPhrase\""},
      {"", "to start over"},
  };
  ASSERT_TRUE(Files::Write(device.path() + "/data/token.zklsealed", "a guest's only key"));
  for (const auto& [text, fault] : cases) {
    ASSERT_TRUE(!text || Files::Write(path, *text));
    try {
      App app({.device = device.path()});
      ADD_FAILURE() << "started despite: " << fault;
    } catch (const std::runtime_error& error) {
      EXPECT_TRUE(QString(error.what()).contains(fault)) << error.what();
      EXPECT_TRUE(QString(error.what()).contains(path)) << error.what();
    }
    EXPECT_EQ(Files::Read(path), text);
  }
  // If only the pass phrase is missing, it is restored from the backup.
  const QString backup = device.path() + "/data/league/settings.json.copy";
  ASSERT_TRUE(Files::Write(path, R"({"appSecret": "one"})"));
  ASSERT_TRUE(Files::Write(backup, R"({"appSecret": "old", "passPhrase": "two"})"));
  const App app({.device = device.path()});
  EXPECT_EQ(Settings::AppSecret(), "one");
  EXPECT_EQ(Settings::PassPhrase(), "two");
  EXPECT_EQ(Files::Read(backup), Files::Read(path));
}

class LostSettings : public testing::TestWithParam<const char*> {};
INSTANTIATE_TEST_SUITE_P(Each, LostSettings, testing::Values("", R"({"passPhrase": "wrong"})"));

TEST_P(LostSettings, AreRestoredFromTheBackup) {
  const QTemporaryDir device;
  Files::SetRoot(device.path());
  const QString path = Files::Persistent() + "/settings.json", backup = R"({"passPhrase": "two"})";
  const QByteArray token = QByteArray::fromHex("87e825a2413aab357c05627eadd00cf2");  // encrypted with "two"
  ASSERT_TRUE(Files::Write(path, GetParam()) &&
              Files::Write(Files::Persistent() + "/token.zklsealed", token));
  ASSERT_TRUE(Files::Write(Files::Persistent() + "/league/settings.json.copy", backup.toUtf8()));
  EXPECT_EQ(Settings::PassPhrase(), "two");
  EXPECT_TRUE(Files::Read(path)->contains("two"));
  EXPECT_EQ(MySession()->guestId, "7");
}

TEST(StoredFiles, ACorrectedPassPhraseIsKept) {
  const QTemporaryDir device;
  Files::SetRoot(device.path());
  // The app ran with the pass phrase "wrong", and has renamed the token, which was encrypted with "two".
  const QMap<QString, QByteArray> files = {
      {"settings.json", R"({"passPhrase": "two"})"},
      {"league/settings.json.copy", R"({"passPhrase": "wrong"})"},
      {"teams.zklsealed", QByteArray::fromHex("c9d6f54ca6f35de6")},
      {"token.zklsealed.unreadable-1", QByteArray::fromHex("87e825a2413aab357c05627eadd00cf2")}};
  for (auto file = files.begin(); file != files.end(); ++file)
    ASSERT_TRUE(Files::Write(Files::Persistent() + "/" + file.key(), *file));
  EXPECT_EQ(Settings::PassPhrase(), "two");
}

TEST(StoredFiles, PreferencesKeepTheirFormat) {
  const QTemporaryDir device;
  Files::SetRoot(device.path());
  const QString path = Files::Persistent() + "/preferences.ini";
  QDir().mkpath(Files::Persistent());
  const QMap<QString, QString> texts = {{"contest_fee 12 3", "2"},
                                        {"a/b%ü😀_", " x;y, \"z\" "},
                                        {"json", R"({"a":["\n",1]})"},
                                        {"lines",
                                         "1\n\x01"
                                         "f\tü1😀a"},
                                        {"at", "@Invalid()"},
                                        {"empty", ""}};
  QSettings earlier(path, QSettings::IniFormat);
  for (auto text = texts.begin(); text != texts.end(); ++text) earlier.setValue(text.key(), *text);
  earlier.sync();
  for (auto text = texts.begin(); text != texts.end(); ++text)
    EXPECT_EQ(Preferences::Text(text.key(), "missing"), *text);

  Preferences::Set("Sound", 1);
  QCoreApplication::processEvents();
  earlier.sync();
  EXPECT_EQ(earlier.allKeys().size(), texts.size() + 1);
  EXPECT_EQ(earlier.value("Sound").toInt(), 1);
  for (auto text = texts.begin(); text != texts.end(); ++text)
    EXPECT_EQ(earlier.value(text.key()).toString(), *text) << qPrintable(text.key());
}

static int syncError = 0;  // if set, the function below fails with this error

// Replaces the system's function, which waits until a file is on disk.
extern "C" int fdatasync(int file) {
  if (!syncError) return int(syscall(SYS_fdatasync, file));
  errno = syncError;
  return -1;
}

TEST(StoredFiles, AreNotCorruptedWhenTheDiskIsFull) {
  const QTemporaryDir device;
  Files::SetRoot(device.path());
  const QString path = Files::Persistent() + "/settings.json";
  const QString note = Files::Persistent() + "/note";
  ASSERT_TRUE(Files::Write(note, "old"));
  Preferences::Set("long", QString(999, 'x'));
  QCoreApplication::processEvents();
  const auto preferences = Files::Read(Files::Persistent() + "/preferences.ini");
  // Create empty files, like those that earlier versions left behind when the disk was full.
  ASSERT_TRUE(Files::Write(path, "") && Files::Write(Files::Persistent() + "/token.zklsealed", ""));

  rlimit limit, noSpace{};
  std::signal(SIGXFSZ, SIG_IGN);
  getrlimit(RLIMIT_FSIZE, &limit);
  noSpace.rlim_max = limit.rlim_max;
  setrlimit(RLIMIT_FSIZE, &noSpace);
  const bool isWritten = Files::Write(note, "new");
  const QString phrase = Settings::PassPhrase();
  noSpace.rlim_cur = 200;  // enough for small files only
  setrlimit(RLIMIT_FSIZE, &noSpace);
  Preferences::Set("Sound", 1);
  QCoreApplication::processEvents();
  setrlimit(RLIMIT_FSIZE, &limit);

  EXPECT_FALSE(isWritten);
  EXPECT_EQ(Files::Read(note), "old");
  EXPECT_EQ(Files::Read(path), "");
  EXPECT_TRUE(preferences->contains("xxx"));
  EXPECT_EQ(Files::Read(Files::Persistent() + "/preferences.ini"), preferences);
  EXPECT_EQ(Settings::PassPhrase(), phrase);
  EXPECT_TRUE(Files::Read(path)->contains(phrase.toUtf8())) << "saved as soon as there is space";

  syncError = EDQUOT;  // as on a network drive
  EXPECT_FALSE(Files::Write(note, "new"));
  EXPECT_EQ(Files::Read(note), "old");
  syncError = EINVAL;  // the file system doesn't support syncing
  EXPECT_TRUE(Files::Write(note, "new"));
  syncError = 0;
}

TEST(Countdown, FollowsTheServerClock) {
  Clock::Simulate(1'000'000);
  constexpr qint64 kNow = 4'000'000'000;  // in seconds; too large for a 32-bit int
  ServerClock::Set(kNow);
  QQuickItem list, row(&list);
  std::vector<qint64> seen, orphaned;
  Countdown countdown, other;
  countdown.Begin(kNow + 7200, {&row, [&](qint64 left) { seen.push_back(left); }});
  {
    QObject screen;
    other.Begin(kNow + 3, {&screen, [&](qint64 left) { orphaned.push_back(left); }});
  }
  Frames::Step(600);
  Clock::Shift(3600'000);  // the user changes the device's clock
  Frames::Step(600);
  EXPECT_EQ(seen, (std::vector<qint64>{7200, 7199}));

  row.setVisible(false);
  for (int i = 0; i < 5; ++i) Frames::Step(1000);
  EXPECT_EQ(seen.back(), 7199) << "the row is hidden";
  row.setVisible(true);
  QCoreApplication::processEvents();
  EXPECT_EQ(seen.back(), 7194);

  Clock::Advance(7200'000);  // the device was asleep
  for (int i = 0; i < 3; ++i) Frames::Step(1000);
  EXPECT_EQ(seen, (std::vector<qint64>{7200, 7199, 7194, 0}));
  EXPECT_EQ(orphaned, std::vector<qint64>{3}) << "the owner of the callback is gone";

  // When the countdown ends, its callback may start it again.
  std::vector<qint64> again;
  countdown.Begin(
      kNow,
      {&row, [&](qint64 left) {
         again.push_back(left);
         if (!left && again.size() == 1)
           countdown.Begin(ServerClock::Now() + 1, {&row, [&](qint64 next) { again.push_back(10 + next); }});
       }});
  for (int i = 0; i < 3; ++i) Frames::Step(1000);
  EXPECT_EQ(again, (std::vector<qint64>{0, 11, 10}));
}

TEST(Countdown, FormatsTheTimeLeft) {
  constexpr qint64 kHour = 3600, kDay = 24 * kHour;
  const struct {
    qint64 seconds;
    const char *clock, *time, *days, *brief;
  } cases[] = {{-5, "00:00:00", "00:00:00", "00:00:00", "00:00:00"},
               {3723, "01:02:03", "01:02:03", "01:02:03", "01:02:03"},
               {kDay - 1, "23:59:59", "23:59:59", "23:59:59", "23:59:59"},
               {kDay, "24:00:00", " 1 DAY", "2 DAYS", "1 D"},
               {kDay + kHour, "25:00:00", " 1 DAY", "2 DAYS", "1 D"},
               {kDay + 2 * kHour, "26:00:00", " 1 DAY 2 HOURS", "2 DAYS", "1 D"},
               {50 * kHour, "50:00:00", " 2 DAYS 2 HOURS", "3 DAYS", "2 D"},
               {729 * kDay, "17496:00:00", " 729 DAYS", "730 DAYS", "729 D"},
               {730 * kDay, "17520:00:00", " 730 DAYS", "731 DAYS", "2 Y"}};
  for (const auto& [seconds, clock, time, days, brief] : cases) {
    EXPECT_EQ(FormatClock(seconds), clock);
    EXPECT_EQ(FormatDaysAndHours(seconds), time);
    EXPECT_EQ(FormatDaysRoundedUp(seconds), days);
    EXPECT_EQ(FormatDaysRoundedDown(seconds), QString(time).section(' ', 0, 2).trimmed());
    EXPECT_EQ(FormatShortTime(seconds), brief);
  }
}

TEST_F(AppServices, OpenTheScreenThatAPushNotificationLinksTo) {
  SignIn();
  ASSERT_EQ(Start(), SceneType::HomeScene);
  User().modules_claimed = {3, 6, 11};
  User().score.level = 1;
  using S = SceneType;
  struct Case {
    const char* payload;
    S scene;
    int tab;
    const char* data;  // the expected ID or type in the data passed to the scene
  };
  for (const Case& c :
       {Case{R"({"t": "store_packs"})", S::StoreScene, 0, "store_packs"},
        Case{R"({"t": "store_boxes"})", S::StoreScene, 1, "store_boxes"},
        Case{R"({"t": "store_coins"})", S::StoreScene, 2, "store_coins"},
        Case{R"({"t": "store_vip"})", S::StoreScene, 3, "store_vip"},
        Case{R"({"t": "store_deal"})", S::StoreScene, 4, "store_deal"},
        Case{R"({"t": "auction_Bid", "auctionId": "a7"})", S::AuctionScene, 2, "a7"},
        Case{R"({"t": "auction_Reject", "auctionId": "a8"})", S::AuctionScene, 2, "a8"},
        Case{R"({"t": "auction_expired", "auctionId": "a9"})", S::AuctionScene, 2, "a9"},
        Case{R"({"t": "auction_Success", "auctionId": "a10"})", S::AuctionScene, 2, "a10"},
        Case{R"({"t": "contest_Rewards"})", S::ContestScene, 0, "contest_Rewards"},
        Case{R"({"t": "friend", "following_id": "78", "friend_id": "77"})", S::SocialScene, 1, "78"},
        Case{R"({"t": "inventory"})", S::AlbumScene, 3, "inventory"},
        Case{R"({"t": "referral"})", S::SettingsScene, 10, "referral"},
        Case{R"({"t": "follow", "friend_id": "77"})", S::SocialScene, 2, "77"},
        Case{R"({"t": "chat_message", "chat_id": "77"})", S::SocialScene, 4, "chat_message"},
        Case{R"({"t": "trade_match_success", "tradeId": "t9"})", S::TradeScene, 2, "t9"},
        Case{R"({"t": "trade_All"})", S::TradeScene, 1, ""}, Case{R"({"t": "ads"})", S::HomeScene, 1, "ads"},
        // These payloads are invalid, so the app stays on the quest screen.
        Case{R"({"t": "Store_coins"})", S::QuestScene, 0, "quest"},
        Case{R"({"t": "url", "url": "file:///etc/passwd"})", S::QuestScene, 0, "quest"},
        Case{"nonsense", S::QuestScene, 0, "quest"}}) {
    SCOPED_TRACE(c.payload);
    game.deepLinkManager->LoadPayLoadData(R"({"t": "quest"})");
    PushService::Deliver(c.payload);
    Settle();
    EXPECT_EQ(game.sceneController->CurrentScene(), c.scene);
    const QVariantMap data = game.sceneController->Data->data;
    EXPECT_EQ(data["loadTab"].toInt(), c.tab);
    const QVariant content = data["Data"];
    const QString brief = content.canConvert<TradeResponse>() ? content.value<TradeResponse>()._id
                          : content.canConvert<AuctionData>() ? content.value<AuctionData>()._id
                          : content.canConvert<Others>()      ? content.value<Others>().t
                                                              : content.toString();
    EXPECT_EQ(brief.toStdString(), c.data);
  }
  PushService::Deliver(R"({"t": "hot_shot"})");
  Settle();
  EXPECT_EQ(game.sceneController->CurrentScene(), S::QuestScene);
  EXPECT_TRUE(Alert().startsWith("GET TO LEVEL ")) << Alert().toStdString();
  User().score.level = 100;
  PushService::Deliver(R"({"t": "hot_shot"})");
  EXPECT_EQ(game.sceneController->CurrentScene(), S::MiniGamesScene);
}

// The user can tap a push notification to start the app or bring it to the foreground, or it can arrive while
// the app is open. In each case, the app must open the linked screen only once.
TEST_F(AppServices, OpenPushNotificationLinksOnlyOnce) {
  SignIn();
  PushService::Tap(R"({"t": "collection"})");
  EXPECT_EQ(Start(), SceneType::AlbumScene);
  game.GameFinishLoading();
  const auto resumeWith = [&](const char* payload) {
    stage.Pause();
    PushService::Tap(payload);
    stage.Resume();
    Settle();
    return game.sceneController->CurrentScene();
  };
  EXPECT_EQ(resumeWith(R"({"t": "url", "url": ""})"), SceneType::AlbumScene);
  EXPECT_EQ(resumeWith(R"({"t": "collection"})"), SceneType::AlbumScene);
  EXPECT_EQ(resumeWith(R"({"t": "store_deal"})"), SceneType::StoreScene);
  game.sceneController->SwitchScene(SceneType::QuestScene);
  stage.Pause();
  stage.Resume();
  EXPECT_EQ(game.sceneController->CurrentScene(), SceneType::QuestScene);

  PushService::Tap(R"({"t": "url", "url": ""})");
  EXPECT_EQ(Start(), SceneType::HomeScene) << "the payload opens no screen";
}

TEST_F(AppServices, ReloadTheCollectionWhenTheUserGetsNewCards) {
  SignIn();
  game.GetCollection("all");
  Settle();
  const QString group = game.allgroups.at(0)._id;
  const int owned = game.Owned(group);
  server.WithDatabase([&](Database& db) {
    db.Run("update user set nick_name = 'Richer', inv_cards_updated = now() + 1");
    db.Run(R"(insert into copy (card_meta_id, user, serial, created, updated)
              select card_meta_id, u.id, 99, now(), now() from design d, user u where group_id = ? and not exists (
                select 1 from copy where user = u.id and card_meta_id = d.card_meta_id) group by u.id)",
           {group});
  });
  int grown = 0;
  game.OnAlbumGrew.Listen({&screen, [&] { ++grown; }});
  game.OnNewCards();
  Settle();
  Settle();
  EXPECT_EQ(Me().nick_name, "Richer");
  EXPECT_EQ(game.Owned(group), owned + 1);
  EXPECT_EQ(game.Group(group)->user_group_count, owned + 1);
  EXPECT_EQ(grown, 1);
}

TEST_F(AppServices, CanReadCollectionFilesFromEarlierVersions) {
  SignIn();
  const auto load = [this] {
    game.allgroups.clear();
    server.ForgetRequests();
    game.GetCollection("all");
    Settle();
    return game.allgroups.size();
  };
  const size_t groups = load();
  EXPECT_GT(groups, 0u);
  const QString file = Files::Persistent() + "/Collection/all";
  const Json reply = Json::parse(Files::Read(file).value_or("{}").toStdString());
  EXPECT_EQ(reply.value("status", 0), 200) << "as the server sent it";
  EXPECT_EQ(load(), groups);
  EXPECT_TRUE(server.Requests().isEmpty());

  Json earlier = reply["data"];
  earlier["timestamp"] = reply["timestamp"];
  const QString picture = game.allgroups.front().abs_group_image_url;
  const QByteArray port = QByteArray::number(QUrl(picture).port());
  Files::Write(file, JsonText(earlier).replace("127.0.0.1:" + port, "127.0.0.1:9"));
  EXPECT_EQ(load(), groups);
  EXPECT_TRUE(server.Requests().isEmpty());
  EXPECT_EQ(game.allgroups.front().abs_group_image_url, picture) << "the URL has the new port";
}

TEST_F(AppServices, DeleteAllUserDataOnSignOut) {
  const auto uploads = [this] {
    const auto requests = server.Requests();
    return std::count_if(requests.begin(), requests.end(),
                         [](const auto& request) { return request.body.contains("device_token"); });
  };
  SignIn();
  ASSERT_EQ(Start(), SceneType::HomeScene);
  Chat::InitChat();
  game.vipManager->StartVIPTime(ServerClock::Now() + 3600);
  game.GetCollection("all");
  Settle();
  EXPECT_EQ(uploads(), 1);
  EXPECT_FALSE(game.allCollections.empty());

  Chat::DestroyChat();
  server.ForgetRequests();
  Chat::DeleteChatHistory("9");
  Settle();
  const auto isDelete = [](const auto& request) { return request.verb == "DELETE"; };
  EXPECT_EQ(std::ranges::count_if(server.Requests(), isDelete), 1) << "without a connection too";

  Chat::InitChat();
  game.Logout();
  EXPECT_FALSE(Chat::chatController);
  EXPECT_FALSE(game.vipManager->isUserVIPEnabled);
  EXPECT_FALSE(game.IsTokenAvailable());
  EXPECT_FALSE(QFile::exists(Files::Persistent() + "/Collection/all"));
  EXPECT_EQ(game.sceneController->CurrentScene(), SceneType::LoginScene);

  SignIn(true);
  server.ForgetRequests();
  server.Break("PUT /user", Fault::Refuse);
  ASSERT_EQ(Start(), SceneType::HomeScene);
  for (int second = 0; second < 100; ++second) {
    Frames::Step(1000);
    Settle();
  }
  EXPECT_EQ(uploads(), 3) << "refused at once, after 30 seconds, and after another 60";
  EXPECT_TRUE(Alert().isEmpty());
}

TEST_F(AppServices, LevelUpTheUserOneLevelAtATime) {
  UserDetailsResponseModel user;
  user.score.level = 3;
  user.score.xp_points = 900;
  MyRecord() = user;
  for (int level = 1; level <= 5; ++level) {
    LevelsDetail detail;
    detail.end_xp = level == 3 ? 1000 : level * 400;
    game.dataHandler->levelDetails.push_back(detail);
  }
  std::vector<std::pair<CommonRewardType, int>> received;
  game.dataHandler->OnScoreUpdate.Listen(
      {&screen, [&](CommonRewardType type, int value) { received.emplace_back(type, value); }});
  using enum CommonRewardType;
  game.dataHandler->AddLocalUserScore(XP, 100, "Quest");
  Frames::Step(1600);
  EXPECT_EQ(User().score.level, 3) << "exactly at the limit";
  game.dataHandler->AddLocalUserScore(XP, 5000, "Quest");
  Frames::Step(1600);
  EXPECT_EQ(User().score.level, 4);
  game.dataHandler->CheckForLevelUp();
  game.dataHandler->CheckForLevelUp();
  EXPECT_EQ(User().score.level, 5) << "the highest level";
  EXPECT_TRUE(game.dataHandler->GetLevelInfo(5));
  game.dataHandler->AddLocalUserScore(Pack, 3, "Quest");
  const std::vector<std::pair<CommonRewardType, int>> expected{
      {XP, 1000}, {XP, 6000}, {Level, 4}, {Level, 5}};
  EXPECT_EQ(received, expected);
}

TEST_F(AppServices, RevokeVIPAccessWhenItExpires) {
  ServerClock::Set(1'700'000'000);
  std::vector<bool> received;
  game.vipManager->OnStatusChanged.Listen({&screen, [&](bool isVIP) { received.push_back(isVIP); }});
  game.vipManager->StartVIPTime(ServerClock::Now() + 2);
  Frames::Step(1000);
  EXPECT_TRUE(game.vipManager->isUserVIPEnabled) << "one second left";
  Frames::Step(1000);
  EXPECT_FALSE(game.vipManager->isUserVIPEnabled);
  EXPECT_EQ(received, (std::vector{true, false}));
}

TEST_F(AppServices, KeepPersonalDataOutOfAnalytics) {
  UserDetailsResponseModel user;
  user.user_id = "77";
  user.email_id = "ann@example.com";
  AnalyticsManager::FireUserInfo(user, "push-token", false, true, false);
  AnalyticsManager::SendPushPayload(R"({"t": "friend", "following_id": "secret-id"})");
  AnalyticsManager::FireAnalyticsEvent(" Login ");
  const QByteArray log = Files::Read(Files::Persistent() + "/services.log").value_or("");
  EXPECT_TRUE(log.contains(" event Login {}"));
  EXPECT_TRUE(log.contains("\"friend\""));
  for (const char* secret : {"ann@", "push-token", "secret-id"}) EXPECT_FALSE(log.contains(secret)) << secret;
}

TEST_F(AppServices, NeverLoadPicturesFromOtherServersOnLocalhost) {
  TestServer neighbor({.appSecret = Settings::AppSecret(), .appId = Settings::AppId()});
  for (TestServer* host : {&neighbor, &server}) {
    host->ForgetRequests();
    game.GetProfilePic(host->Address() + "/pictures/avatar_2.png", false, "Mallory",
                       {&screen, [](const Sprite& picture) { EXPECT_FALSE(picture.IsNull()); }});
    Settle();
  }
  EXPECT_EQ(neighbor.Requests().size(), 0);
  EXPECT_EQ(server.Requests().size(), 1);
}

TEST_F(AppServices, DownloadDamagedProfilePicturesAgain) {
  const QString path = AppConfig::Instance().ProfilePicsPath() + "/avatar_2.png";
  Files::Write(path, "");
  game.GetProfilePic(server.Address() + "/pictures/avatar_2.png", true, "Me", {&screen, [] {}});
  Settle();
  EXPECT_FALSE(Sprite::FromFile(path).IsNull());
}

TEST_F(AppServices, NeverUnpackFilesOutsideTheTargetFolder) {
  const QString path = device.filePath("pictures.zip");
  int error = 0;
  zip_t* archive = zip_open(path.toLocal8Bit(), ZIP_CREATE, &error);
  for (const char* name : {"1_logo.png", "../../evil.png", "/tmp/evil.png", "..\\evil.png"})
    zip_file_add(archive, name, zip_source_buffer(archive, "picture", 7, 0), 0);
  ASSERT_EQ(zip_close(archive), 0);
  bool isUnpacked = false;
  Archive::Unpack(path, device.filePath("a/b/logos"), {&screen, [&](bool success) { isUnpacked = success; }});
  Settle();
  EXPECT_TRUE(isUnpacked);
  EXPECT_TRUE(QFile::exists(device.filePath("a/b/logos/1_logo.png")));
  EXPECT_FALSE(QFile::exists(device.filePath("a/evil.png")));
  EXPECT_FALSE(QFile::exists(device.filePath("a/b/evil.png")));

  Files::Write(path, "");  // as after a power failure
  Archive::Unpack(path, device.filePath("a"), {&screen, [&](bool success) { isUnpacked = success; }});
  Settle();
  EXPECT_FALSE(isUnpacked);
}

TEST(Sound, EffectsPlayUnlessSoundIsTurnedOff) {
  QTemporaryDir device;
  Files::SetRoot(device.path());
  Clock::Simulate(1'000'000);
  for (int effect = 1; effect <= int(ESoundEffect::minigame_Wind); ++effect) {
    const AudioClip clip = PlaySoundManager::GetAudioClip(ESoundEffect(effect));
    EXPECT_GT(clip.Length(), 0.05) << effect;
    EXPECT_GT(*std::max_element(clip.Samples().begin(), clip.Samples().end()), 500) << effect;
  }
  EXPECT_NEAR(Sounds::Load("battle_music").Length(), 16 * 0.42, 0.001) << "the loop has exactly 16 beats";
  const AudioClip tap = PlaySoundManager::GetAudioClip(ESoundEffect::button_tap);
  AudioSource source;
  ATSoundManager* sounds = ATSoundManager::Instance();
  EXPECT_EQ(sounds->PlaySound(&source, tap), &source);
  QPointer<AudioSource> second = sounds->PlaySound(&source, tap);
  EXPECT_NE(second, &source) << "the source is busy";
  Frames::Step(1000);
  QCoreApplication::processEvents();
  EXPECT_FALSE(second);
  EXPECT_FALSE(source.IsPlaying());
  sounds->PlayMusic(&source, tap);
  EXPECT_FALSE(source.IsPlaying()) << "music is off until it is turned on";
  Preferences::Set("Sound", 1);
  sounds->PlayMusic(&source, tap);
  EXPECT_TRUE(source.IsPlaying());
  sounds->Stop(tap);
  Preferences::Set("Sound", 0);
  sounds->PlaySound(&source, tap);
  EXPECT_FALSE(source.IsPlaying());
}

TEST(Notifications, ShowTheTimeInsteadOfTheDateIfSentToday) {
  const TimeZone zone("UTC");
  constexpr qint64 kMidnight = 1'798'156'800;  // 12/25/26
  Clock::Simulate((kMidnight + 20 * 3600) * 1000);
  const std::pair<int, const char*> cases[] = {
      {-1, "12/24/26"}, {5 * 60, "12:05"}, {12 * 3600 + 1800, "12:30"}, {13 * 3600 + 420, "01:07"}};
  for (const auto& [seconds, text] : cases)
    EXPECT_EQ(NotificationCellView::SentTime(kMidnight + seconds), text);
}

TEST(Notifications, OpenTheLinkedScreenWhenTapped) {
  Phone phone;
  phone.PlayAsDemo();
  phone.GetHand().TapAt({1490, 82});
  // the list must load even in the user's first session
  phone.Sees("You're all caught up!").Wait(0.5).Picture("0-nothing");
  phone.Server().WithDatabase([](Database& db) {
    const char* insert =
        "insert into note (user, message, others, sent_time) select user, ?, ?, ? from session";
    const qint64 now = Clock::NowSeconds() - 60;
    db.Run(insert, {"Your first pack is on the house", R"({"t": "store_packs"})", now});
    db.Run(insert, {"Hugo wants your Jamal Reed for two rare cards of the River City Comets and a sleeve",
                    R"({"t": "trade_Request", "tradeId": "1"})", now - 3 * 86400});
  });
  phone.Restart().Sees("HOME").Wait(4);
  phone.GetHand().TapAt({1490, 82});
  phone.Sees("Your first pack").Wait(0.5).Picture("1-drawer");
  const QStringList notes = phone.GetHand().Texts();
  EXPECT_LT(notes.indexOf("Your first pack is on the house"),
            notes.indexOf(QRegularExpression("Hugo wants.*")))
      << "the newest comes first";
  phone.Tap("Your first pack").Wait(3);
  EXPECT_EQ(GameManager::GetInstance()->sceneController->CurrentScene(), SceneType::StoreScene);

  // A dot marks unread notifications. Tapping a notification can switch to another tab of the current scene.
  const TopPanel* bar = SceneHandler::Get()->topPanel;
  EXPECT_TRUE(bar->notificationAlert) << "for the trade";
  phone.Sees("unread dot");
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update note set is_read = 1");
    db.Run("insert into note (user, message, others, sent_time) select user, ?, ?, ? from session",
           {"UpAndUnder wrote", R"({"t": "chat_message"})", Clock::NowSeconds()});
    db.Run("insert into note (user, message, others, sent_time) select user, ?, ?, ? from session",
           {"Coins are cheap today", R"({"t": "store_coins"})", Clock::NowSeconds()});
  });
  phone.GetHand().TapAt({1490, 82});
  phone.Sees("Coins are cheap today").Wait(0.5).Picture("2-news");
  phone.Tap("Coins are cheap today").Wait(3).Sees("HANDFUL").DoesNotSee("Coins are cheap today");
  bar = SceneHandler::Get()->topPanel;
  EXPECT_TRUE(bar->notificationAlert) << "for the chat";
  phone.Server().WithDatabase([](Database& db) { db.Run("update note set is_read = 1"); });
  phone.Wait(61).DoesNotSee("unread dot");
  EXPECT_FALSE(bar->notificationAlert);
}

TEST(BlockedScreen, UnblocksWhenNoRequestsArePending) {
  Stage stage{{540, 960}};
  UIManager ui;
  ui.SetNavigationalTopCanvas(stage.Canvas());
  int answers = 0;
  const auto count = [&] { ++answers; };
  QObject lasting;
  auto leaving = std::make_unique<QObject>();
  const Callback<bool> first = WithScreenBlocked(&lasting, count),
                       second = WithScreenBlocked(leaving.get(), count);
  first(true);
  EXPECT_TRUE(LoadingSpinner::IsLoaderIsRunning());
  leaving.reset();
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
  second(true);
  EXPECT_EQ(answers, 1);

  auto discarded = std::make_optional<Callback<bool>>(WithScreenBlocked(&lasting, count));
  EXPECT_TRUE(LoadingSpinner::IsLoaderIsRunning());
  discarded.reset();  // deleting the callback before the reply arrives unblocks the screen
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());

  const Callback<bool> shown = WithSpinner(stage.Canvas(), count);
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning()) << "a view that loads doesn't block the screen";
}

TEST(VIPTime, IsAnnouncedInAPopUp) {
  Phone phone;
  phone.PlayAsGuest();
  GameManager::GetInstance()->vipManager->Celebrate(1);
  phone.Sees("THE VIP LOUNGE").Wait(1).Picture("lounge");
  phone.Tap("LET'S PLAY").Wait(0.5).DoesNotSee("VIP");

  // The back key closes the celebration first, even if a newer pop-up is behind it.
  ShowCoinsPopUp("Store", "Coins");
  GameManager::GetInstance()->vipManager->Celebrate(1);
  const QPointer badge = PopUpView::Open<RewardCelebration>("Prefabs/Achivements/BadgeCelebration");
  phone.Sees("THE VIP LOUNGE").Wait(1).Back().Wait(0.5).DoesNotSee("THE VIP LOUNGE");
  EXPECT_TRUE(badge && BackHandler::Find(BackPriority::Shop));
}
