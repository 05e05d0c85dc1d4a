#include "api/me.h"
#include "engine/stage.h"
#include "home/on_boarding_view.h"
#include "tests/shopper.h"

namespace {

constexpr auto kSaveStep = "PUT /user/v5/user";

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

  // Taps the control that a tour step points to. If that opens the free pack, skips the cards.
  void Complete(const TourStep& step) {
    phone.Sees(step.hint).Tap(step.control);
    if (step.control == kPack.control) EndOpening(phone);
  }
  // Makes the request `call` fail when the user taps the control that a tour step points to. Checks that the
  // tour shows `next` after the error message.
  void Fail(const TourStep& step, const char* call, const TourStep& next) {
    phone.Sees(step.hint);
    phone.Server().BreakOnce(call, fault);
    phone.Tap(step.control).Tap("OK").Sees(next.hint);
  }
  // Claims a gift, but makes the given request fail once. After a connection error, taps RELOAD to try again.
  void Claim(const TourStep& step, const char* call) {
    if (fault == Fault::Refuse) return Fail(step, call, step);
    phone.Sees(step.hint);
    phone.Server().BreakOnce(call, fault);
    phone.Tap(step.control).Tap("RELOAD");
    if (step.control == kPack.control) EndOpening(phone);
  }
  // Checks that the tour is over and the user can open other screens.
  void ExpectTourOver() {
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

TEST(HomeTour, GuidesNewUsersThroughEveryStep) {
  NewUser user;
  int count = 0;
  for (const TourStep& step : {kWelcome, kRewards, kCoins, kPack, kActivities}) {
    user.phone.Sees(step.hint).Wait(1).Picture(QString::number(++count));
    if (step.control == kRewards.control) {
      // Controls that lead to other screens do nothing, because the user couldn't get back during the tour.
      for (const char* control : {"to the store", "spin wheel", "profile", "video tile"})
        if (user.phone.GetHand().CanTap(control)) user.phone.Tap(control).Wait(1).Sees(step.hint);
    }
    user.Complete(step);
  }
  user.ExpectTourOver();
}

class HomeTourWithErrors : public testing::TestWithParam<Fault> {};
INSTANTIATE_TEST_SUITE_P(Each, HomeTourWithErrors,
                         testing::Values(Fault::Refuse, Fault::Disconnect, Fault::DropReply));

TEST_P(HomeTourWithErrors, ContinuesAfterEachFailedRequest) {
  NewUser user;
  user.fault = GetParam();
  user.Fail(kWelcome, kSaveStep, kWelcome);
  user.Complete(kWelcome);
  user.Fail(kRewards, kSaveStep, kRewards);
  user.Complete(kRewards);
  user.Claim(kCoins, "POST /inventory/v6/user/rewards");
  // If a gift was claimed but the tour's progress couldn't be saved, the tour still moves on to the next
  // gift.
  const bool isRefused = user.fault == Fault::Refuse;
  if (isRefused) user.Fail(kCoins, kSaveStep, kPack);
  user.Claim(kPack, "POST /user/v3/reward-pack");
  if (isRefused) {
    // The error message can appear before or after the pack is opened, so handle both cases.
    user.phone.Sees(kPack.hint).Server().BreakOnce(kSaveStep, user.fault);
    user.phone.Tap(kPack.control).Wait(3);
    const bool isErrorShown = user.phone.IsSeeing("The server says no");
    if (isErrorShown) user.phone.Tap("OK");
    EndOpening(user.phone);
    if (!isErrorShown) user.phone.Tap("OK");
  }
  user.Fail(kActivities, kSaveStep, kActivities);
  user.Complete(kActivities);
  user.ExpectTourOver();
}

TEST(HomeTour, StartsOnceTheUsersProfileHasLoaded) {
  Phone phone;
  phone.Tap("NEW USER")
      .Tap("RIVER CITY")
      .Sees("CONFIRM")
      .Server()
      .Break("GET /user/v4/user", Fault::Disconnect);
  phone.Tap("CONFIRM").Sees("RELOAD").Server().EndFaults();
  phone.Tap("RELOAD").Sees(kWelcome.hint);
}

// At first, the app can't find out whether the daily coins are ready. After a short wait, the tour continues
// without them, and the user can still claim them later.
TEST(HomeTour, SkipsDailyCoinsThatTakeTooLongToLoad) {
  for (const bool isLate : {false, true}) {
    NewUser user;
    user.phone.Sees(kWelcome.hint).Server().Break("GET /inventory/v6/user/rewards", Fault::Disconnect);
    user.phone.Restart();
    user.Complete(kWelcome);
    user.Complete(kRewards);
    user.phone.Wait(4).DoesNotSee(kCoins.hint);
    if (isLate) user.phone.Sees(kPack.hint);
    user.phone.Server().EndFaults();
    user.phone.Sees("250 COINS").Wait(1).Picture(isLate ? "late" : "in-time");
    user.Complete({isLate ? kPack.hint : kCoins.hint, kCoins.control});
    user.Complete(kPack);
    user.Complete(kActivities);
    user.ExpectTourOver();
  }
}

TEST(HomeTour, ContinuesAfterTheWelcomePanelIsSkipped) {
  NewUser user;
  user.phone.Tap("SKIP").Tap("NO").Tap("SKIP").Tap("YES");
  user.Complete(kRewards);
  user.phone.Sees(kCoins.hint);
}

TEST(HomeTour, ResumesAtTheSameStepAfterARestart) {
  NewUser user;
  for (const TourStep& step : {kWelcome, kRewards, kCoins, kPack, kActivities}) {
    user.phone.Sees(step.hint).Restart();
    user.Complete(step);
  }
  user.ExpectTourOver();
}

TEST(HomeTour, PointsToTheCorrectControlAtAnyWindowSize) {
  for (const QSize size : {QSize(1400, 788), QSize(360, 640), QSize(400, 900)}) {
    NewUser user;
    Stage::Get()->Window()->resize(size);
    for (const TourStep& step : {kWelcome, kRewards, kCoins, kPack, kActivities}) {
      user.phone.Sees(step.hint).Wait(1).Picture(QString("%1-%2").arg(size.width()).arg(step.control));
      user.Complete(step);
    }
  }
}
