#include "engine/random_numbers.h"
#include "tests/bench/played_app.h"

namespace {

struct SpinningUser : PlayedApp {
  SpinningUser()
      : PlayedApp(SceneType::HomeScene, {"update user set spins = 1000 where id = ?",
                                         // prevents new badges, whose full-screen celebration would cover the
                                         // wheel
                                         "delete from done where user = ?"}) {
    Tap("CLAIM");  // claims the daily streak's reward
    hand.Wait(3);
    Tap("spin wheel");
    hand.Wait(1);
  }
  // Spins the wheel so that it stops on a segment whose prize is always coins.
  void Spin() {
    RandomNumbers::Set({0});
    Tap("SPIN");
  }
  void ClaimPrize() {
    hand.Wait(6);
    Tap("OK");
    hand.Wait(2);
  }
};

}  // namespace

BENCH("frame time while the wheel spins, 99th percentile", "ms", 0) {
  SpinningUser user;
  user.Spin();
  return Percentile(user.Draw(4 * 60), 0.99);
}

BENCH("spinning the wheel, relative to scrolling 3,000 cards", "times", 1.5) {
  return BestMeasured("frame time while the wheel spins, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}

BENCH("memory after 20 spins of the wheel, relative to 2", "times", 1.1) {
  SpinningUser user;
  return user.MemoryOverGames([&] {
    user.Spin();
    user.ClaimPrize();
  });
}
