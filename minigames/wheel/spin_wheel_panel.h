#pragma once
#include "minigames/wheel/spin_controller.h"
#include "shell/countdown.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/general_base.h"

// The screen with the prize wheels. VIPs get their own wheel instead of the regular one. Both wheels share
// one spin balance, and one spin a day is free.
class SpinWheelPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(SpinController, mWheelNormal)
  PART(SpinController, mWheelVIP)
  Q_PROPERTY(bool isVIPWheel READ IsVIPWheel NOTIFY changed)  // whether the VIP wheel is visible
  Q_PROPERTY(int spins MEMBER mSpinsRemaining NOTIFY changed)
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)  // time until the next free spin
  // true from the start of a spin until the user closes the prize pop-up
  Q_PROPERTY(bool isSpinning MEMBER isSpinning NOTIFY changed)
  // whether a spin is currently blocking the back key
  Q_PROPERTY(bool isTurning MEMBER isTurning NOTIFY changed)
  // Whether a user without VIP status is looking at the VIP wheel.
  Q_PROPERTY(bool isPreview MEMBER isPreview NOTIFY changed)

 public:
  // `data["Data"]` must contain the prizes and spin balance, as a WheelsData
  void OnOpened(const QVariantMap& data) override;
  bool CanUse(BarPart) override { return !isSpinning; }
  void OnVIPStatusChanged(bool isVIPEnabled) override;

  Q_INVOKABLE void OnGetVIPClicked();
  Q_INVOKABLE void PreviewVIPWheel(bool isOpen);

  // Reloads the prizes and the number of spins after a failure. With a `callback`, blocks the screen and
  // calls it on success. Without one, runs in the background and retries after a timeout.
  void FetchWheels(const Callback<>& callback = {});
  void DeductSpins() { SetSpins(qMax(0, mSpinsRemaining - 1)); }
  void SetSpins(int spins);
  void SetTimer(qint64 nextSpinTime);
  void SetSpinning(bool spinning);
  // Called when the prize pop-up opens. Unblocks the back key, so that it can close the pop-up.
  void OnPrizeShown();
  bool IsVIPWheel() const { return isVIP || isPreview; }

  int mSpinsRemaining = 0;
  bool isSpinning = false;
  bool isStale = false;  // a claim has failed, so the prizes may have changed on the server

 private:
  void LoadWheelData(const WheelsData& spinsData);
  void OnTimerComplete();

  Countdown refreshWheelTimer;
  QString timerText;
  bool isVIP = false, isPreview = false, isTurning = false, isFreeSpinOverdue = false;
};

// Blocks the back key and the navigation bars while the wheel turns.
class SpinBackBlocker : public Node, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
 public:
  SpinBackBlocker() : BackHandler(BackPriority::Busy) {}
};
