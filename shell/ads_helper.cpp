#include "shell/ads_helper.h"

#include "api/me.h"
#include "shell/analytics_manager.h"
#include "shell/engagement_service.h"
#include "shell/navigation/ui_manager.h"

namespace {

constexpr char kTomorrow[] = "That's all for today. Come back tomorrow!";

void ShowUnavailable(const QString& text, const Callback<bool>& tapped = {}) {
  Inform("Sorry", text, {.buttonTapped = tapped});
}

}  // namespace

AdsHelper::AdsHelper(QObject* parent)
    : QObject(parent),
      videoPlayPlacement(new AdPlacement("store_video_unit", this)),
      offerwallPlacement(new AdPlacement("Store", this)) {
  for (AdPlacement* placement : {videoPlayPlacement, offerwallPlacement})
    placement->OnEarned.Listen({this, [this] { OnEarned(); }});
}

void AdsHelper::ConfigureOfferwall() {
  const QString user = Me().user_id;
  for (AdPlacement* placement : {videoPlayPlacement, offerwallPlacement}) placement->SetUser(user);
}

void AdsHelper::ShowBanner() {
  if (IsOfferwallAvailable()) {
    offerwallPlacement->ShowContent();
    return AnalyticsManager::FireAnalyticsEvent("Ads", {{"Source", "Offerwall"}});
  }
  if (offerwallPlacement->IsUsedUp()) return ShowUnavailable(kTomorrow);
  const auto answered = [](bool isAvailable) {
    if (!isAvailable) ShowUnavailable("Content is not available now. Try again later!");
  };
  ShowUnavailable("Content is currently unavailable. Please try again later",
                  {this, [=, this] {
                     offerwallPlacement->RequestContent({this, answered});
                   }});
}

void AdsHelper::ShowVideo() {
  if (IsRewardedVideoAvailable()) {
    videoPlayPlacement->ShowContent();
    EngagementService::Send("install", "offerwall_video", {{"af_offerwallType", "shown"}});
    return AnalyticsManager::FireAnalyticsEvent("Ads", {{"Source", "Video"}});
  }
  ShowUnavailable(videoPlayPlacement->IsUsedUp()
                      ? kTomorrow
                      : "Videos are not available at this moment. Please try again later",
                  {this, [this] { videoPlayPlacement->RequestContent(); }});
}
