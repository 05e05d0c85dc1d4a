#include "api/me.h"
#include "engine/luck.h"
#include "gameserver/mini_games.h"
#include "shell/waiting.h"
#include "tests/phone.h"

namespace {

// Where the wheel stops: on this segment, after its shortest turn.
void LandOn(int segment) { Luck::Set({0, (segment + 0.5) / segments, 0}); }

}  // namespace

TEST(Wheel, GivesWhatLiesWhereItStops) {
  Phone phone;
  phone.PlayAsDemo().Wait(2);
  phone.Tap("spin wheel").Wait(1);
  const int coins = Me().score.coins;
  LandOn(0);
  phone.Tap("SPIN").Wait(6).Tap("OK").Wait(2);
  EXPECT_EQ(Me().score.coins, coins + 50);
}
