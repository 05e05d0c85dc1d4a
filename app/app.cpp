#include "app/app.h"

#include <unistd.h>

#include <QDir>
#include <QFile>
#include <QGuiApplication>
#include <QLibrary>
#include <mutex>
#include <stdexcept>

#include "api/app_config.h"
#include "api/models/collection_tree.h"
#include "api/settings.h"
#include "engine/audio.h"
#include "engine/files.h"
#include "engine/scenes.h"
#include "shell/game_manager.h"
#include "shell/navigation/register_scenes.h"
#include "shell/navigation/scene_type.h"
#include "shell/purchase/purchase.h"
#include "shell/ui/arena_backdrop.h"
#include "shell/ui/phone_notice.h"

namespace {

std::unique_ptr<GameServer>* runningServer = nullptr;  // the app's built-in server; nullptr without an app

// Closes the built-in server, which saves the database, and ends the process. Doesn't call exit(), because
// destroying static objects that other threads still use could crash.
void CloseServerAndExit() {
  if (!runningServer) return;
  static std::mutex mutex;  // stays locked, because several threads may notice the lost connection
  mutex.lock();
  runningServer->reset();
  _exit(1);
}

// Saves the database if the connection to the display is lost, for example because the computer shuts down.
void SaveIfDisplayIsLost() {
  // Qt then calls exit() on the main thread, which destroys thread-local objects first. The server still
  // needs static ones.
  struct ExitGuard {
    ~ExitGuard() { CloseServerAndExit(); }
  };
  static thread_local const ExitGuard exitGuard{};

  // With OpenGL, Xlib may be first to notice, and would call exit() on the thread that draws the window.
  using Handler = int (*)(void* display);
  if (QGuiApplication::platformName() != "xcb") return;
  if (const auto setHandler =
          reinterpret_cast<Handler (*)(Handler)>(QLibrary::resolve("X11", 6, "XSetIOErrorHandler")))
    setHandler([](void*) { return CloseServerAndExit(), 0; });
}

}  // namespace

App::Device::Device(const Options& options) {
  if (!options.device.isEmpty()) Files::SetRoot(options.device);
  const bool isNew = QDir(Files::Persistent()).isEmpty();
  const bool isWritable = Files::MakeFolders();
  lock.emplace(Files::Persistent() + "/lock");
  lock->setStaleLockTime(0);  // the lock never expires, no matter how long the app runs
  // QLockFile never considers a lock file stale if it is empty or was created on another computer, so try to
  // remove it. That fails if another instance of the app holds the lock.
  if (!lock->tryLock() && !(lock->removeStaleLockFile() && lock->tryLock())) {
    if (isWritable && lock->error() == QLockFile::LockFailedError)
      throw AlreadyRunning("ZKL is already running.");
    throw std::runtime_error("Can't save to " + Files::Persistent().toStdString() +
                             ". Is the disk full or write-protected?");
  }
  QString url = options.server.isEmpty() ? Settings::Server() : options.server;
  if (url.isEmpty()) {
    server = std::make_unique<GameServer>(ServerOptions(Files::Persistent() + "/league"));
    url = server->Address();
  }
  AppConfig::UseServer(url);
  // A new data folder means a new league, which has different images under the same names, as does another
  // server. So delete the cached images and collections, but leave the rest of the cache folder alone,
  // because it may contain an image that the user has shared.
  QByteArray version = "4";  // change this when the server's images or collection names change
  if (!server) version += " " + url.toUtf8();
  const QString versionPath = Files::Cache() + "/version";
  if (isNew || Files::Read(versionPath) != version) {
    for (const QString& folder : {AppConfig::DownloadsPath(), AppConfig::Instance().SocialImagesPath()})
      QDir(folder).removeRecursively();
    QFile::remove(CollectionsCachePath("all"));
    Files::Write(versionPath, version);
  }
  runningServer = &server;
  SaveIfDisplayIsLost();
}

App::Device::~Device() { runningServer = nullptr; }

GameServer::Options App::ServerOptions(const QString& folder) {
  // There is no mail server, so emails appear as notices on the screen.
  const auto mail = [](const QString& recipient, const QString& password) {
    const auto deliver = [=] {
      if (!Stage::Get()) return;
      PhoneNotice::Show("Email for " + recipient,
                        "Hi there!\n\nHere's your new password:\n\n" + password +
                            "\n\nYou can change it in Settings after you sign in.\n\nThe ZKL Team");
    };
    QMetaObject::invokeMethod(qApp, deliver, Qt::QueuedConnection);
  };
  return {.folder = folder, .appSecret = Settings::AppSecret(), .appId = Settings::AppId(), .mail = mail};
}

App::App(const Options& options) : device_(options), stage_(options.window) {
  stage_.SetBackdrop(new ArenaBackdrop(stage_.Window()->contentItem()));
  new Scenes(this);
  RegisterScenes();
  new GameManager(this);
  new Purchase(this);
}

App::~App() {
  // Delete the screens first, then the services in reverse order, because each may use those that were
  // created before it.
  stage_.Clear();
  while (!children().isEmpty()) delete children().constLast();
}

void App::Start() {
  AudioSource::OpenDevice();
  stage_.Window()->show();
  Scenes::Get()->Load(int(SceneType::Video));
  const QString backupError = device_.server ? device_.server->BackupError() : QString();
  if (!backupError.isEmpty())
    PhoneNotice::Show("No recent backup",
                      "We haven't been able to back up your game for more than a day. " + backupError);
  const QString damagedFile = device_.server ? device_.server->DamagedFilePath() : QString();
  if (damagedFile.isEmpty()) return;
  if (const QDateTime backupTime = device_.server->RestoredBackupTime(); backupTime.isValid())
    PhoneNotice::Show("Game restored", "Your saved game was damaged, so we restored your backup from " +
                                           QLocale().toString(backupTime, QLocale::ShortFormat) + ".");
  else
    PhoneNotice::Show(
        "Starting over",
        "Your saved game was damaged and couldn't be restored." +
            (QFile::exists(damagedFile) ? " The damaged file is still here:\n\n" + damagedFile : QString()));
}
