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

// Shows the reason in a window of its own, because the app can't start.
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
  arguments.setApplicationDescription(QStringLiteral("Collect, trade and play with basketball cards."));
  arguments.addHelpOption();
  const QCommandLineOption tour("tour", "Play an automatic tour and save its screenshots in this folder.",
                                "folder");
  const QCommandLineOption device("device", "Keep all data in this folder instead of the usual ones.",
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
    // The app was started twice in quick succession. The first one is still starting, so keep trying.
    return Doorbell::Ring(std::chrono::seconds(5)) ? 0 : Explain(error.what());
  } catch (const std::exception& error) {
    return Explain(error.what());
  }
  QQuickWindow* window = app->GetStage()->Window();
  QSize room = window->screen()->availableSize();
  // On desktops, title bars take up some of this space, and so do panels that the system doesn't report.
  if (room.width() > room.height()) room *= 0.9;
  window->resize(window->size().scaled(window->size().boundedTo(room), Qt::KeepAspectRatio));
  app->Start();
  return QGuiApplication::exec();
}
