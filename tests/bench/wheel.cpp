#include "engine/luck.h"
#include "tests/bench/played_app.h"

namespace {

// Somebody who turns the wheel as often as he likes.
struct Spinner : PlayedApp {
  Spinner()
      : PlayedApp(SceneType::HomeScene, {"update user set spins = 1000 where id = ?",
                                         "delete from done where user = ?"}) {  // no badge is offered
    Tap("CLAIM");                                                               // a day of his streak
    hand.Pass(3);
    Tap("spin wheel");
    hand.Pass(1);
  }
  // It stops on a segment that never holds more than coins.
  void Spin() {
    Luck::Set({0});
    Tap("SPIN");
  }
  void Take() {
    hand.Pass(6);
    Tap("OK");
    hand.Pass(2);
  }
};

}  // namespace

BENCH("a frame while the wheel turns, 99th percentile", "ms", 0) {
  Spinner spinner;
  spinner.Spin();
  return Percentile(spinner.Draw(4 * 60), 0.99);
}

BENCH("the wheel, compared with the fling through 3,000 cards", "times", 1.5) {
  return BestMeasured("a frame while the wheel turns, 99th percentile") /
         Measured("a frame while flinging through 3,000 cards, 99th percentile");
}

BENCH("memory after 20 turns of the wheel, compared with that after 2", "times", 1.1) {
  Spinner spinner;
  return spinner.MemoryOverGames([&] {
    spinner.Spin();
    spinner.Take();
  });
}
