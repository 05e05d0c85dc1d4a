#include <gtest/gtest.h>

#include <QDir>
#include <QTest>

#include "app/hand.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "minigames/hot_shot_game_play_controller.h"
#include "tests/phone.h"

namespace {

// The court of the basketball mini-game, without the rest of the game.
struct TestCourt {
  explicit TestCourt(QSize window = {540, 960}) : stage(window) {
    QQuickItem* place = new QQuickItem(stage.Canvas());
    place->setPosition({0, 166});
    place->setSize({stage.Canvas()->width(), stage.Canvas()->height() - 166 - 188});
    view = Templates::Create<HotShotGamePlayController>("Prefabs/MiniGames/MiniGameObjects", place);
    FillParent(view, place);
    view->SetRunning(true);
    view->AutoMovement = true;
    stage.Window()->show();
    (void)QTest::qWaitForWindowExposed(stage.Window());
  }
  QPointF Ball() const { return view->property("ballAt").toPointF(); }
  void Aim(QPointF pull) {
    view->press(Ball());
    view->drag(Ball() + pull);
    hand.Wait(0.2);
  }
  bool Shoot(QPointF pull) {
    Aim(pull);
    view->release(Ball() + pull);
    return view->Ball().IsFlying();
  }
  void SavePicture(const QString& name) {
    const QString file = Phone::PictureFile("field-" + name);
    EXPECT_TRUE(hand.TakePicture(file));
  }

  Stage stage;
  Hand hand;
  HotShotGamePlayController* view = nullptr;
};

}  // namespace

// The screenshots are for visual inspection.
TEST(BallGameCourt, FitsAnyWindow) {
  for (const QSize size : {QSize(540, 960), QSize(540, 720), QSize(540, 1170), QSize(1400, 788)}) {
    TestCourt court(size);
    court.hand.Wait(0.1);
    court.SavePicture(QStringLiteral("%1-%2").arg(size.width()).arg(size.height()));
    constexpr double kPull = 338;
    EXPECT_LT(court.Ball().y() + kPull, court.view->height()) << "there is room to pull the ball";
    EXPECT_TRUE(court.hand.Swipe("ball", {0, kPull}));
    court.hand.Wait(2);
    EXPECT_TRUE(court.view->Ball().HasResult());
    EXPECT_EQ(court.view->CurrentBallCount, 1);
  }
}

// With software rendering, Qt can crash when it draws tiny rounded corners upside down.
TEST(BallGameCourt, ShowsWindInEveryDirection) {
  TestCourt court({360, 480});
  court.view->NetAnimationType("Wind");
  court.hand.Wait(11);  // the wind changes its direction every three seconds
}

TEST(BallGameCourt, ShowsTheResultOfAThrow) {
  TestCourt court;
  HotShotGamePlayController& view = *court.view;
  court.Aim({-24, 334});
  court.SavePicture("aim");
  view.giveUp();
  const struct {
    const char *name, *pattern;
    double wait;
    QPointF pull;
    double flight;
  } throws[] = {{"flight", "Left&RightTop", 3.3, {0, 334}, 0.6},
                {"goal", "Idle", 0, {0, 334}, 1.2},
                {"miss", "Idle", 0, {60, 334}, 1.2},
                {"weak", "Idle", 0, {0, 250}, 1},
                {"wind", "Wind", 4, {-28, 334}, 0.8},
                {"red", "Enemy1", 0, {0, 334}, 0.8}};
  for (const auto& [name, pattern, wait, pull, flight] : throws) {
    view.ResetBall();
    view.NetAnimationType(pattern);
    court.hand.Wait(wait);
    EXPECT_TRUE(court.Shoot(pull)) << name;
    court.hand.Wait(flight);
    court.SavePicture(name);
  }
  view.ResetBall();
  for (const int streak : {3, 5, 10}) {
    view.CelebrateStreak(streak);
    court.hand.Wait(0.95);
    EXPECT_TRUE(court.hand.Sees(QStringLiteral("%1 IN A ROW").arg(streak)));
    court.SavePicture(QStringLiteral("streak-%1").arg(streak));
    court.hand.Wait(4);
  }
}

TEST(BallGameCourt, GuidesUsersThroughTheFirstTwoThrows) {
  TestCourt court;
  const auto at = [](double x, double y) { return HotShotGamePlayController::PullFor({x, y}); };
  court.view->GameStart(0, true);
  court.hand.Wait(0.5);
  EXPECT_TRUE(court.hand.Sees("DRAG YOUR FINGER OVER THE BALL"));
  court.SavePicture("hand");
  EXPECT_FALSE(court.Shoot(at(0.5, 9.5)));
  EXPECT_TRUE(court.hand.Sees("MOVE THE PROJECTILE SIDEWAYS"));
  court.view->giveUp();
  court.Aim(at(0.3, 9.5));
  EXPECT_TRUE(court.hand.Sees("NOW RELEASE THE FINGER"));
  court.SavePicture("right");
  court.view->drag(court.Ball() + at(0.5, 9.5));
  EXPECT_TRUE(court.hand.Sees("MARK OVER THE BASKET!"));
  court.view->giveUp();
  EXPECT_TRUE(court.Shoot(at(0.3, 9.5)));
  court.hand.Wait(2.5);
  court.view->ResetBall();
  EXPECT_FALSE(court.Shoot(at(0, 9.4))) << "this basket is further to the right";
  court.view->giveUp();
  EXPECT_TRUE(court.Shoot(at(1.1, 9.4)));
  court.hand.Wait(2);
  EXPECT_TRUE(court.hand.Sees("NICE SHOT"));
}
