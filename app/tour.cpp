#include "app/tour.h"

#include <QDir>
#include <QTemporaryDir>
#include <cstdio>

#include "app/app.h"
#include "app/hand.h"

int PlayTour(const QString& pictures) {
  QDir().mkpath(pictures);
  const QTemporaryDir device;
  Hand hand;
  App app({.device = device.path()});
  int count = 0;
  const auto look = [&](const char* name) {
    const QString file =
        QStringLiteral("%1/%2-%3.png").arg(pictures).arg(++count, 2, 10, QLatin1Char('0')).arg(name);
    hand.TakePicture(file);
    std::printf("  %s\n", qPrintable(file));
    std::fflush(stdout);
  };
  const auto reach = [&](const char* text) {
    if (hand.PassUntil([&] { return hand.Sees(text); }, 30)) return true;
    look("stuck");
    std::fprintf(stderr, "The tour ended early: \"%s\" never came into sight.\n", text);
    return false;
  };

  app.Start();
  hand.Pass(2.5);
  look("launch");
  if (!reach("%")) return 1;
  look("loading");
  if (!reach("NEW USER")) return 1;
  hand.Pass(1);
  look("landing");
  hand.Tap("NEW USER");
  if (!reach("RIVER CITY")) return 1;
  hand.Pass(0.5);
  look("team");
  hand.Tap("RIVER CITY");
  if (!reach("CONFIRM")) return 1;
  look("confirm");
  hand.Tap("CONFIRM");
  if (!reach("HOME")) return 1;
  hand.Pass(2);
  look("home");
  return 0;
}
