#pragma once
#include <malloc.h>

#include <QQmlEngine>
#include <QTemporaryDir>

#include "api/api_handler.h"
#include "api/models/sign_in.h"
#include "app/app.h"
#include "app/hand.h"
#include "engine/preferences.h"
#include "engine/scenes.h"
#include "gameserver/account.h"
#include "gameserver/game_server.h"
#include "shell/navigation/scene_controller.h"
#include "tests/bench/bench.h"

// The whole app with its server, in simulated time. Signs in and goes from the home screen to the given
// scene.
struct PlayedApp {
  // `setup` contains SQL statements that prepare the user's data on the server. "?" stands for the user's ID.
  PlayedApp(SceneType scene, const QList<const char*>& setup) {
    TokenModel token{.isLoggedIn = true};
    server->WithDatabase([&](Database& db) {
      const int user = int(db.Number("select min(id) from user"));
      for (const char* sql : setup) db.Run(sql, {user});
      token.token = StartSession(db, user)["token"].get<QString>();
    });
    APIHandler::GetInstance()->WriteToken(token);
    app.Start();
    Until([] { return IsAt(SceneType::HomeScene); });
    hand.Wait(3);
    Preferences::Set("CardHunterTutorial", "true");
    SceneController::Get()->SwitchScene(scene);
    Until([=] { return IsAt(scene); });
    hand.Wait(2);
  }

  static bool IsAt(SceneType scene) {
    return Scenes::Get()->Active() == int(scene) && !SceneController::Get()->IsSceneLoading();
  }
  void Until(const std::function<bool()>& condition) {
    if (!hand.WaitUntil(condition, 60)) qFatal("the game is stuck");
  }
  void Tap(const QString& text) {
    Until([&] { return hand.CanTap(text); });
    hand.Tap(text);
  }
  // Draws the given number of frames and returns the CPU time of each one, in milliseconds.
  QList<double> Draw(int frames) {
    QQuickWindow* window = app.GetStage()->Window();
    bool isDrawn = false;
    const auto drawn = QObject::connect(window, &QQuickWindow::frameSwapped, [&] { isDrawn = true; });
    QList<double> times;
    for (int frame = 0; frame < frames; ++frame) {
      const double before = ThreadCpuTime();
      isDrawn = false;
      window->update();
      hand.Wait(0.016);
      while (!isDrawn) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
      times << ThreadCpuTime() - before;
    }
    QObject::disconnect(drawn);
    return times;
  }
  // Plays 20 games. Returns the memory used at the end, divided by the memory used after the second game.
  template <class Play>
  double MemoryOverGames(Play play) {
    const auto measure = [this] {
      Draw(1);  // the next frame deletes closed screens
      app.GetStage()->Qml()->collectGarbage();
      malloc_trim(0);
      return Megabytes();
    };
    double early = 0;
    for (int game = 1; game <= 20; ++game) {
      play();
      if (game == 2) early = measure();
    }
    return measure() / early;
  }

  Hand hand;
  const QTemporaryDir device;
  const std::unique_ptr<GameServer> server = std::make_unique<GameServer>(App::ServerOptions());
  App app{{.device = device.path(), .server = server->Address()}};
};
