#include "minigames/hot_shot_game_play_controller.h"

#include <cmath>

#include "engine/random_numbers.h"
#include "engine/templates.h"
#include "shell/play_sound_manager.h"

const QPointF HotShotGamePlayController::StartPoint{0, 1}, HotShotGamePlayController::LeftLimit{-1.7, 1},
    HotShotGamePlayController::RightLimit{1.7, 1};

// Number of canvas units per BallScript pixel. BallScript assumes a window that is 1080 pixels wide, with y
// pointing up.
static constexpr double kPixel = 1536 / 1080.0;
static QPointF Pointer(QPointF at) { return {at.x() / kPixel, -at.y() / kPixel}; }

void HotShotGamePlayController::press(QPointF at) {
  if (!AutoMovement || !frameCallback_) return;
  const QPointF ball = middle_ + QPointF(BallScript::kStart.x(), -BallScript::kStart.y()) * unit_;
  const QPointF offset = at - ball;
  OnMouseTigger = OnMouseTigger || std::hypot(offset.x(), offset.y()) < BallScript::kRadius * unit_ * 1.3;
  if (!OnMouseTigger) return;
  // In the tutorial, the pull always starts at the ball's center, like the one that the hand shows.
  ball_.Press(Pointer(ball_.acceptedSpeeds ? ball : at));
  ball_.Drag(Pointer(at));
  emit aimed();
}

void HotShotGamePlayController::drag(QPointF at) {
  if (!frameCallback_) return;
  ball_.Drag(Pointer(at));
  emit aimed();
}

void HotShotGamePlayController::release(QPointF at) {
  if (!frameCallback_) return;
  ball_.Release(Pointer(at));
  emit aimed();
}

static QPointF FromPull(QPointF pull) { return QPointF(-pull.x(), pull.y()) * kPixel; }

QPointF HotShotGamePlayController::Pull() const {
  return ball_.IsHeld() ? FromPull(ball_.Pull()) : QPointF();
}

QPointF HotShotGamePlayController::PullFor(QPointF vel) { return FromPull(BallScript::PullFor(vel)); }

void HotShotGamePlayController::SetRunning(bool isRunning) {
  if (isRunning == bool(frameCallback_)) return;
  PlayWindSound(isRunning && wind_ != Still);
  if (isRunning) {
    frameCallback_ = Frames::EveryFrame(this, [this](double seconds) { AdvanceTime(seconds); });
    return;
  }
  Frames::Stop(frameCallback_);
  giveUp();
}

void HotShotGamePlayController::giveUp() {
  ball_.CancelPull();
  emit aimed();
}

void HotShotGamePlayController::AdvanceTime(double seconds) {
  unsteppedTime_ += qMin(seconds, 0.25);
  for (; unsteppedTime_ >= BallScript::kStep; unsteppedTime_ -= BallScript::kStep) Step();
  stepFraction_ = unsteppedTime_ / BallScript::kStep;
  emit moved();
  for (const BallScript::BallEvent event : ball_.TakeEvents()) OnBallEvent(event);
}

void HotShotGamePlayController::OnBallEvent(BallScript::BallEvent event) {
  using enum BallScript::BallEvent;
  if (event == Goal && !AutoMovement) event = Miss;  // time ran out before the ball reached the basket
  static constexpr std::pair<BallScript::BallEvent, ESoundEffect> sounds[] = {
      {Swing, ESoundEffect::minigame_ball_swing},
      {Rim, ESoundEffect::minigame_RimHit},
      {Ground, ESoundEffect::minigame_GroundHit},
      {Goal, ESoundEffect::minigame_shot_hit},
      {Miss, ESoundEffect::minigame_grid_cross}};
  PlaySoundManager::PlaySound(
      std::ranges::find(sounds, event, &std::pair<BallScript::BallEvent, ESoundEffect>::first)->second);
  if (event == Goal || event == Miss) ++CurrentBallCount;
  if (event == Goal) basket_.PushNet({0, -3});
  if (event == Goal) PlayCrowdSound("crowd_cheer", 0.3);
  if (event == Miss) PlayCrowdSound("crowd_sigh", 0.4);
  if (goalPost && (event == Goal || event == Miss)) goalPost->Play(event == Goal ? "Hit" : "Miss");
  emit happened(event);
}

void HotShotGamePlayController::PlayCrowdSound(const QString& clip, double volume) {
  if (AudioSource* source = PlaySoundManager::PlaySound(clip)) source->volume = volume;
}

void HotShotGamePlayController::CelebrateStreak(int goals) {
  streak_ = goals;
  emit cheered();
  Frames::After(this, 0.5, [this] {
    if (stands) stands->Play("Streak");
    PlayCrowdSound("crowd_cheer", streak_ < 5 ? 0.5 : streak_ < 10 ? 0.75 : 1);
  });
}

void HotShotGamePlayController::TimeOut() {
  if (goalPost) goalPost->Play("TimeOut");
}

void HotShotGamePlayController::PlayWindSound(bool isBlowing) {
  const AudioClip clip = PlaySoundManager::GetAudioClip(ESoundEffect::minigame_Wind);
  PlaySoundManager::StopAndDestroy(clip);
  if (isBlowing) PlaySoundManager::PlaySound(nullptr, clip, true);
}

void HotShotGamePlayController::Step() {
  time_ += BallScript::kStep;
  basketBefore_ = basket_.RimPosition();
  basket_.Step(BallScript::kStep, time_);
  if (wind_ != Still) StepWind();
  if (isBlinking_) StepColor();
  ball_.Step(basket_);
}

// The wind changes every three seconds until the ball is thrown.
void HotShotGamePlayController::StepWind() {
  basket_.PushNet({-ball_.windval * 0.02, 0});
  if (ball_.IsFlying() || (windanimaitontimer -= BallScript::kStep) > 0) return;
  static constexpr std::pair<Wind, int> phases[] = {{Left, 20}, {Up, 0}, {Right, -20}};
  std::tie(wind_, ball_.windval) = phases[animcont];
  animcont = (animcont + 1) % 3;
  windanimaitontimer = 3;
  if (auto* flags = WindElement ? WindElement->findChild<Animator*>() : nullptr)
    flags->Play(QVariant::fromValue(wind_).toString());
  emit windChanged();
}

// Turns the basket red for 1.4 seconds, then back to normal for 1.3 seconds, and so on. Shots that go in
// while it's red don't count. It never turns red while the ball is in the air.
void HotShotGamePlayController::StepColor() {
  static constexpr double kFirstStop = 0.1, kRedEnds = 1.4, kCycleEnds = 2.7;
  const double before = std::exchange(colorTime_, colorTime_ + BallScript::kStep);
  const auto reaches = [&](double time) { return before < time && colorTime_ >= time; };
  if (reaches(kRedEnds)) basket_.isRed = false;
  if ((reaches(kFirstStop) || reaches(kCycleEnds)) && ball_.IsFlying()) isBlinking_ = false;
  if (!isBlinking_ || !reaches(kCycleEnds)) return;
  colorTime_ = 0;
  basket_.isRed = true;
}

void HotShotGamePlayController::NetAnimationType(const QString& pattern) {
  using Motion = MiniGameBasketController::Motion;
  struct Pattern {
    const char* name;
    QPointF position;
    Motion motion = Motion::None;
  };
  static const Pattern patterns[] = {
      {"Idle", StartPoint},
      {"Left", LeftLimit},
      {"Right", RightLimit},
      {"Left&RightMiddle", {}, Motion::Movement},
      {"Left&RightTop", StartPoint, Motion::Movement},
      {"Diagonal1MoveAnimation", StartPoint, Motion::Triangle},
      {"Diagonal2MoveAnimation", StartPoint, Motion::Square},
      {"Wind", StartPoint},
      {"Enemy1", StartPoint},
  };
  const auto* found = std::ranges::find(patterns, pattern, &Pattern::name);
  if (found == std::end(patterns)) return;
  const QPointF shownAt = BasketPosition();
  basket_.PutAt(found->position);
  if (found->motion != Motion::None) basket_.UpdateAnimationData(found->motion, time_);
  basketBefore_ = basket_.RimPosition();
  basketSlide_ = shownAt - basketBefore_;
  slide_.Stop();
  slide_ = Tween::Value(this, 1, 0, 0.3, [this, offset = basketSlide_](double remaining) {
    basketSlide_ = offset * remaining;
    emit moved();
  });
  wind_ = pattern == "Wind" ? Calm : Still;
  PlayWindSound(wind_ != Still && frameCallback_);
  Destroy(WindElement);
  WindElement = wind_ != Still && window() ? Templates::Create("Prefabs/MiniGames/Windy_FX", this) : nullptr;
  basket_.isRed = isBlinking_ = pattern == "Enemy1";
  colorTime_ = 0;
  emit moved();
  emit windChanged();
}

void HotShotGamePlayController::GameStart(int shotsTaken, bool isNewUser) {
  isInTutorial = isNewUser;
  for (QStringList* set : {&BasketAnimaitonSet1, &BasketAnimaitonSet3}) {
    if (!isNewUser) RandomNumbers::Shuffle(*set);
    BasketAnimaitonCollections += *set;
  }
  CurrentBallCount = shotsTaken;
  ResetBall();
}

void HotShotGamePlayController::ResetBall() {
  ball_.ResetBall();
  OnMouseTigger = false;
  NetAnimationType(BasketAnimaitonCollections.value(CurrentBallCount, "Idle"));
  emit aimed();
  emit ready();
}

void HotShotGamePlayController::HardReset() {
  isInTutorial = false;
  CurrentBallCount = 0;
  BasketAnimaitonCollections.clear();
  ResetBall();
}
