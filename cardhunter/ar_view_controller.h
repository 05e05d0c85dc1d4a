#pragma once
#include <QPointer>

#include "cardhunter/capture_controller.h"
#include "cardhunter/card_hunter_controller.h"
#include "engine/picture.h"
#include "shell/ui/card_face.h"

// The capture screen: a card floats somewhere around the user, who has two minutes to find and catch it. Each
// attempt uses up a cover: a sleeve for a base card, a hard cover for any other card.
class ARViewController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(CaptureController, captureController)
  PARTS(CardFace, cardImages)  // both sides of the floating card, and the card shown after a catch
  OPTIONAL_PART(Picture, teamLogo)
  Q_PROPERTY(Phase phase READ GetPhase NOTIFY phaseChanged)
  Q_PROPERTY(bool isAiming READ IsAiming NOTIFY phaseChanged)  // whether the user can try to catch the card
  // whether to show the hint that follows a missed attempt
  Q_PROPERTY(bool isMissHintShown READ IsMissHintShown NOTIFY ticked)
  // Whether to show which kind of cover the card needs. True for a moment after a tap on the wrong kind.
  Q_PROPERTY(bool isCoverHintShown READ IsCoverHintShown NOTIFY ticked)
  Q_PROPERTY(QString countDownTimerText READ CountDownTimerText NOTIFY ticked)
  Q_PROPERTY(bool isUrgent READ IsUrgent NOTIFY ticked)
  // Inserts need hard covers, and other cards need sleeves. `covers` is how many of the right kind the user
  // has, and `coversBefore` is how many they had before the last change.
  Q_PROPERTY(bool isInsert READ IsInsert NOTIFY cardChanged)
  Q_PROPERTY(bool areCoversKnown READ AreCoversKnown NOTIFY coversChanged)
  Q_PROPERTY(int covers MEMBER covers_ NOTIFY coversChanged)
  Q_PROPERTY(int coversBefore MEMBER coversBefore_ NOTIFY coversChanged)
  // Details of the card. The attributes are skill, hands, power, strength and speed, each from 0 to 1000.
  Q_PROPERTY(QString playerName READ PlayerName NOTIFY cardChanged)
  Q_PROPERTY(QString groupName READ GroupName NOTIFY cardChanged)
  Q_PROPERTY(QList<int> attributes READ Attributes NOTIFY cardChanged)
  Q_PROPERTY(int powerRank READ PowerRank NOTIFY cardChanged)
  Q_PROPERTY(int multiplier READ Multiplier NOTIFY cardChanged)

 public:
  // The screen starts in the `Aiming` phase. These phases follow:
  //
  //   after a miss:   Missed (1 s), Aiming
  //   after a catch:  Asking (until the server replies), Caught (4 s), Details (4.4 s), IntoCover (1.2 s)
  //   after 2 min.:   TimeOver (2 s)
  //
  // After `IntoCover` and `TimeOver`, the map is shown again.
  enum Phase { Aiming, Asking, Missed, Caught, Details, IntoCover, TimeOver };
  Q_ENUM(Phase)

  // Tries to catch the card. If the user has run out of the covers it needs, claims the free ones, or opens
  // the store if they aren't ready yet.
  Q_INVOKABLE void AngleCapture();
  Q_INVOKABLE void ShowCoverHint() { coverHintTime_ = 2.5; }
  Q_INVOKABLE void OnStoreOpen();
  Q_INVOKABLE void ShowCapturedCardsPanel();
  Q_INVOKABLE void PlaySound(const QString& clip);

  Phase GetPhase() const { return phase_; }
  int Attempts() const { return attempts_; }
  bool IsCaught() const { return phase_ == Caught || phase_ == Details || phase_ == IntoCover; }

 signals:
  void phaseChanged();
  void ticked();
  void coversChanged();
  void cardChanged();

 protected:
  void OnCreated() override;

 private:
  void UpdateFrame(double seconds);
  void UpdateCountdown(double seconds);
  void Enter(Phase phase, double seconds = 0);
  void EndPhase();
  void ShowCard();
  void UpdateCoversText();
  void Miss();
  void Capture();
  void CaptureComplete();
  void RenewReservation();
  void ReturnToMap();

  const Card& TheCard() const { return hunter_->currentSelected; }
  // Returns true if the user has a cover for this card, or if the number of covers is unknown, so that they
  // can still try to catch it.
  bool HasCover() const { return covers_ > 0 || !AreCoversKnown(); }
  bool AreCoversKnown() const { return hunter_ && hunter_->AreCoversKnown(); }
  bool IsAiming() const { return phase_ == Aiming; }
  bool IsMissHintShown() const { return missHintTime_ > 0; }
  bool IsCoverHintShown() const { return coverHintTime_ > 0; }
  QString CountDownTimerText() const;
  bool IsUrgent() const { return countDownTime <= 30; }
  bool IsInsert() const { return hunter_ && hunter_->coverType == CoverType::insertCover; }
  QString PlayerName() const { return hunter_ ? TheCard().Card_Full_Name().toUpper() : QString(); }
  QString GroupName() const { return hunter_ ? TheCard().group_name.toUpper() : QString(); }
  QList<int> Attributes() const;
  int PowerRank() const { return hunter_ ? TheCard().power_rank : 0; }
  int Multiplier() const { return hunter_ ? TheCard().multiplier : 0; }

  QPointer<CardHunterController> hunter_;
  Phase phase_ = Aiming;
  double phaseTimeLeft_ = 0;  // seconds left in this phase; 0 means no time limit
  double countDownTime = 120, missHintTime_ = 0, coverHintTime_ = 0;
  // Seconds until the user can try to catch the card. Attempts are ignored right after a pop-up closes,
  // because the tap may have been meant for the pop-up.
  double attemptDelay_ = 0;
  int attempts_ = 0, covers_ = 0, coversBefore_ = 0;
};
