#include "tests/phone.h"

#include <QBuffer>
#include <QDir>
#include <QImage>

#include "api/me.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/preferences.h"
#include "engine/web.h"
#include "gameserver/collector_trades.h"
#include "gameserver/core/database.h"
#include "home/on_boarding_view.h"
#include "tests/test_user.h"

// Marks every user's badges as claimed. Otherwise, announcements of new badges would cover the home screen
// during tests.
static void ClaimEveryBadge(Database& db) {
  const QByteArray claim = R"(
    insert or ignore into claimed select user.id, goal.column1 || '/' || tier.column1, now()
    from user join (values ('collector'), ('unboxer'), ('trader'), ('warrior'), ('strategist'), ('hunter'),
                           ('auctioneer')) goal
      join (values ('bronze'), ('silver'), ('gold'), ('platinum'), ('diamond')) tier)";
  db.RunScript(claim);
  db.RunScript("create trigger badges after insert on user begin " + claim + " where user.id = new.id; end");
}

// Marks all daily streak rewards as claimed, so that the home screen doesn't offer them during a test.
static void ClaimEveryStreak(Database& db) {
  const QByteArray claim = R"(
    insert or ignore into claimed select user.id, 'streak/' || day.column1, now()
    from user join (values (1), (2), (3), (4), (5), (6), (7)) day)";
  db.RunScript(claim + "; update user set streak = 1, streak_day = now()");
  db.RunScript("create trigger streaks after insert on user begin " + claim + R"( where user.id = new.id;
    update user set streak = 1, streak_day = now() where id = new.id; end)");
}

// Keeps collectors (users simulated by the server) from proposing trades, because tests expect only the
// trades that they create.
static void PreventTradeProposals(Database& db) {
  db.Run("insert into proposal select id, now() + ? from user", {kProposalPause});
}

// Preference keys of one-time tutorials that would cover other screens. Phone marks them as seen. To test one
// of these tutorials, delete its key.
static constexpr const char* kTutorialKeys[] = {"CardSelect", "DuplicateCardSelect", "TradeIntroTutorial",
                                                "TradeMatchTutorial"};

// Decoding and scaling the home screen's three large banners would take a third of the sign-in time, so tests
// use small, plain ones.
static void ShrinkBanners() {
  for (const QString name : {"trade", "collect", "battle"}) {
    const QString file = DRAWN "/banner_" + name + ".png";
    if (QFileInfo::exists(file)) continue;
    QImage banner(144, 193, QImage::Format_RGB32);
    banner.fill(Qt::darkBlue);
    QByteArray png;
    QBuffer buffer(&png);
    banner.save(&buffer, "PNG");
    Files::Write(file, png);
  }
}

// Every test starts at this simulated time, far from midnight, so that the date doesn't change during the
// test.
static constexpr qint64 kStartTime = 1'798'192'800'000;  // 10:00 UTC, in the middle of the season

static Hand::Time SimulateClock() {
  if (!Clock::IsSimulated()) Clock::Simulate(kStartTime);
  return Hand::Time::Stepped;
}

Phone::Phone(bool start) : hand_(SimulateClock()) {
  Files::SetRoot(device_->path());
  ShrinkBanners();
  GameServer::Options options = App::ServerOptions();
  options.pictures = DRAWN;
  server_ = std::make_unique<TestServer>(options);
  server_->WithDatabase(ClaimEveryBadge);
  server_->WithDatabase(ClaimEveryStreak);
  server_->WithDatabase(PreventTradeProposals);
  // Don't wait for requests that are still pending on the server but have already timed out in the app.
  hand_.countStuckRequests = [this, before = Web::TimeoutCount()] {
    return qMax(0, server_->CountHanging() - (Web::TimeoutCount() - before));
  };
  if (start) Start();
}

Phone::~Phone() { Quit(); }

Phone& Phone::Start() {
  app_ = std::make_unique<App>(App::Options{.device = device_->path(), .server = server_->Address()});
  app_->Start();
  for (const char* key : kTutorialKeys) Preferences::Set(key, 1);
  return *this;
}

Phone& Phone::Quit() {
  app_.reset();
  return *this;
}

Phone& Phone::Take(const QString& device) {
  Quit();
  device_ = &devices_[device];
  return Start();
}

static QString Quoted(const QString& text) { return '"' + text + '"'; }

Phone& Phone::Tap(const QString& text, const QString& row) {
  if (Until([&] { return hand_.CanTap(text, row); }, "could tap on " + Quoted(text))) hand_.Tap(text, row);
  return *this;
}

Phone& Phone::Swipe(const QString& text, QPointF distance) {
  if (Until([&] { return hand_.CanTap(text); }, "could touch " + Quoted(text))) hand_.Swipe(text, distance);
  return *this;
}

Phone& Phone::ScrollTo(const QString& text) {
  Until([&] { return hand_.ScrollTo(text); }, "found in a list: " + Quoted(text));
  return *this;
}

Phone& Phone::Type(const QString& field, const QString& text) {
  if (Until([&] { return hand_.CanTap(field); }, "could tap on " + Quoted(field))) {
    EXPECT_TRUE(hand_.Type(field, text)) << "there is no text field at " << qPrintable(field);
  }
  return *this;
}

Phone& Phone::Press(Qt::Key key, double seconds) {
  hand_.Press(key, seconds);
  return *this;
}

Phone& Phone::Back() {
  hand_.Back();
  return *this;
}

Phone& Phone::Wait(double seconds) {
  hand_.Wait(seconds);
  return *this;
}

Phone& Phone::Sees(const QString& text) {
  Until([&] { return hand_.Sees(text); }, "saw " + Quoted(text));
  return *this;
}

bool Phone::Until(const std::function<bool()>& condition, const QString& what, double seconds) {
  if (hand_.WaitUntil(condition, seconds)) return true;
  Picture("missed");
  ADD_FAILURE() << "never " << qPrintable(what) << ". Texts on the screen:\n  "
                << qPrintable(hand_.Texts().join("\n  "))
                << "\nScreenshot: " << qPrintable(PictureFile("missed"));
  return false;
}

Phone& Phone::DoesNotSee(const QString& text) {
  EXPECT_FALSE(hand_.Sees(text)) << qPrintable(text);
  return *this;
}

Phone& Phone::Picture(const QString& name) {
  hand_.TakePicture(PictureFile(name));
  return *this;
}

QString Phone::PictureFile(const QString& name) {
  const auto* test = testing::UnitTest::GetInstance()->current_test_info();
  QDir().mkpath(PICTURES);
  QString file = QStringLiteral("%1.%2-%3.png").arg(test->test_suite_name(), test->name(), name);
  return PICTURES "/" + file.replace('/', '-');
}

Phone& Phone::PlayAsGuest() { return Tap("NEW USER").Tap("RIVER CITY").Tap("CONFIRM").EndTour(); }

Phone& Phone::EndTour() {
  Sees("START");
  OnBoardingView::End();
  return Wait(2);
}

Phone& Phone::PlayAsDemo() {
  Preferences::Set("CardHunterTutorial", "true");
  server_->WithDatabase([](Database& db) {
    db.Run("update user set played_hot_shot = 1 where email_id = 'demo@example.com'");
  });
  return SignIn("demo@example.com", "demo").Sees("HOME").Wait(2);
}

Phone& Phone::PlayAs(const QString& nickname) {
  return SignIn(TestUser(*server_, nickname).email, TestUser::kPassword).Sees("HOME").Wait(2);
}

Phone& Phone::SignIn(const QString& email, const QString& password) {
  if (!IsSeeing("LOGIN")) Tap("EXISTING USER").Wait(1);
  return Type("Email", email).Type("Password", password).Tap("LOGIN");
}

int Phone::Count(const char* sql, const QVariantList& values) const {
  return server_->WithDatabase(
      [&](Database& db) { return int(db.Number(sql, QVariantList{Me().user_id} + values)); });
}
