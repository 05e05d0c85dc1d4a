#include "engine/templates.h"
#include "minigames/hot_shot_game_play_controller.h"
#include "tests/bench/phone_window.h"

// Includes the moving hoop, the wind effect, and the crowd's cheers for every basket.
BENCH("frame time while the ball flies, 99th percentile", "ms", 0) {
  PhoneWindow phone;
  QQuickItem* canvas = phone.stage.Canvas();
  auto* field = Templates::Create<HotShotGamePlayController>("Prefabs/MiniGames/MiniGameObjects", canvas);
  FillParent(field, canvas);
  field->AutoMovement = true;
  field->SetRunning(true);
  const QStringList patterns{"Idle", "Left&RightTop", "Wind", "Diagonal1MoveAnimation"};
  int frame = 0;
  return phone.Fling([&](double) {
    constexpr int kFrames = 100;  // per throw
    phone.stage.Window()->update();
    if (frame++ % kFrames) return;
    field->ResetBall();
    field->NetAnimationType(patterns[frame / kFrames % patterns.size()]);
    const QPointF ball = field->property("ballAt").toPointF();
    field->press(ball);
    field->release(ball + QPointF(0, 336));
  });
}

BENCH("throwing the ball, relative to scrolling 3,000 cards", "times", 1.5) {
  return BestMeasured("frame time while the ball flies, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}
