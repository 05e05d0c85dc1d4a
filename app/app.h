#pragma once
#include <QLockFile>
#include <QObject>
#include <memory>
#include <optional>
#include <stdexcept>

#include "app/doorbell.h"
#include "engine/stage.h"

class GameServer;

// The whole app, put together: its window, its services and, unless the settings name another one, its own
// server.
class App : public QObject {
 public:
  struct Options {
    QString device = {};  // the folder that plays the device's storage; empty: the user's own
    QString server = {};  // the game server's address; empty: as the settings have it
    QSize window = QSize(540, 960);
  };
  // Thrown when another app keeps its files in the same folder.
  struct RunsAlready : std::runtime_error {
    using runtime_error::runtime_error;
  };
  // Throws a std::exception, with a text for people, when it can't keep anything on this device.
  explicit App(const Options& options);
  ~App() override;

  // Opens the first scene.
  void Start();
  Stage* GetStage() { return &stage_; }
  GameServer* Server() { return device_.server.get(); }  // its own, if it has one

  // Shared between the app and a server beside it.
  static std::unique_ptr<GameServer> MakeServer(const QString& folder, const QString& pictures = {});

 private:
  struct Device {
    explicit Device(const Options& options);
    ~Device();
    std::optional<QLockFile> lock;  // two apps would spoil each other's files
    std::unique_ptr<GameServer> server;
  };
  Device device_;
  Stage stage_;
  Doorbell doorbell_{stage_.Window()};
};
