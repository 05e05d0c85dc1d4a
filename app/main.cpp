#include <QCommandLineParser>
#include <QGuiApplication>
#include <QScreen>
#include <cstdio>
#include <optional>

#include "app/app.h"
#include "app/tour.h"
#include "engine/files.h"
#include "engine/surroundings.h"
#include "shell/ui/phone_notice.h"

namespace {

// Without the app there is still a window to say why.
int Explain(const QString& reason) {
  std::fprintf(stderr, "%s\n", qPrintable(reason));
  Stage stage({540, 960});
  stage.Window()->show();
  PhoneNotice::Show("ZKL can't start", reason, {qApp, [] { QCoreApplication::exit(1); }});
  QGuiApplication::exec();
  return 1;
}

}  // namespace

int main(int argc, char** argv) {
  SettleSurroundings();
  QGuiApplication application(argc, argv);
  QGuiApplication::setApplicationName(QStringLiteral("zkl"));
  QGuiApplication::setApplicationDisplayName(QStringLiteral("ZKL Tolm"));
  QGuiApplication::setApplicationVersion(QStringLiteral(APP_VERSION));

  QCommandLineParser arguments;
  arguments.setApplicationDescription(
      QStringLiteral("Collect, trade and play with the cards of a basketball league."));
  arguments.addHelpOption();
  const QCommandLineOption tour("tour", "Play a tour by itself and leave pictures of it in a folder.",
                                "folder");
  const QCommandLineOption device("device", "Keep everything in this folder instead of the user's own.",
                                  "folder");
  arguments.addOptions({tour, device});
  arguments.process(application);

  if (arguments.isSet(tour)) return PlayTour(arguments.value(tour));

  if (arguments.isSet(device)) Files::UseDevice(arguments.value(device));
  if (Doorbell::Ring()) return 0;

  std::optional<App> app;
  try {
    app.emplace(App::Options{.device = arguments.value(device)});
  } catch (const App::RunsAlready& error) {
    // Clicked twice: the first one was only about to open its door.
    return Doorbell::Ring(std::chrono::seconds(5)) ? 0 : Explain(error.what());
  } catch (const std::exception& error) {
    return Explain(error.what());
  }
  QQuickWindow* window = app->GetStage()->Window();
  QSize room = window->screen()->availableSize();
  // On a desktop, title bars take some of it, and so do panels that it doesn't tell of.
  if (room.width() > room.height()) room *= 0.9;
  window->resize(window->size().scaled(window->size().boundedTo(room), Qt::KeepAspectRatio));
  app->Start();
  return QGuiApplication::exec();
}
