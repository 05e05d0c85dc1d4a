#pragma once
#include <QStringList>

#include "engine/animator.h"
#include "engine/frames.h"
#include "engine/node.h"
#include "engine/tween.h"
#include "minigames/ball_script.h"

// The court of the basketball mini-game. The ten shots differ: there may be wind, and the basket may move, or
// turn red (made shots then count as misses). Everything on the court moves in BallScript's fixed time steps,
// and pauses with the game.
class HotShotGamePlayController : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QStringList basketAnimaitonSet1 MEMBER BasketAnimaitonSet1)
  Q_PROPERTY(QStringList basketAnimaitonSet3 MEMBER BasketAnimaitonSet3)
  // The size and position of the court on the screen: it is 5.6 * `unit` wide, and its center is at `middle`,
  // in this item's coordinates.
  Q_PROPERTY(double unit MEMBER unit_ NOTIFY unitChanged)
  Q_PROPERTY(QPointF middle MEMBER middle_ NOTIFY middleChanged)
  // The state that the QML file draws. Positions are relative to `middle`, in multiples of `unit`, with y
  // pointing up.
  Q_PROPERTY(QPointF ball READ BallPosition NOTIFY moved)
  Q_PROPERTY(double ballScale READ BallScale NOTIFY moved)
  Q_PROPERTY(double ballAngle READ BallAngle NOTIFY moved)
  Q_PROPERTY(double ballRoll READ BallRoll NOTIFY moved)
  Q_PROPERTY(bool isBehindNet READ IsBehindNet NOTIFY moved)
  Q_PROPERTY(QPointF basket READ BasketPosition NOTIFY moved)
  // offset of the net's lower edge from its position at rest
  Q_PROPERTY(QPointF netOffset READ NetOffset NOTIFY moved)
  Q_PROPERTY(bool isRed READ IsRed NOTIFY moved)
  Q_PROPERTY(bool isAiming READ IsAiming NOTIFY aimed)
  // length of the streak that the crowd is celebrating: 3, 5 or 10 made shots
  Q_PROPERTY(int streak MEMBER streak_ NOTIFY cheered)
  Q_PROPERTY(QPointF pull READ Pull NOTIFY aimed)  // how far the ball is pulled back, in canvas units
  Q_PROPERTY(bool isAimAccepted READ IsAimAccepted NOTIFY aimed)
  Q_PROPERTY(Wind wind READ GetWind NOTIFY windChanged)
  // `goalPost` plays the animations "Hit", "Miss" and "TimeOut". The crowd's animation "Streak" has a
  // separate animator, `stands`, because it can start while "Hit" is still playing.
  OPTIONAL_PART(Animator, goalPost)
  OPTIONAL_PART(Animator, stands)

 public:
  HotShotGamePlayController() { basket_.PutAt(basketBefore_ = StartPoint); }
  // Still: there is no wind in this shot. Calm: the wind hasn't started yet. The other values say which way
  // the wind blows.
  enum Wind { Still, Calm, Left, Up, Right };
  Q_ENUM(Wind)
  static constexpr int kShots = 10;
  static const QPointF StartPoint, LeftLimit, RightLimit;

  // Returns the position of a dot on the ball's predicted path. Dot 0 is where the ball starts.
  Q_INVOKABLE QPointF pathDot(int index) const { return ball_.Path(index / 30.0); }

  // ---- Touch input, in this item's coordinates
  Q_INVOKABLE void press(QPointF at);  // in each shot, the first press must hit the ball
  Q_INVOKABLE void drag(QPointF at);
  Q_INVOKABLE void release(QPointF at);
  Q_INVOKABLE void giveUp();

  // New users start with the tutorial. For everyone else, the different shots (with wind, a moving basket,
  // and so on) come in random order.
  void GameStart(int shotsTaken, bool isNewUser);
  void HardReset();  // clears the court after a game
  void ResetBall();  // puts the ball back and prepares the next shot
  void NetAnimationType(const QString& pattern);
  // Returns how far the user must pull the ball, in canvas units, to throw it at the speed `vel` (see
  // BallScript::vel()).
  static QPointF PullFor(QPointF vel);
  // Makes the crowd celebrate three, five or ten made shots in a row.
  void CelebrateStreak(int goals);
  void TimeOut();
  // Pauses or resumes everything on the court, including touch input.
  void SetRunning(bool isRunning);
  // Whether the user can throw the ball.
  bool AutoMovement = false;
  // Whether the tutorial is running. The clock is paused until it ends.
  bool isInTutorial = false;

  BallScript& Ball() { return ball_; }
  const MiniGameBasketController& Basket() const { return basket_; }
  // The number of shots taken, which is also the index of the next shot's pattern. Updated before `happened`
  // is emitted for a Goal or Miss.
  int CurrentBallCount = 0;
  QStringList BasketAnimaitonCollections;

 signals:
  void unitChanged();
  void middleChanged();
  void moved();
  void aimed();
  void ready();  // emitted when the ball is ready for the next shot
  void windChanged();
  void cheered();
  // Emitted for each ball event, after its sound has started. Each shot has exactly one Goal or Miss, after
  // which the receiver must call ResetBall().
  void happened(BallScript::BallEvent event);

 protected:
  void OnDestroyed() override { PlayWindSound(false); }

 private:
  void AdvanceTime(double seconds);
  void Step();
  void StepWind();
  void StepColor();
  void OnBallEvent(BallScript::BallEvent event);
  void PlayWindSound(bool isBlowing);
  void PlayCrowdSound(const QString& clip, double volume);

  QPointF BallPosition() const { return ball_.InterpolatedPosition(stepFraction_); }
  double BallScale() const { return ball_.Scale(); }
  double BallAngle() const { return ball_.Angle(); }
  double BallRoll() const { return ball_.Roll(); }
  bool IsBehindNet() const { return ball_.IsBehindNet(); }
  QPointF BasketPosition() const {
    return basketBefore_ + (basket_.RimPosition() - basketBefore_) * stepFraction_ + basketSlide_;
  }
  // Rounded to skip tiny changes, because every change redraws the net.
  QPointF NetOffset() const { return (basket_.NetOffset() * 200).toPoint().toPointF() / 200; }
  bool IsRed() const { return basket_.isRed; }
  bool IsAiming() const { return ball_.IsHeld(); }
  bool IsAimAccepted() const { return ball_.IsAimAccepted(); }
  QPointF Pull() const;
  Wind GetWind() const { return wind_; }

  QStringList BasketAnimaitonSet1, BasketAnimaitonSet3;
  BallScript ball_;
  MiniGameBasketController basket_;
  QPointF basketBefore_;
  // how far from its real position the basket is drawn while it slides into place for the next shot
  QPointF basketSlide_;
  Tween slide_;
  double unit_ = 274;
  QPointF middle_;
  bool OnMouseTigger = false;  // whether the user has touched the ball in this shot
  Frames::Id frameCallback_ = 0;
  double time_ = 0;           // simulated time, in seconds
  double unsteppedTime_ = 0;  // time since the last simulation step, in seconds
  double stepFraction_ = 0;   // fraction of the next simulation step that has already passed, from 0 to 1

  Wind wind_ = Still;
  double windanimaitontimer = 3;
  int animcont = 0;
  QPointer<QQuickItem> WindElement;
  int streak_ = 0;
  bool isBlinking_ = false;
  double colorTime_ = 0;
};
