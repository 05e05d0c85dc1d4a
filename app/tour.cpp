#include "app/tour.h"

#include <QDir>
#include <QTemporaryDir>
#include <cstdio>

#include "app/app.h"
#include "app/hand.h"
#include "engine/luck.h"

int PlayTour(const QString& pictures) {
  QDir().mkpath(pictures);
  const QTemporaryDir device;
  Hand hand(Hand::Time::Running);
  App app({.device = device.path()});
  // Each step waits until it can be done; after the first that never can, nothing more is tried.
  bool isOnItsWay = true;
  int count = 0;
  const auto look = [&](const QString& name) {
    if (!isOnItsWay) return;
    const QString file =
        QStringLiteral("%1/%2-%3.png").arg(pictures).arg(++count, 2, 10, QLatin1Char('0')).arg(name);
    hand.TakePicture(file);
    std::printf("  %s\n", qPrintable(file));
    std::fflush(stdout);
  };
  const auto reach = [&](const char* what) {
    if (!isOnItsWay || hand.PassUntil([&] { return hand.CanTap(what); }, 30)) return;
    look("stuck");
    isOnItsWay = false;
    std::fprintf(stderr, "The tour ended early: \"%s\" could never be tapped.\n", what);
  };
  const auto tap = [&](const char* what) {
    reach(what);
    if (!isOnItsWay) return;
    hand.Tap(what);
    hand.Pass(0.8);
    look(QString(what).toLower().replace(' ', '-'));
  };
  const auto type = [&](std::initializer_list<std::pair<const char*, const char*>> form) {
    for (const auto& [field, text] : form) {
      reach(field);
      if (isOnItsWay) hand.Type(field, text);
    }
  };
  const auto openPack = [&] {
    hand.Pass(5);
    look("first-card");
    tap("SKIP");
  };

  app.Start();
  hand.Pass(2.5);
  look("launch");
  reach("NEW USER");
  look("landing");
  for (const char* step : {"NEW USER", "RIVER CITY", "CONFIRM"}) tap(step);
  // Every newcomer is shown around first.
  for (const char* step : {"START", "CLAIM", "REWARDS", "coins of the day", "free pack"}) tap(step);
  openPack();
  tap("ACTIVITIES");
  reach("profile");
  look("home");
  for (const char* place : {"STORE", "BOXES", "COINS", "POWER UPS", "VIP"}) tap(place);
  // He sees the goods first, and then the offer of VIP time.
  reach("close");
  look("vip-offer");
  hand.Back();
  for (const char* place : {"PACKS", "250", "PROCEED"}) tap(place);
  openPack();
  // Who hasn't signed up is asked to before he may talk to others.
  for (const char* place : {"ALBUM", "River City Comets", "FILTER"}) tap(place);
  hand.Back();
  for (const char* place : {"NEED", "ALL", "Keanu Trenholt"}) tap(place);
  hand.Back();
  hand.Pass(1);
  hand.Back();
  for (const char* place : {"WISHES", "ALL CARDS", "PACKS", "SOCIAL", "GUEST USER", "NEWS", "HOME"})
    tap(place);
  // His first packs have earned him a badge.
  for (const char* place : {"GO TO PROFILE", "CLAIM", "OK", "HOME", "settings", "HOW TO PLAY"}) tap(place);
  hand.Back();
  for (const char* place : {"HOME", "spin wheel"}) tap(place);
  Luck::Set({0});  // coins, after the shortest turn
  tap("SPIN");
  hand.Pass(2);
  look("wheel-slows-down");
  hand.Pass(3);
  tap("OK");
  Luck::Set({});
  hand.Back();
  tap("TRADING");
  reach("OK");
  hand.Pass(0.8);
  look("trading-floor");
  // He sees how cards change hands; to offer his own, and to talk to others, he signs up.
  for (const char* place : {"OK", "TRADES", "CREATE", "about OPEN TRADE", "OK", "OPEN TRADE", "SIGN UP"})
    tap(place);
  type({{"First name", "Joan"}, {"Last name", "Webb"}, {"E-mail", "joan@example.com"}});
  type({{"Password", "secret7"}, {"Password once more", "secret7"}});
  for (const char* step : {"SIGN UP", "OK"}) tap(step);
  type({{"E-mail", "joan@example.com"}, {"Password", "secret7"}});
  tap("LOGIN");
  type({{"Nickname", "FastBreakJoan"}});
  for (const char* step : {"CHOOSE", "avatar_3.png", "SAVE", "SAVE"}) tap(step);
  for (const char* place : {"SOCIAL", "HOW WE TALK HERE", "GOT IT", "FORUMS", "GENERAL"}) tap(place);
  type({{"Write something", "Hello, everybody!"}});
  tap("send");
  tap("HOME");
  reach("profile");  // its tile stands on the home screen only
  return isOnItsWay ? 0 : 1;
}
