#pragma once
#include "engine/button.h"
#include "shell/navigation/general_base.h"

// Coins without paying: offers and films bring them, and here they are claimed.
class OfferwallView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Button, claimButton)
  PART(QQuickItem, net)                            // that holds them
  Q_PROPERTY(int coins READ Coins NOTIFY changed)  // that he has earned, as far as his record knows
 public:
  Q_INVOKABLE void ShowBanner();  // the offers
  Q_INVOKABLE void ShowVideo();
  Q_INVOKABLE void ClaimOfferwallCoins();

 signals:
  void changed();

 protected:
  void OnFirstActive() override;

 private:
  int Coins() const;
  Task Ask();
  void Offer();
  void Claim(int balance);

  Frames::Id counting_ = 0;  // the league hears of what he has just finished
};
