#include "app/app.h"

#include "api/app_config.h"
#include "api/purchase/purchase.h"
#include "api/settings.h"
#include "engine/files.h"
#include "engine/scenes.h"
#include "engine/templates.h"
#include "gameserver/game_server.h"
#include "shell/game_manager.h"
#include "shell/navigation/register_scenes.h"
#include "shell/navigation/scene_type.h"

App::Device::Device(const Options& options) {
  if (!options.device.isEmpty()) Files::UseDevice(options.device);
  QString address = options.server.isEmpty() ? Settings::Server() : options.server;
  if (address.isEmpty()) {
    server = MakeServer(Files::Persistent() + "/league");
    address = server->Address();
  }
  AppConfig::UseServer(address);
}

App::Device::~Device() = default;

std::unique_ptr<GameServer> App::MakeServer(const QString& folder) {
  return std::make_unique<GameServer>(
      GameServer::Options{.folder = folder, .appSecret = Settings::AppSecret(), .appId = Settings::AppId()});
}

App::App(const Options& options) : device_(options), stage_(options.window) {
  stage_.SetBackdrop(Templates::Create("Backdrop", stage_.Window()->contentItem()));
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
  stage_.Window()->show();
  Scenes::Get()->Load(int(SceneType::Video));
}
