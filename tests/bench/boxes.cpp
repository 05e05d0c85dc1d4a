#include "tests/bench/played_app.h"

BENCH("memory after 20 mystery box games, relative to 2", "times", 1.1) {
  PlayedApp user(SceneType::MysteryBoxScene,
                 {"update user set coins = 1000000 where id = ?",
                  "replace into free_game values (?, 'mystery', now() + 1000000)"});
  Hand& hand = user.hand;
  user.Tap("LET'S PLAY");
  return user.MemoryOverGames([&] {
    for (const char* button : {"PLAY FOR", "box 1", "CLAIM"}) {
      user.Tap(button);
      hand.Wait(6);
    }
    hand.Tap("CLAIM", "CANCEL");
    user.Tap("DONE");
    hand.Wait(2);
    hand.Tap("LET'S PLAY");  // closes the announcement that appears if the user has won VIP time
    hand.Wait(1);
  });
}
