#pragma once
#include "shell/ad_placement.h"

// Lets users earn coins from offers and videos. Keeps one ad of each kind loaded. The server holds the earned
// coins until the user claims them.
class AdsHelper : public QObject {
 public:
  explicit AdsHelper(QObject* parent);

  // Loads ads for the current user.
  void ConfigureOfferwall();
  void ShowBanner();  // opens the offerwall
  void ShowVideo();

  Event<> OnEarned;  // the user has earned coins; the server may take a moment to make them available

  bool IsOfferwallAvailable() const { return offerwallPlacement->IsContentAvailable(); }
  bool IsRewardedVideoAvailable() const { return videoPlayPlacement->IsContentAvailable(); }

 private:
  AdPlacement *const videoPlayPlacement, *const offerwallPlacement;
};
