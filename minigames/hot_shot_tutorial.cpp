#include "minigames/hot_shot_tutorial.h"

#include "api/me.h"
#include "shell/game_manager.h"

// The ranges of BallScript::vel() that score on the first shot, with the basket in the middle, and on the
// second shot, with the basket on the right.
static constexpr QRectF kTutorialSpeeds[] = {{-0.4, 9.1, 0.8, 0.7}, {0.89, 9.1, 0.5, 0.5}};
static constexpr int kTutorialShots = std::size(kTutorialSpeeds);

void HotShotTutorial::OnCreated() {
  connect(field, &HotShotGamePlayController::ready, this, &HotShotTutorial::OnReady);
  connect(field, &HotShotGamePlayController::aimed, this, &HotShotTutorial::OnAimed);
  connect(field, &HotShotGamePlayController::happened, this, [this](BallScript::BallEvent event) {
    if (field->isInTutorial && event == BallScript::BallEvent::Goal &&
        field->CurrentBallCount == kTutorialShots)
      ShowInGameTutorial("Nice Shot");
  });
}

void HotShotTutorial::ShowInGameTutorial(const QString& text) {
  text_ = text;
  emit changed();
}

void HotShotTutorial::OnReady() {
  const int shotsTaken = field->CurrentBallCount;
  field->Ball().acceptedSpeeds.reset();
  wasAimAccepted_ = false;
  if (!field->isInTutorial) return ShowInGameTutorial({});
  if (shotsTaken > kTutorialShots) return SkipTutorial();
  if (shotsTaken == kTutorialShots) {
    Frames::After(this, 2, [this] { SkipTutorial(); });
    return ShowInGameTutorial("NOW DROP THE REST OF THE BALLS INTO THE BASKET IN THE GIVEN TIME!");
  }
  field->Ball().acceptedSpeeds = kTutorialSpeeds[shotsTaken];
  ShowInGameTutorial(shotsTaken ? "KEEP HOLDING AND MOVE THE PROJECTILE SIDEWAYS TO CREATE THE PRECISE CURVE"
                                : "DRAG YOUR FINGER OVER THE BALL TO CREATE A PROJECTILE");
}

void HotShotTutorial::OnAimed() {
  const BallScript& ball = field->Ball();
  if (!ball.acceptedSpeeds) return;
  if (ball.IsFlying()) return ShowInGameTutorial({});
  if (!ball.IsHeld()) return emit changed();
  wasAimAccepted_ = wasAimAccepted_ || ball.IsAimAccepted();
  ShowInGameTutorial(ball.IsAimAccepted() ? "NOW RELEASE THE FINGER TO DROP THE BALL INTO THE BASKET"
                     : wasAimAccepted_
                         ? "MARK OVER THE BASKET!"
                         : "KEEP HOLDING AND MOVE THE PROJECTILE SIDEWAYS TO CREATE THE PRECISE CURVE");
}

void HotShotTutorial::SkipTutorial() {
  if (!std::exchange(field->isInTutorial, false)) return;
  field->Ball().acceptedSpeeds.reset();
  ShowInGameTutorial({});
  Me().played_hot_shot = 1;
  GameManager::GetInstance()->HotShotTutorialCompleted();
}

bool HotShotTutorial::IsHandShown() const {
  const BallScript& ball = field->Ball();
  return ball.acceptedSpeeds && !ball.IsHeld() && !ball.IsFlying();
}

QPointF HotShotTutorial::GetTarget() const {
  const auto& speeds = field->Ball().acceptedSpeeds;
  return speeds ? HotShotGamePlayController::PullFor(speeds->center()) : QPointF();
}
