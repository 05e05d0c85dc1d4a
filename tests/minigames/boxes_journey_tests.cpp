#include "api/me.h"
#include "gameserver/mini_games.h"
#include "shell/busy_indicator.h"
#include "tests/phone.h"

namespace {

// The demo user on the mystery box landing page, after closing its introduction.
class Journey {
 public:
  Journey() { phone.PlayAsDemo().Tap("MYSTERY BOX").Wait(1).Picture("intro").Tap("LET'S PLAY").Wait(1); }

  void RunSql(const char* sql) {  // "?" stands for the user's ID
    phone.Server().WithDatabase([=](Database& db) { db.Run(sql, {Me().user_id}); });
  }
  // Opens the first box that can be tapped. Returns false if it contained a foul.
  bool Pick() {
    for (const char* box : {"box 1", "box 2"})
      if (phone.Wait(2).GetHand().CanTap(box)) {
        phone.Tap(box).Wait(5);
        return !phone.IsSeeing("FOUL!");
      }
    ADD_FAILURE() << "no box can be opened";
    return true;
  }
  // Checks that the app shows the same coin balance as the server, and that another game can start.
  void HasSettled() {
    const int coins = phone.Count("select coins from user where id = ?");
    phone.Wait(3).Sees(QString::number(coins)).Tap("PLAY FOR").Sees("POINT 0");
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
  }

  Phone phone;
};

}  // namespace

TEST(MysteryBoxJourney, RewardsFromAFreeGameCanBeClaimedAfterFiveBoxes) {
  Journey journey;
  Phone& phone = journey.phone;
  phone.Tap("FREE TO PLAY");
  int fouls = 0;
  for (int point = 0; point < 5;) {
    phone.Sees(QString("POINT %1").arg(point));
    if (journey.Pick()) {
      ++point;
    } else {
      ++fouls;
      phone.Tap("pay");
    }
  }
  EXPECT_GT(fouls, 0);
  phone.Sees("SAFE POINT").Tap("rewards").Wait(1).Picture("so-far").Back().Wait(1);
  phone.Tap("CLAIM").Wait(1).Tap("CLAIM", "CANCEL").Wait(1).Picture("claimed").Tap("DONE");
  phone.Tap("LET'S PLAY");  // closes the VIP pop-up, which opens because the user has won VIP time
  journey.HasSettled();
}

TEST(MysteryBoxJourney, APaidGameCanBeResumedAfterAFoul) {
  Journey journey;
  Phone& phone = journey.phone;
  journey.RunSql("replace into free_game values (?, 'mystery', now() + 7200)");
  phone.Tap("HOME").Tap("MYSTERY BOX").Tap("PLAY FOR").Sees("POINT 0");
  phone.Tap("HOME").Sees("REWARDS GET BETTER").DoesNotSee("UNCLAIMED REWARDS").Tap("NO");
  while (journey.Pick()) phone.Sees("POINT");
  phone.Tap("HOME").Sees("UNCLAIMED REWARDS").Tap("YES").Tap("MYSTERY BOX").Tap("RESUME");
  phone.Tap("pay").Wait(1);
  EXPECT_TRUE(journey.Pick()) << "the other boxes are safe";
  phone.Tap("HOME").Tap("YES").Wait(1);
  journey.RunSql("update mystery_game set point = 50 where paid and user = ?");
  phone.Tap("MYSTERY BOX").Tap("RESUME").Sees("JACKPOT POINT");
  journey.Pick();
  phone.Sees("YOUR REWARDS").Picture("jackpot").Tap("DONE").Wait(2);
  if (phone.IsSeeing("LOUNGE")) phone.Tap("LET'S PLAY");
  journey.HasSettled();
}
