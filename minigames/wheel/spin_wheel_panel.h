#pragma once
#include "minigames/wheel/spin_controller.h"
#include "shell/countdown.h"
#include "shell/navigation/back_stop.h"
#include "shell/navigation/general_base.h"

// Two wheels, one for everybody and one for VIPs, who don't see the other. They share the spins, one of which
// comes by itself each day.
class SpinWheelPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(SpinController, mWheelNormal)
  PART(SpinController, mWheelVIP)
  Q_PROPERTY(bool isVIPWheel READ IsVIPWheel NOTIFY changed)  // the one that is seen
  Q_PROPERTY(int spins MEMBER mSpinsRemaining NOTIFY changed)
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)  // until the free one
  Q_PROPERTY(bool isSpinning MEMBER isSpinning NOTIFY changed)   // until he has seen what he won
  Q_PROPERTY(bool isTurning MEMBER isTurning NOTIFY changed)     // until he sees it
  Q_PROPERTY(bool isPreview MEMBER isPreview NOTIFY changed)     // of what VIPs win

 public:
  void OnOpened(const QVariantMap& data) override;  // with the WheelsData
  bool CanUse(BarPart) override { return !isSpinning; }
  void OnVIPStatusChanged(bool isVIPEnabled) override;

  Q_INVOKABLE void OnGetVIPClicked();
  Q_INVOKABLE void PreviewVIPWheel(bool isOpen);

  // What the server says holds; for after a failure. It is asked for until it comes, unless he waits to go
  // on.
  void FetchWheels(const Callback<>& goOn = {});
  void DeductSpins() { SetSpins(qMax(0, mSpinsRemaining - 1)); }
  void SetSpins(int spins);
  void SetTimer(qint64 nextSpinTime);
  void SetSpinning(bool spinning);
  void OnPrize();  // it lies before him, and the back key may close it
  bool IsVIPWheel() const { return isVIP || isPreview; }

  int mSpinsRemaining = 0;
  bool isSpinning = false;
  bool isStale = false;  // a claim has failed: other prizes may lie on the wheel by now

 signals:
  void changed();

 private:
  void LoadWheelData(const WheelsData& spinsData);
  void OnTimerComplete();

  Countdown refreshWheelTimer;
  QString timerText;
  bool isVIP = false, isPreview = false, isTurning = false, isSpinMissed = false;
};

// There while nothing may lead away from the wheel.
class TurningWheel : public Node, public BackStop {
  Q_OBJECT
  QML_ELEMENT
 public:
  TurningWheel() : BackStop(BackOrder::Busy) {}
};
