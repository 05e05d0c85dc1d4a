#include "api/me.h"
#include "engine/preferences.h"
#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "gameserver/mini_games.h"
#include "minigames/claim_rewar_cell.h"
#include "minigames/mini_games_panel.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/scene_controller.h"
#include "tests/last_event.h"
#include "tests/phone.h"
#include "tests/test_user.h"

namespace {

constexpr char kPut[] = "PUT /achievements-host/achievements/mobile/api/user-kick-tac-toe";
constexpr char kShot[] = "POST /achievements-host/achievements/mobile/api/user-kick-tac-toe";
constexpr char kEnded[] = "MINIGAME_ClaimStatus_Event";

// A user who plays the basketball mini-game. Throw() stops the baskets from moving, so that the shots are
// predictable.
struct Shooter {
  explicit Shooter(bool isNewUser = false) {
    if (isNewUser) {
      const TestUser rookie(phone.Server(), "Rookie");
      phone.Server().WithDatabase(
          [&](Database& db) { db.Run("update user set level = 2, coins = 500 where id = ?", {rookie.id}); });
      phone.PlayAs("Rookie").Sees("PLAY NOW").Wait(8);
    } else {
      phone.PlayAsDemo();
    }
    OpenGame();
  }
  void OpenGame() { phone.ScrollTo("MINI GAMES").Tap("MINI GAMES").Sees("ZER IZOD").Wait(1); }

  MiniGamesPanel* Panel() const { return FindBelow<MiniGamesPanel>(Stage::Get()->Canvas()); }
  HotShotGamePlayController* Field() const {
    return FindBelow<HotShotGamePlayController>(Stage::Get()->Canvas());
  }
  void Throw(const QList<bool>& goals) {
    for (const bool isGoal : goals) {
      Field()->BasketAnimaitonCollections.fill("Idle");
      Field()->ResetBall();
      phone.Swipe("ball", {isGoal ? 0.0 : 60.0, 338}).Wait(0.5);
      EXPECT_TRUE(Field()->Ball().IsFlying());
      phone.GetHand().WaitUntil([&] { return !Field() || !Field()->Ball().IsFlying(); });
    }
  }
  int Coins() { return phone.Count("select coins from user where id = ?"); }
  int Cards() { return phone.Count("select count(*) from copy where user = ?"); }
  int ReportedShots() {
    return phone.Count(R"(select count(*) from shot where game =
                      (select id from shot_game where user = ? and not claimed order by id desc))");
  }
  // Returns how much the user won in the last game: coins, packs, VIP hours, covers and free spins.
  QList<int> Won() {
    QList<int> won;
    for (const char* kinds :
         {"('coins')", "('packs')", "('vip')", "('sleeves', 'hard_covers')", "('free_spin')"})
      won << phone.Count((std::string("select total(cnt) from shot where typ in ") + kinds +
                          " and game = (select max(id) from shot_game where user = ? and paid)")
                             .c_str());
    return won;
  }
  void HasSettled() {
    phone.Wait(3);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(Me().score.coins, Coins());
    EXPECT_EQ(Me().score.cards, Cards());
  }

  Phone phone;
};

const QList<bool> kAll(10, true);

}  // namespace

TEST(BallGame, RewardsArePaidOnceEvenIfTheReplyIsLost) {
  enum Reply { Arrives, IsRetried, IsCanceled };
  for (const Reply reply : {Arrives, IsRetried, IsCanceled}) {
    SCOPED_TRACE(reply);
    Shooter user;
    user.phone.Sees("10 BALLS, 90 SECONDS").Picture("ball-play");
    const int coins = user.Coins(), cards = user.Cards();
    user.phone.Tap("PLAY").Wait(1);
    user.Throw({true, true});
    EXPECT_EQ(user.Field()->property("streak"), 0) << "the crowd cheers only after three goals in a row";
    user.phone.Swipe("ball", {0, 338}).Wait(1.9).Picture("ball-streak").Sees("YOU WON 60 COINS");
    EXPECT_EQ(user.Field()->property("streak"), 3);
    // the scoreboard shows the streak and the clock
    user.phone.Sees(QString("3 %1").arg(user.Panel()->property("seconds").toInt()));
    const QVariant remaining = user.Panel()->property("remaining");
    user.phone.Wait(0.5);
    EXPECT_EQ(user.Panel()->property("remaining"), remaining)
        << "the clock pauses until the next ball is ready";
    user.phone.Wait(3);
    user.Throw(QList<bool>(6, true));
    user.phone.Swipe("ball", {0, 338}).Wait(2).DoesNotSee("TIME'S UP!");
    EXPECT_EQ(user.Field()->property("streak"), 10);
    const QList<int> won = user.Won();
    user.phone.Sees("10 OF 10").Wait(1).Picture("ball-claim");
    user.phone.Sees(QString("%1 %2 %3 %4 %5").arg(won[0]).arg(won[1]).arg(won[2]).arg(won[3]).arg(won[4]));
    if (reply != Arrives) user.phone.Server().BreakOnce(kPut, Fault::DropReply);
    user.phone.Tap("CLAIM");
    if (reply == IsRetried) user.phone.Tap("RELOAD");
    if (reply == IsCanceled) user.phone.Sees("RELOAD").Back();
    user.phone.Sees("YOUR REWARDS").Sees(QString("%1 COINS").arg(won[0])).Sees("1 PACK").Wait(2);
    user.phone.Picture("ball-rewards").Tap("VIEW CARDS").Wait(2).Picture("ball-cards");
    user.phone.Tap("DONE").Sees("NEXT FREE GAME IN");
    EXPECT_EQ(user.Coins(), coins + won[0]);
    EXPECT_EQ(user.Cards(), cards + 3);
    for (const char* value : {R"("Hits":10)", R"("Streak3":1)", R"("Streak5":1)", R"("Streak10":1)"})
      EXPECT_TRUE(LastEvent("Shot").contains(value)) << value;
    user.HasSettled();
  }
}

// During the tutorial, the clock is paused, and the first two balls can only be thrown in the right
// direction.
TEST(BallGame, NewUsersGetATutorialThatTheyCanSkip) {
  for (const bool skips : {false, true}) {
    SCOPED_TRACE(skips);
    Shooter user(true);
    user.phone.Tap("PLAY").Sees("DRAG YOUR FINGER").Wait(1).Picture("ball-hint");
    if (skips) {
      user.phone.Tap("SKIP").Wait(1);
    } else {
      // The user grabs the ball near its edge.
      const auto* ball = user.Field()->findChild<QQuickItem*>("ball");
      const QPointF center = ball->mapToItem(Stage::Get()->Canvas(), ball->boundingRect().center());
      user.phone.GetHand().Drag(center + QPointF(80, 60), center + QPointF(150, 338));
      user.phone.Wait(1);
      EXPECT_EQ(user.ReportedShots(), 0) << "the tutorial doesn't accept this aim";
      user.phone.Swipe("ball", {0, 338}).Sees("SIDEWAYS").Wait(1).Picture("ball-hint-2");
      user.phone.Swipe("ball", {-40, 332}).Sees("Nice Shot").Sees("NOW DROP THE REST");
      EXPECT_EQ(user.Panel()->property("seconds").toInt(), kShotGameSeconds);
      user.phone.Wait(2.5);
      EXPECT_EQ(user.Panel()->property("goals").toInt(), 2);
    }
    EXPECT_LT(user.Panel()->property("seconds").toInt(), kShotGameSeconds);
    EXPECT_EQ(user.phone.Count("select played_hot_shot from user where id = ?"), 1);
    user.Throw(QList<bool>(skips ? 10 : 8, true));
    const int cards = user.Cards();
    user.phone.Sees("10 OF 10").Tap("CLAIM").Tap("VIEW CARDS").Wait(1).Tap("DONE").Tap("LET'S PLAY");
    EXPECT_GT(user.Cards(), cards);
    user.phone.Tap("BUY TURNS").Tap("PROCEED").Tap("PLAY").Wait(1).DoesNotSee("DRAG YOUR FINGER");
    user.HasSettled();
  }
}

TEST(BallGame, ShotsThatTheServerRejectsDoNotCount) {
  Shooter user;
  user.phone.Tap("PLAY").Wait(1);
  user.Throw({true});
  user.phone.Server().BreakOnce(kShot, Fault::Refuse, 400);
  user.phone.Swipe("ball", {0, 338}).Sees("Warning").Tap("OK");
  EXPECT_EQ(user.ReportedShots(), 1);
  user.phone.Wait(5);
  user.Throw({false, true});
  EXPECT_EQ(user.ReportedShots(), 3);
  user.HasSettled();
}

// The user takes three shots, restarts the app, and takes the other seven in the time remaining.
TEST(BallGame, PurchasedGamesCanBeResumedAfterARestart) {
  Shooter user;
  user.phone.Tap("PLAY").Wait(1);
  // The user lets the time run out without taking a shot, and wins nothing. "Z" stands for the coin icon.
  user.phone.Wait(95).Sees("NEXT FREE GAME IN: 07:58:").Sees("10 BALLS FOR Z 300");
  user.phone.Tap("BUY TURNS").Tap("CANCEL").Wait(1).Tap("BUY TURNS").Sees("PROCEED").Back().Wait(1);
  const int coins = user.Coins();
  user.phone.Tap("BUY TURNS").Tap("PROCEED").Sees("PLAY");
  EXPECT_EQ(user.Coins(), coins - kTurnsPrice);
  user.phone.Tap("PLAY").Wait(1);
  user.Throw({true, false, true});
  const int left = user.Panel()->property("seconds").toInt();
  EXPECT_LT(left, kShotGameSeconds - 2);
  user.phone.Restart().Sees("HOME").Wait(2);
  user.OpenGame();
  user.phone.Picture("ball-resume").Sees("7 BALLS, ").Tap("RESUME").Wait(0.2);
  EXPECT_EQ(user.Panel()->property("streak"), 1);
  EXPECT_NEAR(user.Panel()->property("seconds").toInt(), left, 3);
  user.Throw(QList<bool>(6, false) << true);
  user.phone.Sees("3 OF 10").Tap("CLAIM").Sees("YOUR REWARDS").Tap("DONE").Sees("BUY TURNS");
  user.HasSettled();
  user.phone.Tap("BUY TURNS").Tap("PROCEED").Sees("10 BALLS, ").Sees("0 0 0 0 0");  // no rewards yet
  // The previous game's timer for the next ball must not reset the new game's first ball while it's in the
  // air.
  user.phone.Tap("PLAY").Wait(0.1).Swipe("ball", {0, 338}).Wait(4);
  EXPECT_EQ(user.ReportedShots(), 1);
}

TEST(BallGame, ShotsLostToAConnectionErrorCanBeRetaken) {
  Shooter user;
  user.phone.Tap("PLAY").Wait(1);
  // The app reports one shot at a time. Shots taken while the server is slow must be reported later.
  user.phone.Server().Break(kShot, Fault::Hang);
  user.Throw({true, true, true});
  EXPECT_EQ(user.phone.Server().CountHanging(), 1);
  user.phone.Server().EndFaults();
  user.phone.Wait(1);
  ASSERT_EQ(user.ReportedShots(), 3);
  user.phone.Server().Break(kShot, Fault::Disconnect);
  user.phone.Swipe("ball", {0, 338}).Sees("NETWORK").Back().Sees("PLAY NOW").Wait(3);
  user.phone.Server().EndFaults();
  user.OpenGame();
  user.phone.Sees("7 BALLS").Tap("RESUME").Wait(1);
  user.Throw(QList<bool>(6, true));
  EXPECT_EQ(user.ReportedShots(), 9);
  // If the user leaves before the last shot has been reported, they can take it again.
  user.phone.Server().Break(kShot, Fault::Disconnect);
  user.phone.Swipe("ball", {0, 338}).Wait(3).Tap("HOME").Tap("YES").Wait(20).Server().EndFaults();
  EXPECT_EQ(user.ReportedShots(), 9);
  user.OpenGame();
  user.phone.Sees("1 BALL, ").Tap("RESUME").Wait(1);
  user.Throw({true});
  user.phone.Sees("10 OF 10").Tap("CLAIM").Sees("OF VIP");
  user.HasSettled();
}

TEST(BallGame, PausesWhileAPopUpIsOpen) {
  Shooter user;
  user.phone.Tap("PLAY").Wait(3);
  user.Field()->NetAnimationType("Left&RightTop");
  const auto now = [&] {
    return std::pair(user.Panel()->property("seconds").toInt(), user.Field()->property("basket").toPointF());
  };
  for (const char* overlay : {"info", "coins", "HOME"}) {
    SCOPED_TRACE(overlay);
    user.phone.Tap(overlay).Wait(0.5).Picture(QStringLiteral("ball-below-") + overlay);
    const auto before = now();
    user.phone.Wait(20);
    EXPECT_EQ(now(), before);
    user.phone.Back().Wait(1);
    EXPECT_NE(now().second, before.second);
  }
}

TEST(BallGame, OffersCoinsIfTheBalanceIsTooLow) {
  Shooter user;
  user.phone.Tap("PLAY").Wait(95).Sees("NEXT FREE GAME IN").Wait(1).Picture("ball-waiting");
  Me().score.coins = kTurnsPrice - 1;
  user.phone.Tap("BUY TURNS").Sees("BUY COINS").Wait(1).Picture("ball-no-coins").Back().Wait(1);
  Me().score.coins = kTurnsPrice;
  user.phone.Tap("BUY TURNS").Sees("DO YOU WANT TO BUY 10 TURNS FOR 300 COINS?").Tap("CANCEL").Wait(1);

  // The pop-up for buying turns closes when the next free game becomes available.
  user.phone.Server().WithDatabase([](Database& db) { db.Run("update free_game set next = now() + 25"); });
  user.phone.Tap("HOME").Tap("YES").Wait(2);
  const int coins = user.Coins();
  user.OpenGame();
  user.phone.Tap("BUY TURNS").Sees("DO YOU WANT TO BUY").Wait(20).Sees("10 BALLS, 90 SECONDS");
  user.phone.Wait(1).DoesNotSee("DO YOU WANT TO BUY").Tap("PLAY");
  EXPECT_EQ(user.Coins(), coins);
}

// The reply to the claim arrives after the user has switched to another screen.
TEST(BallGame, RewardsAreShownEvenIfTheUserLeavesTheScreen) {
  for (const double away : {0.3, 3.0}) {
    SCOPED_TRACE(away);
    Shooter user;
    user.phone.Tap("PLAY").Wait(1);
    user.Throw({true, true, true, true, true});
    user.Field()->press(user.Field()->property("ballAt").toPointF());
    user.phone.Wait(75).Sees("TIME'S UP!");
    EXPECT_FALSE(user.Field()->Ball().IsHeld());
    user.phone.Picture("ball-late").Sees("5 OF 10");
    EXPECT_TRUE(Preferences::Has(kEnded));
    user.phone.Restart().Sees("HOME").Wait(2).ScrollTo("MINI GAMES").Tap("MINI GAMES").Sees("TIME'S UP!");
    user.phone.Sees("5 OF 10");
    const int cards = user.Cards();
    user.phone.Server().Break(kPut, Fault::Hang);
    user.phone.Tap("CLAIM").Wait(1);
    SceneController::Get()->SwitchScene(SceneType::SocialScene);
    user.phone.Wait(away).Server().EndFaults();
    user.phone.Wait(4);
    user.phone.Picture("ball-away").Sees("1 PACK");
    if (!user.phone.IsSeeing("YOUR REWARDS")) user.phone.Tap("OK").Sees("Your cards are in your album");
    EXPECT_FALSE(Preferences::Has(kEnded));
    EXPECT_GT(user.Cards(), cards);
    user.HasSettled();
  }
}

TEST(BallGame, ABallThatIsStillRisingWhenTimeRunsOutDoesNotScore) {
  Shooter user;
  user.phone.Tap("PLAY").Wait(1);
  user.Field()->BasketAnimaitonCollections.fill("Idle");
  user.Field()->ResetBall();
  ASSERT_TRUE(user.phone.Until(
      [&] { return user.Panel()->property("remaining").toDouble() * kShotGameSeconds < 0.75; },
      "had less than 0.75 s left", 100));
  QObject::connect(user.Field(), &HotShotGamePlayController::happened,
                   [](BallScript::BallEvent event) { EXPECT_NE(event, BallScript::BallEvent::Goal); });
  user.phone.Swipe("ball", {0, 338}).Wait(0.8).Picture("ball-time").Sees("TIME'S UP!").Sees("BUY TURNS");
  EXPECT_EQ(user.phone.Count("select count(*) from shot where not is_goal and game in "
                             "(select id from shot_game where user = ? and timer = 0 and claimed)"),
            1);
}

TEST(BallGame, CanBeReloadedAfterATimeout) {
  for (const char* call : {"GET /achievements-host/achievements/mobile/api/user-kick-tac-toe", kPut}) {
    SCOPED_TRACE(call);
    Phone phone;
    phone.PlayAsDemo().ScrollTo("MINI GAMES").Server().Break(call, Fault::DropReply);
    phone.Tap("MINI GAMES").Sees("RELOAD").Wait(1).Picture("ball-silence").Server().EndFaults();
    phone.Tap("RELOAD").Tap("PLAY");
  }
}

TEST(BallGame, SupportsAnyAspectRatio) {
  for (const QSize size : {QSize(540, 720), QSize(540, 1200), QSize(1400, 788)}) {
    SCOPED_TRACE(size.width() / size.height());
    Shooter user;
    Stage::Get()->Window()->resize(size);
    const auto look = [&](const char* what) {
      user.phone.Picture(QStringLiteral("%1-%2-%3").arg(size.width()).arg(size.height()).arg(what));
    };
    user.phone.Wait(1);
    look("play");
    user.phone.Tap("PLAY").Wait(1);
    user.Throw({true, false});
    EXPECT_EQ(user.Panel()->property("shots").value<QList<bool>>(), QList<bool>({true, false}));
    user.phone.Wait(1);
    look("game");
  }
}

TEST(MiniGames, RequireRegistration) {
  Phone phone;
  phone.PlayAsGuest();
  for (const auto& [scene, button] :
       {std::pair(SceneType::MiniGamesScene, "PLAY"), {SceneType::MysteryBoxScene, "FREE TO PLAY"}}) {
    SceneController::Get()->SwitchScene(scene);
    phone.Wait(2);
    if (phone.IsSeeing("WATCH OUT FOR FOULS")) phone.Tap("LET'S PLAY");
    phone.Tap(button).Sees("REGISTER NOW").Tap("GUEST USER").Wait(1).Sees(button);
  }
}

TEST(MiniGameRewards, AreShownWithTheirQuantities) {
  const struct {
    const char* type;
    int count;
    const char* text;
  } cases[] = {{"coins", 60, "60 COINS"},          {"packs", 1, "1 PACK"},
               {"sleeves", 2, "2 SLEEVES"},        {"hard_covers", 1, "1 HARD COVER"},
               {"vip", 1, "1 HOUR OF VIP"},        {"vip", 24, "24 HOURS OF VIP"},
               {"vip", 25, "1 DAY 1 HOUR OF VIP"}, {"vip", 48, "2 DAYS OF VIP"}};
  for (const auto& [type, count, text] : cases) {
    BaseReward reward;
    reward.typ = type;
    reward.cnt = count;
    EXPECT_EQ(ClaimRewarCell::TextOf(reward), text);
  }
}
