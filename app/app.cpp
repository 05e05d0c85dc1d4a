#include "app/app.h"

#include <QCoreApplication>
#include <QDir>
#include <stdexcept>

#include "api/app_config.h"
#include "api/settings.h"
#include "engine/audio.h"
#include "engine/files.h"
#include "engine/scenes.h"
#include "gameserver/game_server.h"
#include "shell/game_manager.h"
#include "shell/navigation/register_scenes.h"
#include "shell/navigation/scene_type.h"
#include "shell/purchase/purchase.h"
#include "shell/ui/phone_notice.h"
#include "shell/ui/stands.h"

App::Device::Device(const Options& options) {
  if (!options.device.isEmpty()) Files::UseDevice(options.device);
  const bool isNew = QDir(Files::Persistent()).isEmpty();
  const bool isWritable = Files::MakeFolders();
  lock.emplace(Files::Persistent() + "/lock");
  lock->setStaleLockTime(0);  // however long somebody plays
  // A file that is empty, or from another computer, never counts as stale. One that is held can't be removed.
  if (!lock->tryLock() && !(lock->removeStaleLockFile() && lock->tryLock())) {
    if (isWritable && lock->error() == QLockFile::LockFailedError)
      throw RunsAlready("ZKL is running already.");
    throw std::runtime_error("Nothing can be kept in " + Files::Persistent().toStdString() +
                             ". Is the disk full, or may you not write there?");
  }
  QString address = options.server.isEmpty() ? Settings::Server() : options.server;
  if (address.isEmpty()) {
    server = MakeServer(Files::Persistent() + "/league");
    address = server->Address();
  }
  AppConfig::UseServer(address);
  // A new database has other pictures under the same names. The user's own files in the cache folder stay.
  if (isNew)
    for (const QString& folder : {Files::Cache() + "/VEDaderi", AppConfig::Instance().SocialImagesPath()})
      QDir(folder).removeRecursively();
}

App::Device::~Device() = default;

std::unique_ptr<GameServer> App::MakeServer(const QString& folder, const QString& pictures) {
  // There is no post office here: a mail comes straight to the device.
  const auto mail = [](const QString& address, const QString& password) {
    const auto deliver = [=] {
      if (!Stage::Get()) return;
      PhoneNotice::Show(
          "Mail for " + address,
          "Hello!\n\nYour new password is\n\n" + password +
              "\n\nYou can change it in the settings once you have signed in.\n\nYour ZKL team");
    };
    QMetaObject::invokeMethod(qApp, deliver, Qt::QueuedConnection);
  };
  return std::make_unique<GameServer>(GameServer::Options{.folder = folder,
                                                          .appSecret = Settings::AppSecret(),
                                                          .appId = Settings::AppId(),
                                                          .pictures = pictures,
                                                          .mail = mail});
}

App::App(const Options& options) : device_(options), stage_(options.window) {
  stage_.SetBackdrop(new Stands(stage_.Window()->contentItem()));
  new Scenes(this);
  RegisterScenes();
  new GameManager(this);
  new Purchase(this);
}

App::~App() {
  // The last made goes first: screens use the services, and these use each other in their order.
  stage_.Clear();
  while (!children().isEmpty()) delete children().constLast();
}

void App::Start() {
  AudioSource::OpenDevice();
  stage_.Window()->show();
  Scenes::Get()->Load(int(SceneType::Video));
  const QString old = device_.server ? device_.server->SetAside() : QString();
  if (old.isEmpty()) return;
  if (const QDateTime copy = device_.server->GoesOnFrom(); copy.isValid())
    PhoneNotice::Show("Your league goes on",
                      "The file in which your league was kept is damaged, so all is as it was on " +
                          QLocale().toString(copy, QLocale::ShortFormat) + ".");
  else
    PhoneNotice::Show(
        "A new league begins",
        "The file in which your league was kept is damaged. It was not deleted, and is now\n\n" + old);
}
