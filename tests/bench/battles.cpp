#include <QTemporaryDir>

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/sign_in.h"
#include "api/models/store_purchase.h"
#include "app/app.h"
#include "app/hand.h"
#include "engine/scenes.h"
#include "gameserver/account.h"
#include "gameserver/game_server.h"
#include "packwars/packwars_view_controller.h"
#include "packwars/running_view_panel.h"
#include "shell/navigation/scene_controller.h"
#include "tests/bench/bench.h"

namespace {

// Somebody who plays one battle after the other, at stepped time. Nobody of the league comes, so it is always
// against the simulated opponent.
struct Warrior {
  Warrior() {
    TokenModel token{.isLoggedIn = true};
    server->Visit([&](Database& db) {
      const int user = int(db.Number("select min(id) from user"));
      db.Run("update user set coins = 1000000, is_pack_battle = 1 where id = ?", {user});
      db.Run("replace into battle_arrival values (?, now() + 1000000)", {user});
      token.token = StartSession(db, user)["token"].get<QString>();
    });
    APIHandler::GetInstance()->WriteToken(token);
    app.Start();
    Until([] { return IsAt(SceneType::HomeScene); });
    hand.Pass(3);
    SceneController::Get()->SwitchScene(SceneType::PackwarScene);
    Until([] { return IsAt(SceneType::PackwarScene) && PackwarsViewController::Get(); });
    hand.Pass(2);
  }

  static bool IsAt(SceneType scene) {
    return Scenes::Get()->Active() == int(scene) && !SceneController::Get()->IsSceneLoading();
  }
  void Until(const std::function<bool()>& condition) {
    if (!hand.PassUntil(condition, 60)) qFatal("the battle doesn't go on");
  }

  // `show` is called when a round's end begins to be shown.
  void Fight(const std::function<void()>& show = [] {}) {
    std::optional<PackDetail> pack;
    APIHandler::GetInstance()->PurchasePackWithCoins(
        {{"attributes", {{"item_id", "5902"}, {"type", "pack"}, {"quantity", 1}}}},
        {&app, [&](bool, const PackPurchaseResponse& bought) { pack = bought.data.pack_info; }});
    Until([&] { return pack.has_value(); });
    PackwarsViewController::Get()->StartBattle(*pack);
    PackwarGameController* game = PackwarsViewController::Get()->Game();
    for (int round = 1; round <= Battle::kRounds; ++round) {
      Until([&] { return game->GetBattle() && game->GetBattle()->IsMyTurn(); });
      hand.Pass(0.5);
      const CardPlay play = PickCard(game->GetBattle()->Hand());
      game->CardSelected(play.card_id);
      for (const ECardParameter parameter : {play.first, play.second}) game->ParameterSelected(parameter);
      game->OnCardConfirmed();
      Until([&] { return game->GetBattle()->GetPhase() == Battle::Phase::Result; });
      show();
    }
    Until([&] { return hand.CanTap("CLOSE"); });
    hand.Tap("CLOSE");
    hand.Pass(1);
  }

  Hand hand;
  const QTemporaryDir device;
  const std::unique_ptr<GameServer> server = App::MakeServer({});
  App app{{.device = device.path(), .server = server->Address()}};
};

}  // namespace

BENCH("a frame while a round is decided and its cards fly, 99th percentile", "ms", 0) {
  Warrior warrior;
  QQuickWindow* window = warrior.app.GetStage()->Window();
  bool isDrawn = false;
  QObject::connect(window, &QQuickWindow::frameSwapped, [&] { isDrawn = true; });
  QList<double> times;
  warrior.Fight([&] {
    for (int frame = 0; frame < 4 * 60; ++frame) {
      const double before = WorkedMilliseconds();
      isDrawn = false;
      window->update();
      warrior.hand.Pass(0.016);
      while (!isDrawn) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
      times << WorkedMilliseconds() - before;
    }
  });
  return Percentile(times, 0.99);
}

BENCH("a round, compared with a frame of the fling through 3,000 cards", "times", 1.5) {
  return BestMeasured("a frame while a round is decided and its cards fly, 99th percentile") /
         Measured("a frame while flinging through 3,000 cards, 99th percentile");
}

BENCH("memory after 20 battles, compared with that after 2", "times", 1.1) {
  Warrior warrior;
  double early = 0;
  for (int battle = 1; battle <= 20; ++battle) {
    warrior.Fight();
    if (battle == 2) early = Megabytes();
  }
  return Megabytes() / early;
}
