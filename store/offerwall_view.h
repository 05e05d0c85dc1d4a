#pragma once
#include "engine/button.h"
#include "shell/navigation/general_base.h"

// Coins without paying: offers and films bring them, and here they are claimed.
class OfferwallView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Button, claimButton)
 public:
  Q_INVOKABLE void ShowBanner();  // the offers
  Q_INVOKABLE void ShowVideo();
  Q_INVOKABLE void ClaimOfferwallCoins();

 private:
  void AskServer();
};
