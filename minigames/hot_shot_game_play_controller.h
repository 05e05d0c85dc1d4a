#pragma once
#include <QStringList>

#include "engine/animator.h"
#include "engine/frames.h"
#include "engine/node.h"
#include "minigames/ball_script.h"

// The field of the ball game: each of its ten shots finds another basket, at rest, on its way, in the wind or
// red. All that moves does so in the ball's own steps, and stands still while the game does.
class HotShotGamePlayController : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QStringList basketAnimaitonSet1 MEMBER BasketAnimaitonSet1)
  Q_PROPERTY(QStringList basketAnimaitonSet3 MEMBER BasketAnimaitonSet3)
  // How the field lies in this item: canvas units for one of its own, and where its middle is.
  Q_PROPERTY(double unit MEMBER unit_ NOTIFY unitChanged)
  Q_PROPERTY(QPointF middle MEMBER middle_ NOTIFY middleChanged)
  // In units of the field, as they are drawn.
  Q_PROPERTY(QPointF ball READ BallPlace NOTIFY moved)
  Q_PROPERTY(double ballScale READ BallScale NOTIFY moved)
  Q_PROPERTY(double ballAngle READ BallAngle NOTIFY moved)
  Q_PROPERTY(double ballRoll READ BallRoll NOTIFY moved)
  Q_PROPERTY(bool isBehindNet READ IsBehindNet NOTIFY moved)
  Q_PROPERTY(QPointF basket READ BasketPlace NOTIFY moved)
  Q_PROPERTY(QPointF hem READ Hem NOTIFY moved)  // of its net
  Q_PROPERTY(bool isRed READ IsRed NOTIFY moved)
  Q_PROPERTY(bool isAiming READ IsAiming NOTIFY aimed)
  Q_PROPERTY(int streak MEMBER streak_ NOTIFY cheered)    // which they cheer
  Q_PROPERTY(QPointF pull READ Pull NOTIFY aimed)         // in canvas units
  Q_PROPERTY(QList<QPointF> path READ Path NOTIFY aimed)  // the dots
  Q_PROPERTY(bool isRight READ IsRight NOTIFY aimed)      // as the lesson wants it
  Q_PROPERTY(Wind wind READ GetWind NOTIFY windChanged)
  // "Hit", "Miss" and "TimeOut"; and "Streak", which goes on beside them.
  OPTIONAL_PART(Animator, goalPost)
  OPTIONAL_PART(Animator, stands)

 public:
  HotShotGamePlayController() { basket_.PutAt(basketBefore_ = StartPoint); }
  enum Wind { Still, Calm, Left, Up, Right };  // no wind in this shot; none yet; and where it blows
  Q_ENUM(Wind)
  static constexpr int kShots = 10;
  static const QPointF StartPoint, LeftLimit, RightLimit;

  // ---- Where the finger is in this item
  Q_INVOKABLE void press(QPointF at);  // the first one of a shot must take the ball
  Q_INVOKABLE void drag(QPointF at);
  Q_INVOKABLE void release(QPointF at);
  Q_INVOKABLE void giveUp();

  void GameStart(int shotsTaken, bool isNewcomer);  // who is taught finds the baskets in their order
  void HardReset();                                 // the game is over, or a new one is to come
  void ResetBall();                                 // and what the next shot brings
  void NetAnimationType(const QString& pattern);
  // Where the finger lets go, from where it took the ball, to throw it at this speed.
  static QPointF PullFor(QPointF vel);
  // Three, five, ten in a row: the hall answers.
  void Streak(int goals);
  void TimeOut();
  // Nobody throws or moves while it is off.
  void SetRunning(bool isRunning);
  // Whether the ball may be thrown.
  bool AutoMovement = false;
  // He learns to throw: until the hints are over the clock stands still.
  bool isTeaching = false;

  BallScript& Ball() { return ball_; }
  const MiniGameBasketController& Basket() const { return basket_; }
  // Shots taken, and the place of the next one's pattern. It has counted a shot when `happened` tells its
  // end.
  int CurrentBallCount = 0;
  QStringList BasketAnimaitonCollections;

 signals:
  void unitChanged();
  void middleChanged();
  void moved();
  void aimed();
  void ready();  // the ball lies there again
  void windChanged();
  void cheered();
  // Its sounds are played here, its Goal or Miss comes once a shot; ResetBall() is up to who listens.
  void happened(BallScript::Moment moment);

 protected:
  void OnDestroyed() override { HearWind(false); }

 private:
  void Pass(double seconds);
  void Step();
  void StepWind();
  void StepColour();
  void Meet(BallScript::Moment moment);
  void HearWind(bool isBlowing);
  void HearCrowd(const QString& clip, double volume);

  QPointF BallPlace() const { return ball_.Place(part_); }
  double BallScale() const { return ball_.Scale(); }
  double BallAngle() const { return ball_.Angle(); }
  double BallRoll() const { return ball_.Roll(); }
  bool IsBehindNet() const { return ball_.IsBehindNet(); }
  QPointF BasketPlace() const { return basketBefore_ + (basket_.Place() - basketBefore_) * part_; }
  // Only what can be seen: each change draws the net anew.
  QPointF Hem() const { return (basket_.Hem() * 200).toPoint().toPointF() / 200; }
  bool IsRed() const { return basket_.isRed; }
  bool IsAiming() const { return ball_.IsHeld(); }
  bool IsRight() const { return ball_.IsRight(); }
  QPointF Pull() const;
  QList<QPointF> Path() const;
  Wind GetWind() const { return wind_; }

  QStringList BasketAnimaitonSet1, BasketAnimaitonSet3;
  BallScript ball_;
  MiniGameBasketController basket_;
  QPointF basketBefore_;
  double unit_ = 274;
  QPointF middle_;
  bool OnMouseTigger = false;  // the ball was taken for this shot
  Frames::Id beat_ = 0;
  double time_ = 0, rest_ = 0, part_ = 0;  // since the app began; not yet stepped; of a step

  Wind wind_ = Still;
  double windanimaitontimer = 3;
  int animcont = 0;
  QPointer<QQuickItem> WindElement;
  int streak_ = 0;
  bool isBlinking_ = false;
  double colourTime_ = 0;
};
