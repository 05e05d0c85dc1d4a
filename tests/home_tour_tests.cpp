#include "api/me.h"
#include "engine/stage.h"
#include "home/on_boarding_view.h"
#include "tests/shopper.h"

namespace {

constexpr auto kStore = "PUT /user/v5/user";

// What a newcomer reads, and taps then.
struct Lesson {
  const char *hint, *control;
};
constexpr Lesson kWelcome{"THE LEAGUE IN YOUR HANDS", "START"}, kRewards{"SURPRISE REWARDS", "REWARDS"},
    kCoins{"GRAB YOUR FREE COINS", "coins of the day"}, kPack{"CLAIM YOUR FREE PACK", "free pack"},
    kActivities{"EXPLORE TOLM GAMES", "ACTIVITIES"};

class Newcomer {
 public:
  Newcomer() { phone.Tap("NEW USER").Tap("RIVER CITY").Tap("CONFIRM"); }

  // He does as he is told, and looks at what he gets for it.
  void Do(const Lesson& lesson) {
    phone.Sees(lesson.hint).Tap(lesson.control);
    if (lesson.control == kPack.control) EndOpening(phone);
  }
  // The same while a call fails, and what he is told after the message.
  void Fail(const Lesson& lesson, const char* call, const Lesson& next) {
    phone.Sees(lesson.hint);
    phone.Server().BreakOnce(call, fault);
    phone.Tap(lesson.control).Tap("OK").Sees(next.hint);
  }
  // A gift is refused, or comes when he insists.
  void Claim(const Lesson& lesson, const char* call) {
    if (fault == Fault::Refuse) return Fail(lesson, call, lesson);
    phone.Sees(lesson.hint);
    phone.Server().BreakOnce(call, fault);
    phone.Tap(lesson.control).Tap("RELOAD");
    if (lesson.control == kPack.control) EndOpening(phone);
  }
  // However he got here, he can go wherever he likes.
  void IsFree() {
    phone.Wait(3);
    EXPECT_TRUE(OnBoardingView::IsOver());
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    const int coins = Me().score.coins;
    phone.Sees(QString::number(coins)).Tap("ALBUM").Sees("ALL CARDS").Tap("HOME").Tap("profile");
    phone.Restart().Tap("STORE").Sees("ROOKIE PACK");
    EXPECT_EQ(Me().score.coins, coins);
  }

  Phone phone;
  Fault fault = Fault::Refuse;
};

}  // namespace

TEST(HomeTour, LeadsFromTheWelcomeToFreeBars) {
  Newcomer he;
  int count = 0;
  for (const Lesson& lesson : {kWelcome, kRewards, kCoins, kPack, kActivities}) {
    he.phone.Sees(lesson.hint).Wait(1).Picture(QString::number(++count));
    if (lesson.control == kRewards.control) {
      // Nothing leads him away, from where no bar would lead him back.
      for (const char* control : {"to the store", "spin wheel", "profile", "video tile"})
        if (he.phone.GetHand().CanTap(control)) he.phone.Tap(control).Wait(1).Sees(lesson.hint);
    }
    he.Do(lesson);
  }
  he.IsFree();
}

class FaultyHomeTour : public testing::TestWithParam<Fault> {};
INSTANTIATE_TEST_SUITE_P(Each, FaultyHomeTour, testing::Values(Fault::Refuse, Fault::Cut, Fault::Lost));

TEST_P(FaultyHomeTour, GoesOnWhateverFails) {
  Newcomer he;
  he.fault = GetParam();
  he.Fail(kWelcome, kStore, kWelcome);
  he.Do(kWelcome);
  he.Fail(kRewards, kStore, kRewards);
  he.Do(kRewards);
  he.Claim(kCoins, "POST /inventory/v6/user/rewards");
  // What is his keeps him no longer.
  const bool isRefused = he.fault == Fault::Refuse;
  if (isRefused) he.Fail(kCoins, kStore, kPack);
  he.Claim(kPack, "POST /user/v3/reward-pack");
  if (isRefused) {
    // The message comes before the pack opens, or waits until it is over.
    he.phone.Sees(kPack.hint).Server().BreakOnce(kStore, he.fault);
    he.phone.Tap(kPack.control).Wait(3);
    const bool isTold = he.phone.IsSeeing("The server says no");
    if (isTold) he.phone.Tap("OK");
    EndOpening(he.phone);
    if (!isTold) he.phone.Tap("OK");
  }
  he.Fail(kActivities, kStore, kActivities);
  he.Do(kActivities);
  he.IsFree();
}

TEST(HomeTour, BeginsOnceHeIsKnown) {
  Phone phone;
  phone.Tap("NEW USER").Tap("RIVER CITY").Sees("CONFIRM").Server().Break("GET /user/v4/user", Fault::Cut);
  phone.Tap("CONFIRM").Sees("RELOAD").Server().Mend();
  phone.Tap("RELOAD").Sees(kWelcome.hint);
}

// Nobody knows yet whether there are coins. He isn't kept for long, and takes them when they come.
TEST(HomeTour, WaitsForWhatIsOnItsWay) {
  for (const bool isLate : {false, true}) {
    Newcomer he;
    he.phone.Sees(kWelcome.hint).Server().Break("GET /inventory/v6/user/rewards", Fault::Cut);
    he.phone.Restart();
    he.Do(kWelcome);
    he.Do(kRewards);
    he.phone.Wait(4).DoesNotSee(kCoins.hint);
    if (isLate) he.phone.Sees(kPack.hint);
    he.phone.Server().Mend();
    he.phone.Sees("250 COINS").Wait(1).Picture(isLate ? "late" : "in-time");
    he.Do({isLate ? kPack.hint : kCoins.hint, kCoins.control});
    he.Do(kPack);
    he.Do(kActivities);
    he.IsFree();
  }
}

TEST(HomeTour, SkippingLeavesOutTheWelcome) {
  Newcomer he;
  he.phone.Tap("SKIP").Tap("NO").Tap("SKIP").Tap("YES");
  he.Do(kRewards);
  he.phone.Sees(kCoins.hint);
}

TEST(HomeTour, GoesOnWhereHeLeftIt) {
  Newcomer he;
  for (const Lesson& lesson : {kWelcome, kRewards, kCoins, kPack, kActivities}) {
    he.phone.Sees(lesson.hint).Restart();
    he.Do(lesson);
  }
  he.IsFree();
}

TEST(HomeTour, PointsAtWhatIsInReachInWindowsOfAnyShape) {
  for (const QSize size : {QSize(1400, 788), QSize(360, 640), QSize(400, 900)}) {
    Newcomer he;
    Stage::Get()->Window()->resize(size);
    for (const Lesson& lesson : {kWelcome, kRewards, kCoins, kPack, kActivities}) {
      he.phone.Sees(lesson.hint).Wait(1).Picture(QString("%1-%2").arg(size.width()).arg(lesson.control));
      he.Do(lesson);
    }
  }
}
