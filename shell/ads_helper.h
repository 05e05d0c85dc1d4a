#pragma once
#include "shell/ad_placement.h"

// Coins without paying: the offerwall and films, one of each always at hand. What they earn waits on the
// server until the user claims it.
class AdsHelper : public QObject {
 public:
  explicit AdsHelper(QObject* parent);

  // For the user who is here now.
  void ConfigureOfferwall();
  void ShowBanner();  // the offerwall
  void ShowVideo();

  Event<> OnEarned;  // coins wait, or will in a moment

  bool IsOfferwallAvailable() const { return offerwallPlacement->IsContentAvailable(); }
  bool IsRewardedVideoAvailable() const { return videoPlayPlacement->IsContentAvailable(); }

 private:
  AdPlacement *const videoPlayPlacement, *const offerwallPlacement;
};
