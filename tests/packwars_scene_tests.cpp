#include "tests/phone.h"

TEST(PackWarsScene, Looks) {
  Phone phone;
  phone.PlayAsDemo().Tap("PACK WARS").Sees("START PACK BATTLE").Wait(1).Picture("landing");
  phone.Tap("LEADERBOARD").Wait(1).Picture("leaders").Tap("WIN %").Wait(1).Picture("percent");
}
