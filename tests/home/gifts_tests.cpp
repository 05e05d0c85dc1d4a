#include "api/me.h"
#include "engine/clock.h"
#include "engine/stage.h"
#include "home/home_middle_section_view.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/vip_manager.h"
#include "tests/shopper.h"

namespace {

constexpr int kDay = 86400;

// The demo user on the home screen. If `streakDay` is set, they have just reached that day of the login
// streak. The getters read the user's data from the server's database.
class Recipient {
 public:
  explicit Recipient(int streakDay = 0) {
    if (streakDay)
      phone.Server().WithDatabase([&](Database& db) {
        db.Run("delete from claimed where what like 'streak/%'");
        db.Run("update user set streak = ?, streak_day = now() - 86400", {streakDay - 1});
        for (int day = 1; day < streakDay; ++day)
          db.Run("insert into claimed select id, ?, now() from user", {QString("streak/%1").arg(day)});
      });
    phone.PlayAsDemo();
  }

  int Count(const char* what) {
    return phone.Count(qPrintable(QString("select %1 from user u where id = ?").arg(what)));
  }
  int Coins() { return Count("coins"); }
  int Cards() { return Count("(select count(*) from copy where user = u.id)"); }

  // Checks that nothing blocks the screen after a claim, and that the app has the same coins, cards and XP as
  // the server.
  void HasSettled() {
    phone.Wait(2);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    const Score& score = Me().score;
    EXPECT_EQ(score.coins, Coins());
    EXPECT_EQ(score.cards, Cards());
    EXPECT_EQ(score.xp_points, Count("xp"));
    phone.Sees(QString::number(Coins())).Tap("ACTIVITIES").Wait(1).Tap("REWARDS").Wait(1);
  }

  // Sends the app to the background for this many seconds.
  void ComeBackAfter(int seconds) {
    Stage::Get()->Pause();
    Clock::Advance(seconds * 1000LL);
    Stage::Get()->Resume();
    phone.Wait(2);
  }

  Phone phone;
};

}  // namespace

TEST(HomeGifts, CanBeClaimedAgainTheNextDay) {
  Recipient user(3);
  Phone& phone = user.phone;
  phone.Sees("3 DAYS IN A ROW").Wait(1).Picture("streak-offered");
  phone.Sees("DAY 1 DAY 2 DAY 3 DAY 4 DAY 5 DAY 6 DAY 7").Sees("100 50 1 5 300 2 100");
  phone.Tap("CLAIM").Wait(0.6).Picture("streak-claimed");
  EndOpening(phone);
  phone.Tap("REWARDS").Wait(2).Picture("all-claimable");

  const int coins = user.Coins(), cards = user.Cards();
  phone.Tap("coins of the day").Wait(0.4).Picture("coins-fly");
  int flights = 0;
  const auto* video = FindNamedBelow(Stage::Get()->Canvas(), "video tile");
  const auto flying = QObject::connect(video, &QQuickItem::opacityChanged, [&] { ++flights; });
  const auto* tabs = FindBelow<HomeMiddleSectionView>(Stage::Get()->Canvas());
  phone.Sees("19:59:");
  EXPECT_TRUE(tabs->property("canClaim").toBool()) << "the free pack is ready";
  phone.Tap("free pack").Wait(3);
  EndOpening(phone);
  EXPECT_EQ(flights, 0) << "the gifts fly in only when their tab is opened";
  QObject::disconnect(flying);
  user.HasSettled();
  phone.Sees("07:59:").Picture("nothing-claimable");
  EXPECT_FALSE(tabs->property("canClaim").toBool());
  EXPECT_EQ(user.Coins(), coins + 250);
  EXPECT_GT(user.Cards(), cards);
  EXPECT_EQ(
      user.Count("(select times from done where user = u.id and activity = 'pack' and day = now() / 86400)"),
      2)
      << "packs received as gifts count as opened, too";

  user.ComeBackAfter(kDay);
  phone.Sees("4 DAYS IN A ROW").Tap("CLAIM").Wait(2);
  phone.Tap("coins of the day").Wait(1).Tap("free pack").Wait(3);
  EndOpening(phone);
  user.HasSettled();
  EXPECT_EQ(user.Coins(), coins + 500);
}

TEST(HomeGifts, AreGrantedOnlyOnceDespiteConnectionErrors) {
  const struct {
    const char *gift, *call;
    int coins, minCards;
  } gifts[] = {{"coins of the day", "POST /inventory/v6/user/rewards", 250, 0},
               {"free pack", "POST /user/v3/reward-pack", 0, 1}};
  for (const auto& gift : gifts) {
    SCOPED_TRACE(gift.gift);
    Recipient user;
    Phone& phone = user.phone;
    const int coins = user.Coins(), cards = user.Cards();
    phone.Tap("REWARDS").Wait(1);
    phone.Server().BreakOnce(gift.call, Fault::Disconnect);
    phone.Tap(gift.gift).Tap("RETURN HOME").Wait(2).Tap("REWARDS");
    user.HasSettled();
    EXPECT_EQ(user.Coins(), coins);
    EXPECT_EQ(user.Cards(), cards);

    phone.Server().BreakOnce(gift.call, Fault::DropReply);
    phone.Tap(gift.gift).Tap("RELOAD").Wait(3);
    if (gift.minCards) EndOpening(phone);
    user.HasSettled();
    phone.Sees(":59:");
    EXPECT_EQ(user.Coins(), coins + gift.coins);
    EXPECT_GE(user.Cards(), cards + gift.minCards);
  }
}

// The server's reply arrives after a push notification has taken the user to another screen.
TEST(HomeGifts, AreKeptWhenAPushChangesTheScreen) {
  for (const bool isStreak : {false, true}) {
    Recipient user(isStreak ? 7 : 0);
    Phone& phone = user.phone;
    const int cards = user.Cards();
    if (!isStreak) phone.Tap("REWARDS").Wait(1);
    phone.Server().BreakOnce(isStreak ? "GET /streaks/" : "POST /user/v3/reward-pack", Fault::Hang);
    phone.Tap(isStreak ? "CLAIM" : "free pack").Wait(1);
    SceneController::Get()->SwitchScene(SceneType::StoreScene);
    phone.Wait(5);
    phone.Server().EndFaults();
    EndOpening(phone);
    phone.Wait(2).Sees("ROOKIE PACK");
    EXPECT_GT(user.Cards(), cards);
    EXPECT_EQ(Me().score.cards, user.Cards());
  }
}

TEST(HomeGifts, ShowACountdownIfAlreadyClaimedOnAnotherDevice) {
  Recipient user;
  Phone& phone = user.phone;
  phone.Tap("REWARDS").Wait(1);
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update user set daily_next = now() + 3600, free_pack_next = now() + 7200");
  });
  phone.Tap("coins of the day").Sees("aren't ready yet").Tap("OK").Sees("00:59:");
  phone.Tap("free pack").Sees("isn't ready yet").Tap("OK").Sees("01:59:");
  user.HasSettled();
}

TEST(HomeGifts, HighlightTheirTabWhileTheOtherTabIsOpen) {
  Recipient user;
  Phone& phone = user.phone;
  const auto* tabs = FindBelow<HomeMiddleSectionView>(Stage::Get()->Canvas());
  const auto canClaim = [&] { return tabs->property("canClaim").toBool(); };
  phone.Until(canClaim, "highlighted");
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update user set daily_next = now() + 3600, free_pack_next = now() + 7200");
  });
  user.ComeBackAfter(1);
  EXPECT_FALSE(canClaim()) << "both gifts have been claimed on another device";
  Clock::Advance(3'600'000);
  phone.Wait(2).Picture("highlighted-again");
  EXPECT_TRUE(canClaim());
}

TEST(HomeGifts, AStreakRewardIsOfferedUntilItIsClaimed) {
  const char call[] = "GET /streaks/";
  const struct {
    const char* name;
    std::function<void(TestServer&)> breakClaim;
    const char* button;
    bool isOfferedAgain;
  } claims[] = {{"the request is lost",
                 [=](TestServer& server) { server.BreakOnce(call, Fault::Disconnect); }, "RELOAD", false},
                {"the reply is lost", [=](TestServer& server) { server.BreakOnce(call, Fault::DropReply); },
                 "RELOAD", false},
                {"the user gives up", [=](TestServer& server) { server.BreakOnce(call, Fault::Disconnect); },
                 "RETURN HOME", true},
                {"claimed on another device",
                 [](TestServer& server) {
                   server.WithDatabase([](Database& db) {
                     db.Run("insert into claimed select id, 'streak/5', now() from user");
                   });
                 },
                 "OK", false}};
  for (const auto& claim : claims) {
    SCOPED_TRACE(claim.name);
    Recipient user(5);
    Phone& phone = user.phone;
    phone.Sees("5 DAYS IN A ROW");
    claim.breakClaim(phone.Server());
    phone.Tap("CLAIM").Tap(claim.button).Wait(3);
    if (claim.isOfferedAgain) phone.Tap("CLAIM").Wait(3);
    user.HasSettled();
    phone.Tap("STORE").Wait(2).Tap("HOME").Wait(3).DoesNotSee("5 DAYS IN A ROW");
    user.HasSettled();
  }
}

TEST(HomeGifts, AStreakRewardIsOfferedDailyWhileTheAppStaysOpen) {
  const struct {
    int day, coins, xp, sleeves, hardCovers;
  } gifts[] = {{2, 0, 50, 0, 0}, {3, 0, 20, 0, 0},  // opening a pack gives 20 XP
               {4, 0, 0, 5, 0},  {5, 300, 0, 0, 0}, {6, 0, 100, 0, 2}, {7, 500, 120, 0, 0}};
  Recipient user(2);
  Phone& phone = user.phone;
  for (const auto& [day, coins, xp, sleeves, hardCovers] : gifts) {
    SCOPED_TRACE(day);
    const int hadCoins = user.Coins(), hadXP = user.Count("xp"), hadSleeves = user.Count("b_cvrs"),
              hadHardCovers = user.Count("i_cvrs"), hadCards = user.Cards();
    const bool hasPack = day == 3 || day == 7;
    phone.Sees(QString("%1 DAYS IN A ROW").arg(day)).Wait(1).Picture(QString("day-%1").arg(day));
    phone.Tap("CLAIM").Wait(3);
    if (hasPack) EndOpening(phone);
    user.HasSettled();
    EXPECT_EQ(user.Coins(), hadCoins + coins);
    EXPECT_EQ(user.Count("xp"), hadXP + xp);
    EXPECT_EQ(user.Count("b_cvrs"), hadSleeves + sleeves);
    EXPECT_EQ(user.Count("i_cvrs"), hadHardCovers + hardCovers);
    EXPECT_EQ(user.Cards() > hadCards, hasPack);
    // Reopening the home screen caches today's rewards, which the app must not show tomorrow.
    if (day == 4) phone.Tap("STORE").Wait(1).Tap("HOME").Wait(3);
    Clock::Advance(kDay * 1000LL);
  }
  phone.Wait(3).Sees("CLAIM").DoesNotSee("DAY IN A ROW").DoesNotSee("DAY 1 OF YOUR STREAK");
}

TEST(HomeGifts, AStreakRewardClaimedAfterMidnightIsPaidOnce) {
  for (const auto& [day, coins] : {std::pair(5, 300), std::pair(7, 500)}) {
    SCOPED_TRACE(day);
    Recipient user(day);
    Phone& phone = user.phone;
    phone.Sees("CLAIM").Wait(1);
    const int before = user.Coins();
    user.ComeBackAfter(kDay);
    phone.Tap("CLAIM").Wait(3);
    ASSERT_EQ(user.Coins(), before + coins);
    if (day == 7) EndOpening(phone);
    phone.Tap("CLAIM").Wait(3).DoesNotSee("OK");  // claims the new day's reward
    EXPECT_EQ(user.Count("(select count(*) from claimed where user = u.id and what like 'streak/%')"),
              day % 7 + 1);
    user.HasSettled();
  }
}

TEST(HomeGifts, LoadAfterTheConnectionIsRestored) {
  Recipient user(3);
  Phone& phone = user.phone;
  phone.Tap("CLAIM").Wait(2);
  EndOpening(phone);
  phone.Tap("STORE").Wait(2);
  Clock::Advance(kDay * 1000LL);
  for (const char* call :
       {"GET /user/v4/user", "GET /inventory/v6/user/rewards", "GET /user/v3/reward-pack", "GET /streaks"})
    phone.Server().Break(call, Fault::Disconnect);
  phone.Tap("HOME").Sees("DEMOPLAYER").Sees("QUESTS").Tap("REWARDS").Wait(5).DoesNotSee("YOUR FREE");
  phone.Server().EndFaults();
  phone.Sees("4 DAYS IN A ROW").Tap("CLAIM").Wait(2);
  phone.Tap("coins of the day").Wait(1).Tap("free pack").Wait(3);
  EndOpening(phone);
  user.HasSettled();
}

TEST(HomeGifts, AStreakRewardIsNotOfferedDuringAPurchase) {
  Recipient user(3);
  Phone& phone = user.phone;
  phone.Tap("CLAIM").Wait(2);
  EndOpening(phone);
  phone.Tap("coins").Tap("$0.99").Tap("BUY").Sees("CANCEL PAYMENT");
  Clock::Advance(kDay * 1000LL);
  phone.Wait(3).DoesNotSee("4 DAYS IN A ROW").Tap("CANCEL PAYMENT").Tap("OK").Wait(2);
  phone.DoesNotSee("4 DAYS IN A ROW").Tap("close").Sees("4 DAYS IN A ROW");
}

TEST(HomeGifts, VIPsGetMoreDailyCoins) {
  Recipient user;
  Phone& phone = user.phone;
  phone.Tap("REWARDS").Sees("250 COINS").DoesNotSee("1.5x");
  // The VIP time must last longer than Sees() waits, because the tile is also reloaded when it ends.
  phone.Server().WithDatabase([](Database& db) { db.Run("update user set vip_until = now() + 40"); });
  GameManager::GetInstance()->vipManager->CheckUserVIP();
  phone.Sees("375 COINS").Sees("1.5x").Wait(1).Picture("vip");
  // Daily coins that became ready during VIP time keep their bonus after it ends, but later ones don't get
  // any.
  const int coins = user.Coins();
  phone.Wait(45).Sees("375 COINS").Sees("1.5x").Tap("coins of the day").Wait(2).DoesNotSee("1.5x");
  EXPECT_EQ(user.Coins(), coins + 375);
  user.HasSettled();
  user.ComeBackAfter(kDay);
  phone.Sees("250 COINS").DoesNotSee("1.5x");
}
