#include <QCommandLineParser>
#include <QDeadlineTimer>
#include <QGuiApplication>
#include <QOpenGLContext>
#include <QScreen>
#include <QThread>
#include <cstdio>
#include <optional>

#include "app/app.h"
#include "app/device_folder.h"
#include "app/tour.h"
#include "engine/environment.h"
#include "shell/ui/phone_notice.h"

namespace {

// Shows a window that says why the app can't start. Returns the exit code.
int ShowStartError(const QString& reason) {
  std::fprintf(stderr, "%s\n", qPrintable(reason));
  Stage stage({540, 960});
  stage.Window()->show();
  PhoneNotice::Show("ZKL can't start", reason, {qApp, [] { QCoreApplication::exit(1); }});
  QGuiApplication::exec();
  return 1;
}

}  // namespace

int main(int argc, char** argv) {
  ConfigureEnvironment();
  QGuiApplication application(argc, argv);
  QGuiApplication::setApplicationName(QStringLiteral("zkl"));
  QGuiApplication::setApplicationDisplayName(QStringLiteral("ZKL Tolm"));
  QGuiApplication::setApplicationVersion(QStringLiteral(APP_VERSION));

  QCommandLineParser arguments;
  arguments.setApplicationDescription(QStringLiteral("Collect, trade and play with basketball cards."));
  arguments.addHelpOption();
  const QCommandLineOption tour(
      "tour", "Play through the app automatically and save screenshots in this folder.", "folder");
  const QCommandLineOption device("device", "Keep all data in this folder instead of the default ones.",
                                  "folder");
  arguments.addOptions({tour, device});
  arguments.process(application);

  // Without a working OpenGL driver, Qt would abort when the first window opens.
  if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND") && !QOpenGLContext().create())
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);

  QuitOnSignals();
  if (arguments.isSet(tour)) return PlayTour(arguments.value(tour));

  std::optional<App> app;
  try {
    if (const QString folder = arguments.value(device); !folder.isEmpty()) UseDeviceFolder(folder);
    // If the app is already running, show its window. An instance that is still starting can't do that yet,
    // and one that is closing still uses the data folder. So keep trying both.
    const QDeadlineTimer timeout(10'000);
    while (!app) {
      if (SingleInstance::ActivateRunning()) return 0;
      try {
        app.emplace(App::Options());
      } catch (const App::AlreadyRunning&) {
        if (timeout.hasExpired()) throw;
        QThread::msleep(100);
      }
    }
  } catch (const std::exception& error) {
    return ShowStartError(error.what());
  }
  QQuickWindow* window = app->GetStage()->Window();
  QSize available = window->screen()->availableSize();
  // On desktops, leave room for the title bar, and for panels that the system doesn't report.
  if (available.width() > available.height()) available *= 0.9;
  window->resize(window->size().scaled(window->size().boundedTo(available), Qt::KeepAspectRatio));
  app->Start();
  return QGuiApplication::exec();
}
