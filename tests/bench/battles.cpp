#include "api/me.h"
#include "api/models/store_purchase.h"
#include "packwars/packwars_view_controller.h"
#include "packwars/running_view_panel.h"
#include "tests/bench/played_app.h"

namespace {

// Somebody who plays one battle after the other. Nobody of the league comes, so it is always against the
// simulated opponent.
struct Warrior : PlayedApp {
  Warrior()
      : PlayedApp(SceneType::PackwarScene,
                  {"update user set coins = 1000000, is_pack_battle = 1 where id = ?",
                   "replace into battle_arrival values (?, now() + 1000000)"}) {}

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
    Tap("CLOSE");
    hand.Pass(1);
  }
};

}  // namespace

BENCH("a frame while a round is decided and its cards fly, 99th percentile", "ms", 0) {
  Warrior warrior;
  QList<double> times;
  warrior.Fight([&] { times << warrior.Draw(4 * 60); });
  return Percentile(times, 0.99);
}

BENCH("a round, compared with the fling through 3,000 cards", "times", 1.5) {
  return BestMeasured("a frame while a round is decided and its cards fly, 99th percentile") /
         Measured("a frame while flinging through 3,000 cards, 99th percentile");
}

BENCH("memory after 20 battles, compared with that after 2", "times", 1.1) {
  Warrior warrior;
  return warrior.MemoryOverGames([&] { warrior.Fight(); });
}
