#include "api/me.h"
#include "engine/stage.h"
#include "home/on_boarding_view.h"
#include "tests/shopper.h"

namespace {

constexpr auto kStore = "PUT /user/v5/user";

// A step of the tour: the text that the user sees, and the control to tap.
struct TourStep {
  const char *hint, *control;
};
constexpr TourStep kWelcome{"THE LEAGUE IN YOUR HANDS", "START"}, kRewards{"SURPRISE REWARDS", "REWARDS"},
    kCoins{"GRAB YOUR FREE COINS", "coins of the day"}, kPack{"CLAIM YOUR FREE PACK", "free pack"},
    kActivities{"EXPLORE TOLM GAMES", "ACTIVITIES"};

class NewUser {
 public:
  NewUser() { phone.Tap("NEW USER").Tap("RIVER CITY").Tap("CONFIRM"); }

  // Taps the control of a step. If that opens the free pack, skips the cards.
  void Do(const TourStep& lesson) {
    phone.Sees(lesson.hint).Tap(lesson.control);
    if (lesson.control == kPack.control) EndOpening(phone);
  }
  // Does a step while a call fails. Checks that the tour shows `next` after the error message.
  void Fail(const TourStep& lesson, const char* call, const TourStep& next) {
    phone.Sees(lesson.hint);
    phone.Server().BreakOnce(call, fault);
    phone.Tap(lesson.control).Tap("OK").Sees(next.hint);
  }
  // Claims a gift while a call fails. If the connection is lost, retries and gets the gift.
  void Claim(const TourStep& lesson, const char* call) {
    if (fault == Fault::Refuse) return Fail(lesson, call, lesson);
    phone.Sees(lesson.hint);
    phone.Server().BreakOnce(call, fault);
    phone.Tap(lesson.control).Tap("RELOAD");
    if (lesson.control == kPack.control) EndOpening(phone);
  }
  // Checks that the tour is over and the user can open other screens.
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

TEST(HomeTour, LeadsThroughAllStepsAndEnds) {
  NewUser he;
  int count = 0;
  for (const TourStep& lesson : {kWelcome, kRewards, kCoins, kPack, kActivities}) {
    he.phone.Sees(lesson.hint).Wait(1).Picture(QString::number(++count));
    if (lesson.control == kRewards.control) {
      // Controls that lead to other screens do nothing, because the user couldn't get back during the tour.
      for (const char* control : {"to the store", "spin wheel", "profile", "video tile"})
        if (he.phone.GetHand().CanTap(control)) he.phone.Tap(control).Wait(1).Sees(lesson.hint);
    }
    he.Do(lesson);
  }
  he.IsFree();
}

class HomeTourWithErrors : public testing::TestWithParam<Fault> {};
INSTANTIATE_TEST_SUITE_P(Each, HomeTourWithErrors,
                         testing::Values(Fault::Refuse, Fault::Disconnect, Fault::DropReply));

TEST_P(HomeTourWithErrors, ContinuesAfterEachFailedCall) {
  NewUser he;
  he.fault = GetParam();
  he.Fail(kWelcome, kStore, kWelcome);
  he.Do(kWelcome);
  he.Fail(kRewards, kStore, kRewards);
  he.Do(kRewards);
  he.Claim(kCoins, "POST /inventory/v6/user/rewards");
  // The tour skips a gift that has already been claimed, even if the server couldn't store the step.
  const bool isRefused = he.fault == Fault::Refuse;
  if (isRefused) he.Fail(kCoins, kStore, kPack);
  he.Claim(kPack, "POST /user/v3/reward-pack");
  if (isRefused) {
    // The error message appears either before or after the pack is opened.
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

TEST(HomeTour, StartsWhenTheUserRecordHasLoaded) {
  Phone phone;
  phone.Tap("NEW USER")
      .Tap("RIVER CITY")
      .Sees("CONFIRM")
      .Server()
      .Break("GET /user/v4/user", Fault::Disconnect);
  phone.Tap("CONFIRM").Sees("RELOAD").Server().EndFaults();
  phone.Tap("RELOAD").Sees(kWelcome.hint);
}

// At first, the app can't find out whether the daily coins are ready. The tour soon continues without them,
// and the user can still claim them later.
TEST(HomeTour, WaitsOnlyBrieflyForTheDailyCoins) {
  for (const bool isLate : {false, true}) {
    NewUser he;
    he.phone.Sees(kWelcome.hint).Server().Break("GET /inventory/v6/user/rewards", Fault::Disconnect);
    he.phone.Restart();
    he.Do(kWelcome);
    he.Do(kRewards);
    he.phone.Wait(4).DoesNotSee(kCoins.hint);
    if (isLate) he.phone.Sees(kPack.hint);
    he.phone.Server().EndFaults();
    he.phone.Sees("250 COINS").Wait(1).Picture(isLate ? "late" : "in-time");
    he.Do({isLate ? kPack.hint : kCoins.hint, kCoins.control});
    he.Do(kPack);
    he.Do(kActivities);
    he.IsFree();
  }
}

TEST(HomeTour, SkippingOnlyClosesTheWelcomePanel) {
  NewUser he;
  he.phone.Tap("SKIP").Tap("NO").Tap("SKIP").Tap("YES");
  he.Do(kRewards);
  he.phone.Sees(kCoins.hint);
}

TEST(HomeTour, ResumesAtTheSameStepAfterARestart) {
  NewUser he;
  for (const TourStep& lesson : {kWelcome, kRewards, kCoins, kPack, kActivities}) {
    he.phone.Sees(lesson.hint).Restart();
    he.Do(lesson);
  }
  he.IsFree();
}

TEST(HomeTour, PointsAtTheRightControlInWindowsOfAnyShape) {
  for (const QSize size : {QSize(1400, 788), QSize(360, 640), QSize(400, 900)}) {
    NewUser he;
    Stage::Get()->Window()->resize(size);
    for (const TourStep& lesson : {kWelcome, kRewards, kCoins, kPack, kActivities}) {
      he.phone.Sees(lesson.hint).Wait(1).Picture(QString("%1-%2").arg(size.width()).arg(lesson.control));
      he.Do(lesson);
    }
  }
}
