#pragma once
#include <QPointer>

#include "cardhunter/capture_controller.h"
#include "cardhunter/card_hunter_controller.h"
#include "engine/picture.h"
#include "shell/ui/card_face.h"

// The capture: the card floats somewhere around the player, who has two minutes to find and catch it. Each
// try takes a cover.
class ARViewController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(CaptureController, captureController)
  PARTS(CardFace, cardImages)  // each shows the card
  OPTIONAL_PART(Picture, teamLogo)
  Q_PROPERTY(Moment moment READ GetMoment NOTIFY momentChanged)
  Q_PROPERTY(bool isAiming READ IsAiming NOTIFY momentChanged)  // he may try
  Q_PROPERTY(bool isMissTold READ IsMissTold NOTIFY ticked)     // for a while after a miss
  Q_PROPERTY(bool isCoverTold READ IsCoverTold NOTIFY ticked)   // which one it takes: he has tapped another
  Q_PROPERTY(QString countDownTimerText READ CountDownTimerText NOTIFY ticked)
  Q_PROPERTY(bool isUrgent READ IsUrgent NOTIFY ticked)
  // Of the kind that this card takes, now and before the last change.
  Q_PROPERTY(bool isInsert READ IsInsert NOTIFY cardChanged)
  Q_PROPERTY(bool areCoversKnown READ AreCoversKnown NOTIFY coversChanged)
  Q_PROPERTY(int covers MEMBER covers_ NOTIFY coversChanged)
  Q_PROPERTY(int coversBefore MEMBER coversBefore_ NOTIFY coversChanged)
  // What the card says of itself; the five attributes are its skill, hands, power, strength and speed, of
  // 1000.
  Q_PROPERTY(QString playerName READ PlayerName NOTIFY cardChanged)
  Q_PROPERTY(QString groupName READ GroupName NOTIFY cardChanged)
  Q_PROPERTY(QList<int> attributes READ Attributes NOTIFY cardChanged)
  Q_PROPERTY(int powerRank READ PowerRank NOTIFY cardChanged)
  Q_PROPERTY(int multiplier READ Multiplier NOTIFY cardChanged)

 public:
  // Aiming; the server is asked about a hit; a miss, for a second. Then one of two ends: it is caught (4 s),
  // says who it is (4.4 s) and goes to the others (1.2 s), or the time is up (2 s).
  enum Moment { Aiming, Asking, Missed, Caught, Details, IntoCover, TimeOver };
  Q_ENUM(Moment)

  Q_INVOKABLE void AngleCapture();  // without a cover for it, those are sold
  Q_INVOKABLE void TellCover() { coverTold_ = 2.5; }
  Q_INVOKABLE void OnStoreOpen();
  Q_INVOKABLE void ShowCapturedCardsPanel();
  Q_INVOKABLE void PlaySound(const QString& clip);

  Moment GetMoment() const { return moment_; }
  int Attempts() const { return attempts_; }
  bool IsCaught() const { return moment_ == Caught || moment_ == Details || moment_ == IntoCover; }

 signals:
  void momentChanged();
  void ticked();
  void coversChanged();
  void cardChanged();

 protected:
  void OnCreated() override;

 private:
  void Pass(double seconds);
  void Count(double seconds);
  void Enter(Moment moment, double seconds = 0);
  void EndMoment();
  void ShowCard();
  void UpdateCoversText();
  void Miss();
  void Capture();
  void CaptureComplete();
  void LockAgain();
  void ReturnToMap();

  const Card& TheCard() const { return hunter_->currentSelected; }
  // What can't be read isn't held against him.
  bool HasCover() const { return covers_ > 0 || !AreCoversKnown(); }
  bool AreCoversKnown() const { return hunter_ && hunter_->AreCoversKnown(); }
  bool IsAiming() const { return moment_ == Aiming; }
  bool IsMissTold() const { return missTold_ > 0; }
  bool IsCoverTold() const { return coverTold_ > 0; }
  QString CountDownTimerText() const;
  bool IsUrgent() const { return countDownTime <= 30; }
  bool IsInsert() const { return hunter_ && hunter_->coverType == CoverType::insertCover; }
  QString PlayerName() const { return hunter_ ? TheCard().Card_Full_Name().toUpper() : QString(); }
  QString GroupName() const { return hunter_ ? TheCard().group_name.toUpper() : QString(); }
  QList<int> Attributes() const;
  int PowerRank() const { return hunter_ ? TheCard().power_rank : 0; }
  int Multiplier() const { return hunter_ ? TheCard().multiplier : 0; }

  QPointer<CardHunterController> hunter_;
  Moment moment_ = Aiming;
  double momentLeft_ = 0;  // until the next one; 0: it ends by what happens
  double countDownTime = 120, missTold_ = 0, coverTold_ = 0;
  double justCovered_ = 0;  // for so long a tap may still be meant for what lay over the view
  int attempts_ = 0, covers_ = 0, coversBefore_ = 0;
};
