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
#include "engine/random_numbers.h"
#include "gameserver/game_server.h"
#include "packwars/running_view_panel.h"

namespace {

template <class View>
View* Seen() {
  return FindBelow<View>(Stage::Get()->Canvas());
}

// Every step waits until it is possible. If one never is, the rest of the tour is skipped.
class Tour {
 public:
  explicit Tour(const QString& pictures) : pictures_(pictures) {}

  bool Play() {
    for (const auto part : {&Tour::PlayAsNewUser, &Tour::BecomeTheCollector, &Tour::EnterAContest,
                            &Tour::FightARound, &Tour::ThrowABall, &Tour::OpenAMysteryBox, &Tour::HuntACard})
      if (canContinue_) (this->*part)();
    return canContinue_;
  }

 private:
  void PlayAsNewUser();
  void BecomeTheCollector();
  void EnterAContest();
  void FightARound();
  void ThrowABall();
  void OpenAMysteryBox();
  void HuntACard();

  void Look(const QString& name);
  void Await(const char* what, const std::function<bool()>& isThere);
  void Reach(const char* what) {
    Await(what, [&] { return hand_.CanTap(what); });
  }
  void Tap(const char* what);
  void Type(std::initializer_list<std::pair<const char*, const char*>> form);
  void OpenPack();
  void GoTo(const char* activity);

  const QString pictures_;
  Hand hand_{Hand::Time::Running};
  bool canContinue_ = true;
  int count_ = 0;
};

void Tour::Look(const QString& name) {
  if (!canContinue_) return;
  const QString file =
      QStringLiteral("%1/%2-%3.png").arg(pictures_).arg(++count_, 3, 10, QLatin1Char('0')).arg(name);
  hand_.TakePicture(file);
  std::printf("  %s\n", qPrintable(file));
  std::fflush(stdout);
  // Resize the window after every picture, to test the screens in different shapes.
  if (QGuiApplication::platformName() == "offscreen") return;
  constexpr QSize kSizes[] = {{540, 960}, {450, 900}, {800, 700}};
  Stage::Get()->Window()->resize(kSizes[count_ % std::size(kSizes)]);
  hand_.Wait(0.2);
}

void Tour::Await(const char* what, const std::function<bool()>& isThere) {
  const QDeadlineTimer patience(60'000);
  while (canContinue_ && !patience.hasExpired()) {
    if (isThere()) return;
    hand_.Wait(0.02);
  }
  if (!canContinue_) return;
  Look("stuck");
  canContinue_ = false;
  std::fprintf(stderr, "The tour ended early: it never got to \"%s\".\n", what);
}

void Tour::Tap(const char* what) {
  Reach(what);
  if (!canContinue_) return;
  hand_.Tap(what);
  hand_.Wait(0.8);
  Look(QString(what).toLower().replace(' ', '-'));
}

void Tour::Type(std::initializer_list<std::pair<const char*, const char*>> form) {
  for (const auto& [field, text] : form) {
    Reach(field);
    if (canContinue_) hand_.Type(field, text);
  }
}

void Tour::OpenPack() {
  hand_.Wait(5);
  Look("first-card");
  Tap("SKIP");
}

// Starts an activity from the home screen, after closing any questions, rewards and badges that are in the
// way.
void Tour::GoTo(const char* activity) {
  const auto hasLeft = [this] { return !hand_.Sees("PLAY NOW"); };
  Await(activity, [&] {
    hand_.Wait(1);
    if (!hasLeft() && hand_.Tap(activity)) return hand_.WaitUntil(hasLeft, 5);
    if (!hand_.Tap(hand_.Texts().contains("YES") ? "YES" : "HOME")) hand_.Back();
    return false;
  });
}

void Tour::PlayAsNewUser() {
  hand_.Wait(2.5);
  Look("launch");
  Reach("NEW USER");
  Look("landing");
  for (const char* step : {"NEW USER", "RIVER CITY", "CONFIRM"}) Tap(step);
  // Every new user sees the tutorial first.
  for (const char* step : {"START", "CLAIM", "REWARDS", "coins of the day", "free pack"}) Tap(step);
  OpenPack();
  Tap("ACTIVITIES");
  Reach("profile");
  Look("home");
  for (const char* place : {"STORE", "BOXES", "COINS", "POWER UPS", "VIP"}) Tap(place);
  // The VIP tab first shows its items. The offer of VIP time pops up after a while.
  Reach("close");
  Look("vip-offer");
  hand_.Back();
  for (const char* place : {"PACKS", "250", "PROCEED"}) Tap(place);
  OpenPack();
  // On this way, SOCIAL asks the guest to sign up. "GUEST USER" declines.
  for (const char* place : {"ALBUM", "River City Comets", "FILTER"}) Tap(place);
  hand_.Back();
  for (const char* place : {"NEED", "ALL", "Keanu Trenholt"}) Tap(place);
  hand_.Back();
  hand_.Wait(1);
  hand_.Back();
  for (const char* place : {"WISHES", "ALL CARDS", "PACKS", "SOCIAL", "GUEST USER", "NEWS", "HOME"})
    Tap(place);
  // The first packs have earned the user a badge.
  for (const char* place : {"GO TO PROFILE", "CLAIM", "OK", "HOME", "settings", "HOW TO PLAY"}) Tap(place);
  hand_.Back();
  for (const char* place : {"HOME", "spin wheel"}) Tap(place);
  RandomNumbers::Set({0});  // makes the wheel stop early, on a prize of coins
  Tap("SPIN");
  hand_.Wait(2);
  Look("wheel-slows-down");
  hand_.Wait(3);
  Tap("OK");
  RandomNumbers::Set({});
  hand_.Back();
  Tap("TRADING");
  Reach("OK");
  hand_.Wait(0.8);
  Look("trading-floor");
  // Guests can look at trades, but have to sign up to offer cards.
  for (const char* place : {"OK", "TRADES", "CREATE", "about OPEN TRADE", "OK", "OPEN TRADE", "SIGN UP"})
    Tap(place);
  Type({{"First name", "Joan"}, {"Last name", "Webb"}, {"E-mail", "joan@example.com"}});
  Type({{"Password", "secret7"}, {"Re-enter password", "secret7"}});
  for (const char* step : {"SIGN UP", "OK"}) Tap(step);
  Type({{"E-mail", "joan@example.com"}, {"Password", "secret7"}});
  Tap("LOGIN");
  Type({{"Nickname", "FastBreakJoan"}});
  for (const char* step : {"CHOOSE", "avatar_1.png", "SAVE", "SAVE"}) Tap(step);
  for (const char* place : {"SOCIAL", "HOUSE RULES", "GOT IT", "FORUMS", "GENERAL"}) Tap(place);
  Type({{"Write something", "Hello, everybody!"}});
  Tap("send");
  Tap("HOME");
  Reach("profile");  // only the home screen has this tile
}

void Tour::BecomeTheCollector() {
  for (const char* step : {"settings", "LOG OUT"}) Tap(step);
  Tap("EXISTING USER");
  Type({{"E-mail", "demo@example.com"}, {"Password", "demo"}});
  Tap("LOGIN");
}

void Tour::EnterAContest() {
  GoTo("CONTESTS");
  Tap("OK");
  Await("a contest", [this] { return hand_.ScrollTo("DAILY TIP-OFF"); });
  for (const char* step : {"DAILY TIP-OFF", "SKIP"}) Tap(step);
  // A team needs four cards. For each position, take the first card that is allowed there.
  for (int place = 0; place < 4; ++place) {
    if (place) Tap(teamPlaces[place].name);
    Await("a card for the team", [&] {
      const auto* builder = Seen<ContestTeamCreation>();
      if (!builder) return false;
      const auto* team = builder->property("lineUp").value<LineUp*>();
      const TableView* grid = builder->haveCardsTableView->list->tableView;
      for (int i = 1; const auto* cell = qobject_cast<SmallCardCell*>(grid->CellAt(i)); ++i)
        if (const QString name = cell->objectName(); team->PlacementError(place, cell->Item).isEmpty())
          return hand_.ScrollTo(name) && hand_.Tap(name);
      return false;
    });
    hand_.Wait(1);
  }
  for (const char* step : {"next", "PG", "CONFIRM", "PROCEED", "OK"}) Tap(step);
  Reach("TEAM 1");
}

void Tour::FightARound() {
  const auto is = [](RunningViewPanel::RoundState moment) {
    return [=] { return Seen<RunningViewPanel>() && Seen<RunningViewPanel>()->GetRoundState() == moment; };
  };
  GoTo("PACK WARS");
  for (const char* step : {"START PACK BATTLE", "350", "PROCEED"}) Tap(step);
  Await("the user's turn", is(RunningViewPanel::MyTurn));
  Tap("hand 1");
  // shown only if it's the user's turn to choose
  for (const char* value : {"HANDS", "STRENGTH"}) hand_.Tap(value);
  Tap("CONFIRM");
  Await("the end of the round", is(RunningViewPanel::Decided));
  hand_.Wait(2);
  Look("round");
}

void Tour::ThrowABall() {
  GoTo("MINI GAMES");
  Reach("info");
  Tap("PLAY");
  Await("a ball", [this] { return hand_.Swipe("ball", {0, 338}); });
  hand_.Wait(0.6);
  Look("throw");
}

void Tour::OpenAMysteryBox() {
  GoTo("MYSTERY BOX");
  for (const char* step : {"LET'S PLAY", "FREE TO PLAY", "box 1"}) Tap(step);
  hand_.Wait(2);
  Look("in-the-box");
}

void Tour::HuntACard() {
  GoTo("CARD HUNTER");
  for (const char* step : {"LET'S GO", "CLAIM COVERS", "OK"}) Tap(step);
  // After a short walk, cards appear on the street. Take the one in front.
  const auto card = [] {
    const VenuePin* front = nullptr;
    for (const VenuePin* pin : Seen<Maps>() ? Seen<Maps>()->Pins() : QList<VenuePin*>())
      if (pin->isDynamic && (!front || pin->z() > front->z())) front = pin;
    return front;
  };
  Await("a card on the street", [&] {
    hand_.Press(Qt::Key_Up, 1);
    return card();
  });
  hand_.Wait(2);
  Look("walk");
  RandomNumbers::Set({0});  // makes the card float straight ahead
  Await("the AR view of the card", [&] {
    if (hand_.Tap("OK")) hand_.Press(Qt::Key_Left, 2);  // the tap hit a venue instead, so walk on
    if (card()) hand_.TapAt(card()->mapToItem(Stage::Get()->Canvas(), {0, -100}));
    return hand_.WaitUntil([this] { return hand_.CanTap("CAPTURE"); }, 5);
  });
  RandomNumbers::Set({});
  for (const char* moment : {"card-floats", "card-turns"}) {
    hand_.Wait(0.5);
    Look(moment);
  }
  Tap("CAPTURE");
  GoTo("profile");
}

}  // namespace

int PlayTour(const QString& pictures) {
  QDir().mkpath(pictures);
  const QTemporaryDir device;
  App app({.device = device.path()});
  // Contests begin and days end on the hour. Skip ahead if that could happen during the tour.
  constexpr qint64 kHour = 3'600'000;
  if (app.Server()->Now() % kHour > kHour * 3 / 4) app.Server()->Advance(kHour / 4);
  app.Start();
  return Tour(pictures).Play() ? 0 : 1;
}
