#include "home/home_offers.h"

#include "api/api_handler.h"
#include "engine/clock.h"
#include "engine/templates.h"
#include "home/on_boarding_view.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/purchase/purchase.h"
#include "shell/vip_manager.h"

HomeOffers::HomeOffers(QQuickItem* parent) : Node(parent) {
  connect(this, &HomeOffers::isInViewChanged, this, &HomeOffers::UpdateVisibility);
}

void HomeOffers::Load() {
  // Offers are hidden during the tour for new users. The end of the tour changes the user's record, which
  // triggers this event.
  GameManager::GetInstance()->dataHandler->OnUserDetails.Listen({this, [this] { UpdateVisibility(); }});
  constexpr double kDelay = 0.15;  // makes the offers appear together with the last activities
  Frames::After(this, kDelay, [this] {
    isOpened = true;
    UpdateVisibility();
  });
}

void HomeOffers::SetCovered(bool covered) {
  isCovered = covered;
  UpdateVisibility();
}

void HomeOffers::UpdateVisibility() {
  const bool isOnScreen = isOpened && isInView && !isCovered && OnBoardingView::IsOver();
  if (bannerAdsPanel) bannerAdsPanel->SetRunning(isOnScreen);
  if (!isOnScreen || std::exchange(isLoaded, true)) return;
  APIHandler::GetInstance()->GetDealsData({this, [this](bool success, const DealsData& deal) {
                                             const qint64 uptime = Clock::SinceStart() / 1000;
                                             const bool isOffered = success && !deal._id.isEmpty() &&
                                                                    uptime >= deal.deals_expires;
                                             isOffered ? OnDeal(deal) : LoadBannerAds();
                                           }});
}

// Loads the store's product catalog first, because it has the deal's price in the local currency. If that
// fails, shows the deal anyway.
void HomeOffers::OnDeal(const DealsData& deal) {
  Purchase::Instance()->InitializeIAP({this, [=, this] { LoadDealItem(deal); }});
}

void HomeOffers::LoadDealItem(const DealsData& deal) {
  dealItem = Templates::Create<DealItem>("Prefabs/Home/DealItem", this);
  FillParent(dealItem, this);
  dealItem->SetView(deal);
  connect(dealItem, &DealItem::oneTimeDealBought, this, &HomeOffers::LoadBannerAds);
  // The first banner shows VIPs how much VIP time they have left.
  GameManager::GetInstance()->vipManager->OnStatusChanged.Listen({dealItem, [this](bool isVIP) {
                                                                    if (isVIP) LoadBannerAds();
                                                                  }});
}

void HomeOffers::LoadBannerAds() {
  Destroy(dealItem);
  bannerAdsPanel = Templates::Create<ADSBannersView>("Prefabs/Home/BannerAdsPanel", this);
  FillParent(bannerAdsPanel, this);
  bannerAdsPanel->OnEnableBannerScroll();
  UpdateVisibility();
}
