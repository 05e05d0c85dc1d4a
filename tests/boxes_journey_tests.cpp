#include "api/me.h"
#include "gameserver/mini_games.h"
#include "tests/phone.h"

namespace {

// Opens a box at each point up to that one, and pays for every foul.
void PlayTo(Phone& phone, int point) {
  for (int at = 0; at < point;) {
    const QString there = QString("POINT %1").arg(at), next = QString("POINT %1").arg(at + 1);
    phone.Sees(there).Wait(2);
    for (const char* box : {"box 1", "box 2", "box 3", "box 4"}) {
      if (!phone.GetHand().CanTap(box)) continue;
      phone.Tap(box).Wait(5);
      break;
    }
    if (phone.IsSeeing("FOUL!"))
      phone.Tap("pay").Wait(1);
    else
      ++at;
  }
}

}  // namespace

TEST(BoxesJourney, AFreeGameIsClaimedAtASafePoint) {
  Phone phone;
  phone.PlayAsDemo().Tap("MYSTERY BOX").Wait(1).Picture("intro").Tap("LET'S PLAY").Tap("FREE TO PLAY");
  PlayTo(phone, 5);
  phone.Sees("SAFE POINT").Tap("rewards").Wait(1).Picture("so-far").Back().Wait(1);
  phone.Tap("CLAIM").Wait(1).Tap("CLAIM", "CANCEL").Wait(1).Picture("claimed").Tap("DONE").Wait(3);
  phone.Sees("PLAY FOR").Sees("23:5");
  const int coins = Me().score.coins;
  phone.Tap("HOME").Wait(5);
  EXPECT_EQ(Me().score.coins, coins) << "the figures are the server's";
}
