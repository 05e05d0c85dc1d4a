#pragma once
#include <QLockFile>
#include <QObject>
#include <memory>
#include <optional>
#include <stdexcept>

#include "app/single_instance.h"
#include "engine/stage.h"
#include "gameserver/game_server.h"

// The whole app: its window, its services and, unless another server is used, its built-in game server.
class App : public QObject {
 public:
  struct Options {
    QString device = {};  // passed to Files::SetRoot(), unless it is empty
    // URL of the game server. If empty, the app uses the URL from its settings. If that is empty too, it
    // starts its built-in server.
    QString server = {};
    QSize window = QSize(540, 960);
  };
  // Thrown if the app is already running with the same data folder.
  struct AlreadyRunning : std::runtime_error {
    using runtime_error::runtime_error;
  };
  // Throws a std::exception with a message for the user if the app's data can't be read or saved.
  explicit App(const Options& options);
  ~App() override;

  // Shows the window and opens the first scene.
  void Start();
  Stage* GetStage() { return &stage_; }
  // the built-in server, or nullptr if another one is used
  GameServer* Server() { return device_.server.get(); }

  // Returns the options for a game server that the app can use. The server saves its data in `folder`, or
  // keeps it in memory if `folder` is empty. Tests use this function to run a server separately from the app.
  static GameServer::Options ServerOptions(const QString& folder = {});

 private:
  struct Device {
    explicit Device(const Options& options);
    ~Device();
    std::optional<QLockFile> lock;  // prevents another instance of the app from using the same files
    std::unique_ptr<GameServer> server;
  };
  Device device_;
  Stage stage_;
  SingleInstance singleInstance_{stage_.Window()};
};
