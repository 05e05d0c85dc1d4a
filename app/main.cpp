#include <QCommandLineParser>
#include <QGuiApplication>
#include <QScreen>

#include "app/app.h"
#include "app/tour.h"
#include "engine/surroundings.h"

int main(int argc, char** argv) {
  SettleSurroundings();
  QGuiApplication application(argc, argv);
  QGuiApplication::setApplicationName(QStringLiteral("zkl"));
  QGuiApplication::setApplicationDisplayName(QStringLiteral("ZKL"));
  QGuiApplication::setApplicationVersion(QStringLiteral(APP_VERSION));

  QCommandLineParser arguments;
  arguments.setApplicationDescription(
      QStringLiteral("Collect, trade and play with the cards of a basketball league."));
  arguments.addHelpOption();
  const QCommandLineOption tour("tour", "Play the opening by itself and leave pictures of it in a folder.",
                                "folder");
  const QCommandLineOption device("device", "Keep everything in this folder instead of the user's own.",
                                  "folder");
  arguments.addOptions({tour, device});
  arguments.process(application);

  if (arguments.isSet(tour)) return PlayTour(arguments.value(tour));

  App app({.device = arguments.value(device)});
  QQuickWindow* window = app.GetStage()->Window();
  window->resize(window->size().scaled(window->size().boundedTo(window->screen()->availableSize()),
                                       Qt::KeepAspectRatio));
  app.Start();
  return QGuiApplication::exec();
}
