#include <gtest/gtest.h>

#include <QDir>
#include <QElapsedTimer>
#include <QFile>
#include <QFileInfo>
#include <QTemporaryDir>

#include "api/file_encryptor.h"
#include "api/hooks.h"
#include "api/me.h"
#include "api/models/contest_team.h"
#include "api/models/sign_in.h"
#include "api/models/store_purchase.h"
#include "api/models/user.h"
#include "api/settings.h"
#include "engine/clock.h"
#include "engine/escape.h"
#include "engine/files.h"
#include "engine/scenes.h"
#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "tests/api/call_table.h"
#include "tests/test_server.h"

namespace {

class Api : public testing::Test {
 protected:
  Api() {
    AppConfig::UseServer(server.Address());
    Start();
  }

  void Start() {
    game.reset();
    api = game.emplace().apiHandler;
  }

  // Runs the event loop until all background work is done, the test server deliberately leaves a request
  // unanswered, or five seconds have passed.
  void Settle() {
    Frames::Step(16);
    QElapsedTimer waited;
    for (waited.start(); PendingWork::Count() && !server.CountHanging() && waited.elapsed() < 5000;)
      QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
    Frames::Step(16);
  }
  void SignIn() {
    api->WriteToken({.token = "t0ken"});
    UserDetailsResponseModel& user = MyRecord().emplace();
    user.user_id = "7";
    user.device = Device{.device_token = "d7"};
  }
  void PlayAsGuest() {
    api->UserLogin(GuestLoginModel{"guest", "guest-1"},
                   {&screen, [this](bool, const TokenModel& token) { api->WriteToken(token); }});
    Settle();
    ASSERT_FALSE(api->GetAuthToken().isEmpty());
  }
  AnyCallback::Result Ask(const std::function<void(APIHandler&, const AnyCallback&)>& call) {
    AnyCallback::Result result;
    call(*api, {&screen, &result});
    Settle();
    // Some calls retry for several seconds before they report a failure.
    for (int i = 0; i < 40 && !result.times; ++i) {
      Frames::Step(500);
      Settle();
    }
    return result;
  }
  // Closes the current alert with OK and returns its text, or an empty string if there is no alert.
  QString Alert() {
    AlertView* alert = game->uiManager->alertViewController->CurrentAlertView();
    if (!alert) return {};
    const QString text = alert->Model()->title + ": " + alert->Model()->description;
    alert->RightButtonAction();
    return text;
  }

  QTemporaryDir device;
  bool isDeviceReady = (Files::SetRoot(device.path()), Clock::Simulate(1'700'000'000'000), true);
  Stage stage{{540, 960}};
  Scenes scenes{nullptr};
  TestServer server{{.appSecret = Settings::AppSecret(), .appId = Settings::AppId()}};
  std::optional<GameManager> game;
  APIHandler* api = nullptr;
  QObject screen;
};

}  // namespace

TEST_F(Api, EveryCallSendsTheExpectedRequest) {
  SignIn();
  for (const CallRow& row : AddRows::All()) {
    SCOPED_TRACE(row.name);
    server.ForgetRequests();
    Ask(row.call);
    const auto requests = server.Requests();
    ASSERT_FALSE(requests.empty());
    EXPECT_EQ((requests[0].verb + " " + requests[0].path).toStdString(), row.request);
    EXPECT_EQ(requests[0].body.toStdString(), row.body);
  }
}

TEST_F(Api, EveryCallHandlesErrorsAndInvalidReplies) {
  SignIn();
  AskToRetry = [](const Callback<bool>& answer) { answer(false); };
  struct {
    Fault fault;
    int status;
  } const cases[] = {{Fault::Empty, 0},      {Fault::Nonsense, 0}, {Fault::HtmlError, 0},
                     {Fault::Disconnect, 0}, {Fault::Refuse, 400}, {Fault::Refuse, 401},
                     {Fault::Refuse, 426},   {Fault::Refuse, 200}};
  for (const auto& [fault, status] : cases) {
    server.EndFaults();
    server.Break("/", fault, status);
    for (const CallRow& row : AddRows::All()) {
      SCOPED_TRACE(std::string(row.name) + " " + std::to_string(int(fault)) + " " + std::to_string(status));
      const AnyCallback::Result result = Ask(row.call);
      EXPECT_EQ(result.times, row.hasNoCallback ? 0 : 1);
      // An error message with status 200 counts as success for calls that need no data from the server.
      EXPECT_TRUE(status == 200 || !result.success);
    }
  }
}

TEST_F(Api, SignaturesAreAcceptedByTheServer) {
  PlayAsGuest();
  EXPECT_TRUE(Ask([](auto& api, auto& callback) { api.GetUserDetails(false, callback); }).success);
  EXPECT_TRUE(Ask([](auto& api, auto& callback) {
                api.UpdateUserDetails({{"attributes", R"({"nick_name":"Zoë \"Z\""})"}}, callback);
              }).success);
  const auto headers = api->GetHeaders(EHeaderType::Basic, "");
  ASSERT_EQ(headers.size(), 4);
  EXPECT_EQ(headers[2], std::pair(QByteArray("osType"), QByteArray("Android")));
  EXPECT_EQ(api->GetNonce().size(), 46);
}

TEST_F(Api, BypassesProxiesForLocalServers) {
  for (const char* name : {"no_proxy", "NO_PROXY", "http_proxy", "ALL_PROXY"}) qunsetenv(name);
  for (const char* name : {"http_proxy", "ALL_PROXY"}) {
    qputenv(name, "http://127.0.0.1:9");  // no server listens on this port
    PlayAsGuest();
    qunsetenv(name);
    api->WriteToken({});
  }
}

TEST_F(Api, ShowsTheServersErrorMessages) {
  PlayAsGuest();
  int signedOut = 0;
  api->OnSignOut.Listen({&screen, [&] { ++signedOut; }});
  const auto ask = [](auto& api, auto& callback) { api.GetUserDetails(false, callback); };
  for (int status : {404, 401}) {
    server.BreakOnce("/", Fault::Refuse, status);
    Ask(ask);
    EXPECT_EQ(signedOut, 0);
    EXPECT_EQ(Alert(), "Warning: The server says no.");
  }
  EXPECT_EQ(signedOut, 1);
  for (Fault fault : {Fault::Empty, Fault::HtmlError, Fault::Disconnect}) {
    server.BreakOnce("/", fault);
    Ask(ask);
    EXPECT_EQ(Alert(), "");
  }
}

TEST_F(Api, ShowsOneAlertForRepeatedErrors) {
  PlayAsGuest();
  server.Break("/", Fault::Refuse, 500);
  const auto ask = [](auto& api, auto& callback) { api.GetUserDetails(false, callback); };
  for (int i = 0; i < 9; ++i) Ask(ask);
  EXPECT_EQ(Alert(), "Warning: The server says no.");
  EXPECT_EQ(Alert(), "");
  Ask(ask);
  EXPECT_EQ(Alert(), "Warning: The server says no.") << "a new request shows the error again";
}

// If the user signs out or switches accounts while a request is pending, its reply must have no effect.
TEST_F(Api, IgnoresRepliesFromThePreviousSession) {
  int signedOut = 0;
  const auto switchAccount = [&] { api->WriteToken({.token = "another"}); };
  for (int status : {200, 401, 500}) {
    SCOPED_TRACE(status);
    PlayAsGuest();
    api->OnSignOut.Listen({&screen, [&] { ++signedOut; }});
    MyRecord().reset();
    if (status != 200) server.BreakOnce("/user/v4/user", Fault::Refuse, status);
    bool hasCallbackRun = false;
    game->dataHandler->GetUpdatedUserDetails(false, {&screen, [&](const UserDetailsResponseModel* user) {
                                                       hasCallbackRun = true;
                                                       EXPECT_FALSE(user || Call::HasTimedOut());
                                                     }});
    switchAccount();
    Settle();
    EXPECT_TRUE(hasCallbackRun);
    EXPECT_FALSE(MyRecord());
    EXPECT_EQ(Alert(), "");
  }
  PlayAsGuest();
  server.BreakOnce("/", Fault::Refuse, 401);
  Ask([](auto& api, auto& callback) { api.GetUserDetails(false, callback); });
  switchAccount();
  EXPECT_EQ(Alert(), "Warning: The server says no.");
  EXPECT_EQ(signedOut, 0) << "the alert belonged to the previous session";
}

TEST_F(Api, CallsCanCustomizeOrSuppressAlerts) {
  PlayAsGuest();
  struct {
    std::function<void(APIHandler&, const AnyCallback&)> call;
    int status;
    const char* alert;
  } const cases[] = {
      {[](auto& api, auto& callback) { api.ReserveContest("s1", false, callback); }, 400,
       "Alert: The server says no."},
      {[](auto& api, auto& callback) { api.ReserveContest("s1", false, callback); }, 409,
       "Warning: The server says no."},
      {[](auto& api, auto& callback) { api.CreateTeam({}, callback); }, 200,
       "Success: YOUR TEAM IS LOCKED \n MAY THE BEST TEAM WIN"},
      {[](auto& api, auto& callback) { api.GetCardBackDetail("m1", callback); }, 500, ""},
      {[](auto& api, auto& callback) { api.GetCardBackDetail("m1", callback); }, 426,
       "Warning: The server says no."},
      {[](auto& api, auto& callback) { api.GetAnAuctionDetails("a1", callback); }, 500, ""},
      {[](auto& api, auto& callback) { api.GetStoreForCovers("0", callback); }, 500, ""},
  };
  for (const auto& [call, status, alert] : cases) {
    server.BreakOnce("/", Fault::Refuse, status);
    EXPECT_EQ(Ask(call).success, status == 200);
    EXPECT_EQ(Alert(), alert);
  }
}

TEST_F(Api, BoxPurchasesReturnErrorDetailsOnlyForStatus400) {
  PlayAsGuest();
  for (int status : {400, 409}) {
    bool hasReply = false;
    server.BreakOnce("/", Fault::Refuse, status);
    api->PurchaseBoxWithCoins(
        Json::object(),
        {&screen, [&](bool, const auto&, const BoxPurchaseResponse* refusal) { hasReply = refusal; }});
    Settle();
    EXPECT_EQ(hasReply, status == 400);
  }
}

TEST_F(Api, ShowsAnAlertIfASupportTicketCannotBeSent) {
  PlayAsGuest();
  game->dataHandler->GetUpdatedUserDetails(false);
  Settle();
  const QString id = Me().user_id;
  const auto ask = [id](auto& api, auto& callback) {
    api.UpdateContactTokenDetails(id, "Ann Lee", "ann", 3, "a@b.c", "2", "555", "It broke.", callback);
  };
  server.ForgetRequests();
  EXPECT_TRUE(Ask(ask).success);
  const QString ticket = server.Requests()[0].body;
  EXPECT_TRUE(ticket.startsWith(R"({"userid":")" + id +
                                R"(","name":"Ann Lee","email":"a@b.c","topicId":"2","level":"3",)"));
  EXPECT_TRUE(ticket.contains("userid: " + id + "<br/>name: Ann Lee<br/>email: a@b.c<br/>phone: 555<br/>"));
  EXPECT_TRUE(ticket.endsWith(R"(<br/><br/>It broke."})"));
  for (Fault fault : {Fault::HtmlError, Fault::Refuse, Fault::Empty}) {
    server.BreakOnce("/support", fault, 403);
    EXPECT_FALSE(Ask(ask).success);
    EXPECT_TRUE(Alert().startsWith(fault == Fault::Refuse ? "Warning: The server says no."
                                                          : "Warning: COULDN'T SEND YOUR MESSAGE."));
  }
}

TEST_F(Api, ReportsPackWarsErrorsToTheServer) {
  SignIn();
  for (Fault fault : {Fault::Refuse, Fault::Empty}) {
    server.ForgetRequests();
    server.BreakOnce("/battle-leaders", fault, 500);
    Ask([](auto& api, auto& callback) { api.LeaderBoardBP(0, 50, callback); });
    ASSERT_EQ(server.Requests().size(), 2);
    EXPECT_TRUE(server.Requests()[1].body.contains(fault == Fault::Refuse
                                                       ? "LeaderBoardBP  The server says no. 500"
                                                       : "LeaderBoardBP null response from server"));
  }
}

TEST_F(Api, TimesOutAfterAMinuteByDefault) {
  PlayAsGuest();
  int answers = 0;
  bool wasTimedOut = false;
  server.Break("/", Fault::Hang);
  Call("GET", server.Address()).Answer(Callback<bool, bool>{&screen, [&](bool, bool timedOut) {
                                                              ++answers;
                                                              wasTimedOut = timedOut;
                                                            }});
  bool hasShortCallTimedOut = false;
  const Callback<bool, bool> shortCall{&screen,
                                       [&](bool, bool timedOut) { hasShortCallTimedOut = timedOut; }};
  Call("GET", server.Address()).Timeout(5).Answer(shortCall);
  while (!server.CountHanging()) QCoreApplication::processEvents();
  for (int second = 0; second < 59; ++second) Frames::Step(1000);
  EXPECT_TRUE(hasShortCallTimedOut);
  EXPECT_EQ(answers, 0);
  Frames::Step(2000);
  EXPECT_EQ(answers, 1);
  EXPECT_TRUE(wasTimedOut);
  server.EndFaults();
  Settle();
  EXPECT_EQ(answers, 1);
}

TEST_F(Api, CallsACallbackOnlyOnceEvenIfItThrows) {
  PlayAsGuest();
  int answers = 0;
  api->UpdateUserDetails({{"attributes", "{}"}}, {&screen, [&](bool) {
                                                    ++answers;
                                                    throw std::runtime_error("a fault in a screen");
                                                  }});
  Settle();
  EXPECT_EQ(answers, 1);
  EXPECT_TRUE(Files::Read(Files::Persistent() + "/crashes.log")->contains("a fault in a screen"));
}

TEST_F(Api, SendsNothingWithoutASession) {
  bool wasTimedOut = true;
  int answers = 0;
  api->GetUserDetails(false, {&screen, [&](bool, const UserDetailsResponseModel&, bool timedOut) {
                                ++answers;
                                wasTimedOut = timedOut;
                              }});
  EXPECT_EQ(answers, 0);
  Frames::Step(16);
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(wasTimedOut);
  EXPECT_TRUE(server.Requests().empty());
  EXPECT_EQ(Alert(), "");
}

TEST_F(Api, EncryptsTheSavedSession) {
  EXPECT_EQ(FileEncryptor::EncryptPlainTextToBytes("").size(), 8);
  api->WriteToken({.token = "t0ken", .eLoginType = ELoginType::Guest});
  const QString path = AppConfig::Instance().TokenPath();
  EXPECT_FALSE(Files::Read(path)->contains("t0ken"));
  EXPECT_EQ(QFileInfo(path).permissions() & (QFile::ReadGroup | QFile::ReadOther), QFile::Permissions());
  Start();
  EXPECT_EQ(api->GetAuthToken(), "t0ken");
  EXPECT_EQ(FileEncryptor::ReadRecord<TokenModel>(path)->eLoginType, ELoginType::Guest);

  // A corrupted session file is treated as if it were missing. It is renamed, because it may become readable
  // again if the settings are corrected.
  for (const char* text : {"nonsense", "rubbish"}) {
    Files::Write(path, text);
    Start();
    EXPECT_EQ(api->GetAuthToken(), "");
    EXPECT_FALSE(QFile::exists(path));
  }
  const QDir folder = QFileInfo(path).dir();
  const QStringList renamed = folder.entryList({"*.unreadable-*"}, QDir::Files, QDir::Name);
  ASSERT_EQ(renamed.size(), 2);
  EXPECT_EQ(Files::Read(folder.filePath(renamed[0])), "nonsense");
}

TEST_F(Api, TimestampsFollowTheServerClock) {
  ServerClock::Set(1'600'000'000'123);
  Clock::Advance(3900);
  EXPECT_EQ(api->GetCurrentTimeStamp(), 1'600'000'003);
  ServerClock::Set(0);
  EXPECT_EQ(api->GetCurrentTimeStamp(), 1'600'000'003);
}

TEST_F(Api, CachesDownloadedImages) {
  const QString url = server.Address() + "/pictures/avatar_1.png", path = Files::Cache() + "/avatar.png";
  const auto width = [&] {
    int width = -1;
    api->DownloadTexture(url, path, {&screen, [&](const QImage& image) { width = image.width(); }});
    Settle();
    return width;
  };
  EXPECT_GT(width(), 0);
  EXPECT_GT(width(), 0);
  EXPECT_EQ(server.Requests().size(), 1);
  Files::Write(path, "half a pict");  // the file is corrupted, so it must be downloaded again
  EXPECT_GT(width(), 0);
  EXPECT_EQ(server.Requests().size(), 2);

  QFile::remove(path);
  server.Break("/pictures", Fault::HtmlError);
  EXPECT_EQ(width(), 0);
  EXPECT_FALSE(QFile::exists(path));
  EXPECT_FALSE(
      Ask([&](auto& api, auto& callback) { api.Download(url, Files::Cache(), "a.png", callback); }).success);
  EXPECT_FALSE(Ask([&](auto& api, auto& callback) { api.DownloadZipTask(url, path, callback); }).success);
  EXPECT_EQ(Alert(), "No Internet: Try Again later");
}

TEST_F(Api, DeletesLeastRecentlyUsedDownloadsWhenTheCacheIsFull) {
  // The app must delete monday.png, the least recently used download, but keep page.qmlc, which isn't a
  // download.
  const QString folder = Files::Cache() + "/VEDaderi/", other = Files::Cache() + "/qmlcache/page.qmlc";
  const std::pair<QString, int> files[] = {
      {folder + "monday.png", 1}, {folder + "sunday.png", 7}, {folder + "friday.avi", 5}, {other, 0}};
  for (const auto& [path, day] : files) {
    Files::Write(path, "x");
    QFile file(path);
    ASSERT_TRUE(
        file.open(QFile::ReadWrite) && file.resize(45'000'000) &&
        file.setFileTime(QDateTime::fromSecsSinceEpoch(1'600'000'000 + day * 86400), QFile::FileAccessTime));
  }
  Start();
  EXPECT_EQ(QDir(folder).entryList(QDir::Files), QStringList({"friday.avi", "sunday.png"}));
  EXPECT_TRUE(QFile::exists(other));
}

TEST_F(Api, DoesNotRetryDroppedRequestsAutomatically) {
  PlayAsGuest();
  for (const char* path : {"/user/v3/user", "/quests"}) server.Break(path, Fault::Disconnect);
  server.ForgetRequests();
  // Use the connection a few times first, because HTTP clients may resend a dropped request on a reused
  // connection.
  for (int i = 0; i < 3; ++i) Ask([](auto& api, auto& callback) { api.GetUserDetails(false, callback); });
  Ask([](auto& api, auto& callback) { api.FollowUser("2", callback); });
  Ask([](auto& api, auto& callback) { api.UpdateQuestClaim("q1", callback); });
  EXPECT_EQ(server.Requests().size(), 5);
}

// After a timeout, the user is asked whether to retry. If they do, the purchase must still happen only once.
TEST_F(Api, RetryingAPurchaseDoesNotChargeTheUserTwice) {
  PlayAsGuest();
  AlertViewController* alerts = game->uiManager->alertViewController;
  const auto coins = [&] {
    return server.WithDatabase(
        [](Database& db) { return int(db.Number("select coins from user order by id desc")); });
  };
  const auto settle = [&] {
    Settle();
    for (int i = 0; i < 60; ++i) {
      Frames::Step(16);
      QCoreApplication::processEvents();
    }
    Settle();
  };
  const int before = coins();
  const auto buy = [&](AnyCallback::Result& result) {
    result = {};
    const Callback<bool> callback = AnyCallback{&screen, &result};
    const Json pack{{"attributes", {{"item_id", "5001"}, {"type", "pack"}, {"quantity", 1}}}};
    Call("POST", server.Address() + "/inventory/v3/buy/with/coin")
        .Body(pack)
        .OffersRetry(callback)
        .Answer(callback);
    Settle();
  };
  AnyCallback::Result result;
  server.Break("POST /inventory", Fault::DropReply);
  buy(result);
  const int price = before - coins();
  EXPECT_GT(price, 0);
  alerts->CurrentAlertView()->RightButtonAction();  // taps RELOAD
  settle();
  EXPECT_EQ(result.times, 0) << "both replies were lost";
  server.EndFaults();
  alerts->CurrentAlertView()->RightButtonAction();
  settle();
  EXPECT_TRUE(result.times == 1 && result.success);
  EXPECT_EQ(coins(), before - price);

  // The callback must run, no matter how the user closes the alert.
  for (const bool isRemoved : {false, true}) {
    server.BreakOnce("POST /inventory", Fault::Disconnect);
    buy(result);
    ASSERT_TRUE(alerts->CurrentAlertView());
    isRemoved ? alerts->RemoveAlertWithoutCallBack() : alerts->CurrentAlertView()->LeftButtonAction();
    settle();
    EXPECT_TRUE(result.times == 1 && !result.success) << isRemoved;
  }
  EXPECT_EQ(coins(), before - price);
}

TEST(Escaping, KeepsSpecialCharactersOutOfUrlsAndPaths) {
  const struct {
    const char *text, *escaped, *fileName;
  } cases[] = {
      {"64a1-b_2.c~", "64a1-b_2.c~", "64a1-b_2.c~"},
      {"2024-01-02T03:04:05.000Z", "2024-01-02T03:04:05.000Z", "2024-01-02T03_04_05.000Z"},
      {"a/b?c#d&e+f g%", "a%2Fb%3Fc%23d%26e%2Bf%20g%25", "a_b_c#d&e+f g%"},
      {"..", "%2E%2E", ""},
      {"Zoë\n", "Zo%C3%AB%0A", "Zoë"},
  };
  for (const auto& [text, escaped, fileName] : cases) {
    EXPECT_EQ(EscapeForUrl(text), escaped);
    EXPECT_EQ(Files::SafeName(text), fileName);
  }
  EXPECT_EQ(Files::FileNameFromUrl("https://a.b/c/d.png?size=/../2"), "d.png");
  EXPECT_EQ(Files::FileNameFromUrl("https://a.b/c/.."), "");
}
