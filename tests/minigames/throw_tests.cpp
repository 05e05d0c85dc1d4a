#include <gtest/gtest.h>

#include "engine/clock.h"
#include "engine/random_numbers.h"
#include "minigames/hot_shot_game_play_controller.h"

namespace {

using BallEvent = BallScript::BallEvent;

// Lets the basket move for `wait` seconds, then throws the ball and records what happens. `pull` is how far
// the ball is dragged to the left (x) and down (y) before the release, in pixels.
struct Throw {
  std::vector<BallEvent> events;
  std::vector<QPointF> path;
  HotShotGamePlayController::Wind wind;  // wind direction shown on the scoreboard

  Throw(const QString& pattern, QPointF pull, double wait = 0, int frame = 16) {
    HotShotGamePlayController field;
    Clock::Simulate(1'000'000);
    const QPointF middle(768, 1000);
    field.setProperty("middle", middle);
    field.NetAnimationType(pattern);
    field.AutoMovement = true;
    field.SetRunning(true);
    QObject::connect(&field, &HotShotGamePlayController::happened,
                     [&](BallEvent event) { events.push_back(event); });
    const auto advance = [&](double seconds) {
      for (; seconds > 0; seconds -= frame / 1000.0) {
        Frames::Step(frame);
        path.push_back(field.property("ball").toPointF());
      }
    };
    advance(wait);
    const QPointF ball = middle + QPointF(0, 3.2 * 274);
    field.press(ball);
    field.release(ball + QPointF(-pull.x(), pull.y()) * 1536 / 1080);
    wind = field.property("wind").value<HotShotGamePlayController::Wind>();
    path.clear();
    advance(4.5);
  }
  bool IsGoal() const {
    return std::ranges::count(events, BallEvent::Goal) && !std::ranges::count(events, BallEvent::Miss);
  }
  bool IsMiss() const {
    return std::ranges::count(events, BallEvent::Miss) == 1 && !std::ranges::count(events, BallEvent::Goal);
  }
};

}  // namespace

TEST(BallThrow, ScoresOnlyWhenAimedCorrectly) {
  for (const auto& [pattern, wait, goal, miss] :
       std::initializer_list<std::tuple<const char*, double, QPointF, QPointF>>{
           {"Idle", 0, {0, 235}, {30, 235}},
           {"Left", 0, {-28, 235}, {0, 235}},
           {"Right", 0, {28, 235}, {0, 235}},
           {"Left&RightMiddle", 0, {16, 220}, {-10, 220}},
           {"Left&RightTop", 0, {18, 235}, {-10, 235}},
           {"Diagonal1MoveAnimation", 0, {-18, 235}, {20, 235}},
           {"Diagonal2MoveAnimation", 0, {-10, 240}, {25, 235}},
           {"Wind", 3.1, {20, 235}, {0, 235}},    // blows to the left
           {"Wind", 6.1, {0, 235}, {20, 235}},    // blows upward
           {"Wind", 9.1, {-20, 235}, {0, 235}},   // blows to the right
           {"Enemy1", 1.5, {0, 235}, {30, 235}},  // the basket is no longer red, so shots count
           {"Enemy1", 1.5, {0, 235}, {30, 235}}}) {
    SCOPED_TRACE(pattern);
    EXPECT_TRUE(Throw(pattern, goal, wait).IsGoal());
    EXPECT_TRUE(Throw(pattern, miss, wait).IsMiss());
  }
  EXPECT_TRUE(Throw("Enemy1", {0, 235}).IsMiss()) << "the basket is red";
  using enum HotShotGamePlayController::Wind;
  for (const auto& [wait, wind] : {std::pair(2.9, Calm), {3.1, Left}, {6.1, Up}, {9.1, Right}, {12.1, Left}})
    EXPECT_EQ(Throw("Wind", {0, 235}, wait).wind, wind) << wait;
}

// Compares a throw at 60 frames per second with the same throw at 20.
TEST(BallThrow, FollowsTheSamePathAtAnyFrameRate) {
  const Throw smooth("Diagonal1MoveAnimation", {-18, 235}, 0, 16),
      rough("Diagonal1MoveAnimation", {-18, 235}, 0, 48);
  ASSERT_GT(rough.path.size(), 80);
  for (size_t i = 0; i < rough.path.size() && 3 * i + 2 < smooth.path.size(); ++i) {
    const QPointF offset = smooth.path[3 * i + 2] - rough.path[i];
    ASSERT_LT(std::hypot(offset.x(), offset.y()), 0.001) << i;
  }
}

TEST(BallThrow, IgnoresShortOrCanceledDrags) {
  BallScript ball;
  const QPointF at(540, 300);
  const auto pull = [&](QPointF offset) {
    ball.Press(at);
    return ball.Release(at - offset);
  };
  // The first pull of each pair is rejected, because it is too weak or ends too close to the window's edge.
  for (const auto& [refused, allowed] :
       {std::pair(QPointF(0, 150), QPointF(0, 151)), {{470, 235}, {469, 235}}}) {
    EXPECT_FALSE(pull(refused));
    EXPECT_TRUE(pull(allowed));
    ball.ResetBall();
  }
  ball.acceptedSpeeds = QRectF(-0.4, 9.1, 0.8, 0.7);
  EXPECT_FALSE(pull({20, 235})) << "the tutorial doesn't accept this aim";
  EXPECT_TRUE(pull({5, 235}));
  EXPECT_FALSE(pull({5, 235})) << "the ball is already flying";
}
