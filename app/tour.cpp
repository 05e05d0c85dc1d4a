#include "app/tour.h"

#include <QDeadlineTimer>
#include <QDir>
#include <QGuiApplication>
#include <QTemporaryDir>
#include <cstdio>

#include "app/app.h"
#include "app/hand.h"
#include "cardhunter/maps.h"
#include "contests/contest_team_creation.h"
#include "engine/day.h"
#include "engine/random_numbers.h"
#include "gameserver/game_server.h"
#include "packwars/running_view_panel.h"

namespace {

template <class View>
View* FindView() {
  return FindBelow<View>(Stage::Get()->Canvas());
}

// Plays through the app step by step. Each step waits until the screen is ready for it. If that takes longer
// than a minute, the rest of the tour is skipped.
class Tour {
 public:
  explicit Tour(const QString& pictures) : pictures_(pictures) {}

  bool Play() {
    for (const auto part :
         {&Tour::PlayAsNewUser, &Tour::SignInAsExperiencedUser, &Tour::EnterAContest, &Tour::PlayBattleRound,
          &Tour::ThrowABall, &Tour::OpenAMysteryBox, &Tour::HuntACard})
      if (canContinue_) (this->*part)();
    return canContinue_;
  }

 private:
  void PlayAsNewUser();
  void SignInAsExperiencedUser();
  void EnterAContest();
  void PlayBattleRound();
  void ThrowABall();
  void OpenAMysteryBox();
  void HuntACard();

  void SavePicture(const QString& name);
  void WaitFor(const char* what, const std::function<bool()>& condition);
  void WaitUntilTappable(const char* what) {
    WaitFor(what, [&] { return hand_.CanTap(what); });
  }
  void Tap(const char* what);
  void Type(std::initializer_list<std::pair<const char*, const char*>> fields);
  void OpenPack();
  void GoTo(const char* activity);

  const QString pictures_;
  Hand hand_{Hand::Time::Running};
  bool canContinue_ = true;
  int count_ = 0;
};

void Tour::SavePicture(const QString& name) {
  if (!canContinue_) return;
  const QString file =
      QStringLiteral("%1/%2-%3.png").arg(pictures_).arg(++count_, 3, 10, QLatin1Char('0')).arg(name);
  hand_.TakePicture(file);
  std::printf("  %s\n", qPrintable(file));
  std::fflush(stdout);
  // Resize the window after every screenshot, to show the screens in different aspect ratios.
  if (QGuiApplication::platformName() == "offscreen") return;
  constexpr QSize kSizes[] = {{540, 960}, {450, 900}, {800, 700}};
  Stage::Get()->Window()->resize(kSizes[count_ % std::size(kSizes)]);
  hand_.Wait(0.2);
}

void Tour::WaitFor(const char* what, const std::function<bool()>& condition) {
  const QDeadlineTimer timeout(60'000);
  while (canContinue_ && !timeout.hasExpired()) {
    if (condition()) return;
    hand_.Wait(0.02);
    canContinue_ = Stage::Get()->Window()->isVisible();  // the user can close the window to end the tour
  }
  if (!canContinue_) return;
  SavePicture("stuck");
  canContinue_ = false;
  std::fprintf(stderr, "The tour ended early: it never got to \"%s\".\n", what);
}

void Tour::Tap(const char* what) {
  WaitUntilTappable(what);
  if (!canContinue_) return;
  hand_.Tap(what);
  hand_.Wait(0.8);
  SavePicture(QString(what).toLower().replace(' ', '-'));
}

void Tour::Type(std::initializer_list<std::pair<const char*, const char*>> fields) {
  for (const auto& [field, text] : fields) {
    WaitUntilTappable(field);
    if (canContinue_) hand_.Type(field, text);
  }
}

void Tour::OpenPack() {
  hand_.Wait(5);
  SavePicture("first-card");
  Tap("SKIP");
}

// Opens an activity from the home screen, after closing any alerts, rewards and badges that are in the way.
void Tour::GoTo(const char* activity) {
  const auto isGone = [this] { return !hand_.Sees("PLAY NOW"); };
  WaitFor(activity, [&] {
    hand_.Wait(1);
    if (!isGone() && hand_.Tap(activity)) return hand_.WaitUntil(isGone, 5);
    if (!hand_.Tap(hand_.Texts().contains("YES") ? "YES" : "HOME")) hand_.Back();
    return false;
  });
}

void Tour::PlayAsNewUser() {
  hand_.Wait(2.5);
  SavePicture("launch");
  WaitUntilTappable("NEW USER");
  SavePicture("landing");
  for (const char* step : {"NEW USER", "RIVER CITY", "CONFIRM"}) Tap(step);
  // Every new user sees the tutorial first.
  for (const char* step : {"START", "CLAIM", "REWARDS", "coins of the day", "free pack"}) Tap(step);
  OpenPack();
  Tap("ACTIVITIES");
  WaitUntilTappable("profile");
  SavePicture("home");
  for (const char* step : {"STORE", "BOXES", "COINS", "POWER UPS", "VIP"}) Tap(step);
  // After a while, an offer for VIP time pops up on the VIP tab.
  WaitUntilTappable("close");
  SavePicture("vip-offer");
  hand_.Back();
  for (const char* step : {"PACKS", "250", "PROCEED"}) Tap(step);
  OpenPack();
  for (const char* step : {"ALBUM", "River City Comets", "FILTER"}) Tap(step);
  hand_.Back();
  for (const char* step : {"NEED", "ALL", "Keanu Trenholt"}) Tap(step);
  hand_.Back();
  hand_.Wait(1);
  hand_.Back();
  // The SOCIAL tab asks guests to sign up. Tapping "GUEST USER" declines.
  for (const char* step : {"WISHES", "ALL CARDS", "PACKS", "SOCIAL", "GUEST USER", "NEWS", "HOME"}) Tap(step);
  // The user has earned a badge for opening their first packs.
  for (const char* step : {"GO TO PROFILE", "CLAIM", "OK", "HOME", "settings", "HOW TO PLAY"}) Tap(step);
  hand_.Back();
  for (const char* step : {"HOME", "spin wheel"}) Tap(step);
  RandomNumbers::Set({0});  // makes the wheel stop early, on a coin prize
  Tap("SPIN");
  hand_.Wait(2);
  SavePicture("wheel-slows-down");
  hand_.Wait(3);
  Tap("OK");
  RandomNumbers::Set({});
  hand_.Back();
  Tap("TRADING");
  WaitUntilTappable("OK");
  hand_.Wait(0.8);
  SavePicture("trading-floor");
  // Guests can look at trades, but have to sign up to offer cards.
  for (const char* step : {"OK", "TRADES", "CREATE", "about OPEN TRADE", "OK", "OPEN TRADE", "SIGN UP"})
    Tap(step);
  Type({{"First name", "Joan"}, {"Last name", "Webb"}, {"Email", "joan@example.com"}});
  Type({{"Password", "secret7"}, {"Re-enter password", "secret7"}});
  for (const char* step : {"SIGN UP", "OK", "LOGIN"}) Tap(step);
  Type({{"Nickname", "FastBreakJoan"}});
  for (const char* step : {"avatar", "avatar_1.png", "SAVE", "SAVE"}) Tap(step);
  for (const char* step : {"SOCIAL", "HOUSE RULES", "GOT IT", "FORUMS", "GENERAL"}) Tap(step);
  Type({{"Write something", "Hello, everybody!"}});
  Tap("send");
  Tap("HOME");
  WaitUntilTappable("profile");  // only the home screen has this tile
}

void Tour::SignInAsExperiencedUser() {
  for (const char* step : {"settings", "LOG OUT"}) Tap(step);
  Tap("EXISTING USER");
  Type({{"Email", "demo@example.com"}, {"Password", "demo"}});
  Tap("LOGIN");
}

void Tour::EnterAContest() {
  GoTo("CONTESTS");
  Tap("OK");
  WaitFor("a contest", [this] { return hand_.ScrollTo("DAILY TIP-OFF"); });
  for (const char* step : {"DAILY TIP-OFF", "SKIP"}) Tap(step);
  // A team needs four cards. For each position, take the first card that is allowed there.
  for (int position = 0; position < 4; ++position) {
    if (position) Tap(teamPlaces[position].name);
    WaitFor("a card for the team", [&] {
      const auto* builder = FindView<ContestTeamCreation>();
      if (!builder) return false;
      const auto* team = builder->property("lineUp").value<LineUp*>();
      const TableView* grid = builder->haveCardsTableView->list->tableView;
      for (int i = 1; const auto* cell = qobject_cast<SmallCardCell*>(grid->CellAt(i)); ++i)
        if (const QString name = cell->objectName(); team->PlacementError(position, cell->Item).isEmpty())
          return hand_.ScrollTo(name) && hand_.Tap(name);
      return false;
    });
    hand_.Wait(1);
  }
  for (const char* step : {"next", "PG", "CONFIRM", "PROCEED", "OK"}) Tap(step);
  WaitUntilTappable("TEAM 1");
}

void Tour::PlayBattleRound() {
  const auto isInState = [](RunningViewPanel::RoundState state) {
    return [=] {
      return FindView<RunningViewPanel>() && FindView<RunningViewPanel>()->GetRoundState() == state;
    };
  };
  GoTo("PACK WARS");
  for (const char* step : {"START PACK BATTLE", "350", "PROCEED"}) Tap(step);
  WaitFor("the user's turn", isInState(RunningViewPanel::MyTurn));
  Tap("hand 1");
  // These buttons appear only if it's the user's turn to choose the stats to compare.
  for (const char* value : {"HANDS", "STRENGTH"}) hand_.Tap(value);
  Tap("CONFIRM");
  WaitFor("the end of the round", isInState(RunningViewPanel::Decided));
  hand_.Wait(2);
  SavePicture("round");
}

void Tour::ThrowABall() {
  GoTo("MINI GAMES");
  WaitUntilTappable("info");
  Tap("PLAY");
  WaitFor("a ball", [this] { return hand_.Swipe("ball", {0, 338}); });
  hand_.Wait(0.6);
  SavePicture("throw");
}

void Tour::OpenAMysteryBox() {
  GoTo("MYSTERY BOX");
  for (const char* step : {"LET'S PLAY", "FREE TO PLAY", "box 1"}) Tap(step);
  hand_.Wait(2);
  SavePicture("in-the-box");
}

void Tour::HuntACard() {
  GoTo("CARD HUNTER");
  for (const char* step : {"LET'S GO", "CLAIM COVERS", "OK"}) Tap(step);
  // After a short walk, cards appear on the street. Take the closest one.
  const auto card = [] {
    const VenuePin* front = nullptr;
    for (const VenuePin* pin : FindView<Maps>() ? FindView<Maps>()->Pins() : QList<VenuePin*>())
      if (pin->isDynamic && (!front || pin->z() > front->z())) front = pin;
    return front;
  };
  WaitFor("a card on the street", [&] {
    hand_.Press(Qt::Key_Up, 1);
    return card();
  });
  hand_.Wait(2);
  SavePicture("walk");
  RandomNumbers::Set({0});  // makes the card appear directly in front of the user
  WaitFor("the AR view of the card", [&] {
    // If the last tap opened a venue instead of the card, close the venue and walk on.
    if (hand_.Tap("OK")) hand_.Press(Qt::Key_Left, 2);
    if (card()) hand_.TapAt(card()->mapToItem(Stage::Get()->Canvas(), {0, -100}));
    return hand_.WaitUntil([this] { return hand_.CanTap("CAPTURE"); }, 5);
  });
  RandomNumbers::Set({});
  for (const char* name : {"card-floats", "card-turns"}) {
    hand_.Wait(0.5);
    SavePicture(name);
  }
  Tap("CAPTURE");
  GoTo("profile");
}

}  // namespace

int PlayTour(const QString& pictures) {
  QDir().mkpath(pictures);
  const QTemporaryDir device;
  App app({.device = device.path()});
  // New contests and days would interrupt the tour. If one begins in less than 15 minutes, advance the
  // server's clock past it. In some time zones, days don't begin on the hour in UTC.
  constexpr qint64 kQuarter = 900, kHour = 3600;  // in seconds
  const auto willBeInterrupted = [&] {
    const qint64 now = app.Server()->Now() / 1000;
    return now % kHour > kHour - kQuarter || Day::Of(now).ends - now < kQuarter;
  };
  while (willBeInterrupted()) app.Server()->Advance(1000 * kQuarter);
  app.Start();
  return Tour(pictures).Play() ? 0 : 1;
}
