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
    const QString file = QStringLiteral("%1/%2-%3.png").arg(pictures).arg(++count, 2, 10, QLatin1Char('0')).arg(name);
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
  return reach("HOME") ? 0 : 1;
}
