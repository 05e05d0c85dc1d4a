#pragma once
#include "engine/button.h"
#include "shell/navigation/general_base.h"

// The screen where users earn free coins from offers and videos, and then claim them.
class OfferwallView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Button, claimButton)
  PART(QQuickItem, net)  // a picture of a basketball net filled with the unclaimed coins
  // Number of coins earned but not yet claimed, as of the last time the user record was loaded.
  Q_PROPERTY(int coins READ Coins NOTIFY changed)
 public:
  Q_INVOKABLE void ShowBanner();  // opens the list of offers
  Q_INVOKABLE void ShowVideo();
  Q_INVOKABLE void ClaimOfferwallCoins();

 protected:
  void OnFirstActive() override;

 private:
  int Coins() const;
  Task StartClaim();
  void ConfirmClaim();
  void Claim(int balance);

  // timer that reloads the user record once the server has had time to credit the coins just earned
  Frames::Id counting_ = 0;
};
