#include <QDirIterator>
#include <future>

#include "account/launch_screen_page_scroll.h"
#include "api/app_config.h"
#include "api/server_clock.h"
#include "engine/files.h"
#include "engine/web.h"
#include "gameserver/core/database.h"
#include "shell/navigation/scene_handler.h"
#include "tests/phone.h"

namespace {

// Taps any button that might help, until the home screen appears. Returns false if it never does.
bool ReachHomeScreen(Phone& phone) {
  for (int tries = 0; tries < 100; ++tries) {
    for (const char* button : {"RELOAD", "OK", "CONFIRM", "RIVER CITY", "NEW USER"}) {
      if (!phone.IsSeeing(button)) continue;
      phone.GetHand().Tap(button);
      break;
    }
    phone.Wait(2);
    if (phone.IsSeeing("HOME") && phone.IsSeeing("ALBUM") && !phone.IsSeeing("OK")) return true;
  }
  return false;
}

}  // namespace

TEST(AppStart, AsksNewUsersForTheirFavoriteTeamOnlyOnce) {
  Phone phone;
  phone.Wait(2).Picture("1-launch");
  phone.Wait(1.5).Picture("2-loading");
  phone.Sees("NEW USER").Wait(1).Picture("3-landing");
  phone.Tap("NEW USER").Sees("RIVER CITY").Wait(0.5).Picture("4-teams");
  // The user can go back to the landing screen and open the list of teams again.
  phone.Back().Sees("EXISTING USER").Tap("NEW USER").Sees("RIVER CITY").Wait(0.5);
  phone.Tap("RIVER CITY").Sees("CONFIRM").Wait(0.5).Picture("5-confirm");
  phone.Tap("CONFIRM").Sees("HOME").Wait(3).Picture("6-home");
  phone.Restart().Sees("HOME").DoesNotSee("NEW USER");
}

TEST(AppStart, ProtectsTheDataFolderFromOtherUsersAndInstances) {
  Phone phone;
  phone.PlayAsGuest();
  EXPECT_THROW(App({.device = phone.Storage()}), std::exception);
  QDirIterator files(phone.Storage(), QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot,
                     QDirIterator::Subdirectories);
  constexpr auto others = QFile::ReadGroup | QFile::WriteGroup | QFile::ReadOther | QFile::WriteOther;
  while (files.hasNext()) {
    const QString file = files.next();
    EXPECT_FALSE(QFileInfo(file).permissions() & others) << qPrintable(file);
  }
  // A lock file that was left behind by a power outage or copied from another computer must not keep the app
  // from starting.
  for (const char* lockFile : {"", "4711\nzkl\nelsewhere\n0123456789abcdef\n\n"}) {
    phone.Quit();
    Files::Write(Files::Persistent() + "/lock", lockFile);
    phone.Start().Sees("HOME");
  }
}

TEST(AppStart, WarnsUsersWithoutARecentBackup) {
  const Phone phone(false);
  const QString league = Files::Persistent() + "/league";
  GameServer(App::ServerOptions(league)).WithDatabase([](Database& db) {
    db.RunScript("insert into answer (nonce, request, time) values ('first', '', 0), ('last', '', 86400)");
  });
  ASSERT_TRUE(QDir().mkdir(league + "/league.db.copy.new"));  // keeps the server from making backups
  App app({.device = phone.Storage()});
  app.Start();
  EXPECT_TRUE(phone.IsSeeing("No recent backup"));
}

TEST(AppStart, DeletesOutdatedImagesFromTheCache) {
  Phone phone;
  phone.PlayAsGuest();
  const QString picture = Files::Cache() + "/VEDaderi/card_1.png", own = Files::Cache() + "/holiday/1.jpg";
  Files::Write(picture, "old");
  Files::Write(own, "not from this app");
  phone.Restart();
  EXPECT_TRUE(QFile::exists(picture));
  // The file names the version of the images and the server that they come from.
  const QString versionFile = Files::Cache() + "/version";
  for (const QByteArray& version : {QByteArray("0"), *Files::Read(versionFile) + " https://league.example"}) {
    Files::Write(versionFile, version);
    phone.Restart();
    EXPECT_FALSE(QFile::exists(picture));
    Files::Write(picture, "old");
  }
  phone.Quit();
  QDir(Files::Persistent()).removeRecursively();
  phone.Start();
  EXPECT_FALSE(QFile::exists(picture));
  EXPECT_TRUE(QFile::exists(own));
}

TEST(AppStart, ASecondInstanceRestoresTheExistingWindow) {
  Phone phone;
  QQuickWindow* window = Stage::Get()->Window();
  window->showMinimized();
  auto second = std::async(std::launch::async, [] { return SingleInstance::ActivateRunning(); });
  while (second.wait_for(std::chrono::milliseconds(1)) != std::future_status::ready) phone.Wait(0.02);
  EXPECT_TRUE(second.get());
  EXPECT_NE(window->visibility(), QWindow::Minimized);
  phone.Quit();
  EXPECT_FALSE(SingleInstance::ActivateRunning()) << "no app is running";
}

TEST(AppStart, ResumingTheAppSyncsItsClockWithTheServer) {
  Phone phone;
  phone.PlayAsGuest().Wait(5);
  const qint64 hourAgo = phone.Server().Now() / 1000 - 3600;
  ServerClock::Set(hourAgo);
  Stage::Get()->Pause();
  Stage::Get()->Resume();
  phone.Wait(1);
  EXPECT_NEAR(double(ServerClock::Now()), double(hourAgo + 3600), 2);
}

TEST(AppStart, BannersOnTheLandingScreenCanBeSwiped) {
  Phone phone;
  phone.Sees("NEW USER").Wait(1);
  auto* banners = FindBelow<LaunchScreenPageScroll>(Stage::Get()->Canvas());
  ASSERT_TRUE(banners);
  ASSERT_GT(banners->count, 1);
  for (const int page : {0, 1, 0}) {
    const double distance = page > banners->CurrentPage() ? -600 : 600;
    phone.GetHand().Drag({768, 900}, {768 + distance, 900});
    EXPECT_EQ(banners->CurrentPage(), page);
    phone.Wait(2);
    EXPECT_NEAR(banners->Offset().x(), page * 1536, 1);
  }
}

class FaultyAppStart : public testing::TestWithParam<Fault> {};
INSTANTIATE_TEST_SUITE_P(Each, FaultyAppStart,
                         testing::Values(Fault::Disconnect, Fault::Refuse, Fault::Hang, Fault::Nonsense));

TEST_P(FaultyAppStart, RecoversFromAnyFailedRequest) {
  QStringList calls;
  {
    Phone phone;
    phone.Tap("NEW USER").Tap("RIVER CITY").Tap("CONFIRM");
    ASSERT_TRUE(phone.Until([] { return SceneHandler::Get(); }, "reached the home scene"));
    for (const auto& request : phone.Server().Requests()) {
      const QString call = request.verb + ' ' + request.path.section('?', 0, 0);
      if (!calls.contains(call) && !call.contains("/pictures/")) calls << call;
    }
  }
  ASSERT_GE(calls.size(), 5);
  for (const QString& call : calls) {
    SCOPED_TRACE(qPrintable(call));
    Phone phone(false);
    phone.Server().BreakOnce(call, GetParam());
    phone.Start();
    if (ReachHomeScreen(phone)) continue;
    phone.Picture("stuck-" + call.section('/', -1));
    ADD_FAILURE() << qPrintable(phone.GetHand().Texts().join("\n"));
  }
}

TEST(AppStart, RecoversAfterStartingOffline) {
  Phone phone(false);
  Web::SetReachable(false);
  phone.Start().Wait(30);
  phone.Picture("offline");
  EXPECT_FALSE(phone.IsSeeing("HOME"));
  EXPECT_FALSE(phone.GetHand().Texts().isEmpty());
  Web::SetReachable(true);
  EXPECT_TRUE(ReachHomeScreen(phone)) << qPrintable(phone.GetHand().Texts().join("\n"));
}

TEST(AppStart, IgnoresCorruptFiles) {
  Phone phone;
  phone.PlayAsGuest().Quit();
  const AppConfig& config = AppConfig::Instance();
  for (const QString& path : {config.TokenPath(), config.TimeStampsPath(), config.TeamsInfoPath()}) {
    QFile file(path);
    ASSERT_TRUE(file.open(QFile::WriteOnly | QFile::Truncate)) << qPrintable(path);
    file.write("not what was written");
  }
  phone.Start();
  EXPECT_TRUE(ReachHomeScreen(phone));
}
