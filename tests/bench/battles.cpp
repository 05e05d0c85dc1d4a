#include "api/me.h"
#include "api/models/store_purchase.h"
#include "packwars/packwars_view_controller.h"
#include "packwars/running_view_panel.h"
#include "tests/bench/played_app.h"

namespace {

// A user who plays one battle after another. The server's collectors (simulated users) never join, so the app
// always simulates the opponent.
struct BattlingUser : PlayedApp {
  BattlingUser()
      : PlayedApp(SceneType::PackwarScene,
                  {"update user set coins = 1000000, is_pack_battle = 1 where id = ?",
                   "replace into battle_arrival values (?, now() + 1000000)"}) {}

  // Plays a battle, and calls `onResult` whenever the result of a round appears.
  void Fight(const std::function<void()>& onResult = [] {}) {
    std::optional<PackDetail> pack;
    APIHandler::GetInstance()->PurchasePackWithCoins(
        {{"attributes", {{"item_id", "5902"}, {"type", "pack"}, {"quantity", 1}}}},
        {&app, [&](bool, const PackPurchaseResponse& bought) { pack = bought.data.pack_info; }});
    Until([&] { return pack.has_value(); });
    PackwarsViewController::Get()->StartBattle(*pack);
    PackwarGameController* game = PackwarsViewController::Get()->Game();
    for (int round = 1; round <= Battle::kRounds; ++round) {
      Until([&] { return game->GetBattle() && game->GetBattle()->IsMyTurn(); });
      hand.Wait(0.5);
      const CardPlay play = PickCard(game->GetBattle()->Hand());
      game->CardSelected(play.card_id);
      for (const ECardParameter parameter : {play.first, play.second}) game->ParameterSelected(parameter);
      game->OnCardConfirmed();
      Until([&] { return game->GetBattle()->GetPhase() == Battle::Phase::Result; });
      onResult();
    }
    Tap("CLOSE");
    hand.Wait(1);
  }
};

}  // namespace

BENCH("frame time at the end of a battle round, 99th percentile", "ms", 0) {
  BattlingUser user;
  QList<double> times;
  user.Fight([&] { times << user.Draw(4 * 60); });
  return Percentile(times, 0.99);
}

BENCH("end of a battle round, relative to scrolling 3,000 cards", "times", 1.5) {
  return BestMeasured("frame time at the end of a battle round, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}

BENCH("memory after 20 battles, relative to 2", "times", 1.1) {
  BattlingUser user;
  return user.MemoryOverGames([&] { user.Fight(); });
}
