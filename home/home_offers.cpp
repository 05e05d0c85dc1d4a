#include "home/home_offers.h"

#include "api/api_handler.h"
#include "engine/clock.h"
#include "engine/templates.h"
#include "home/on_boarding_view.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/purchase/purchase.h"

static constexpr double kRestOfTheScreen = 3;  // seconds until the screen's opening animations have ended

HomeOffers::HomeOffers(QQuickItem* parent) : Node(parent) {
  connect(this, &HomeOffers::watchChanged, this, &HomeOffers::Watch);
}

void HomeOffers::Load() {
  // There are no offers during the tour for new users. The user's record changes when the tour ends.
  GameManager::GetInstance()->dataHandler->OnUserDetails.Listen({this, [this] { Watch(); }});
  Frames::After(this, kRestOfTheScreen, [this] {
    isDue = true;
    Watch();
  });
}

void HomeOffers::SetCovered(bool covered) {
  isCovered = covered;
  Watch();
}

void HomeOffers::Watch() {
  const bool isWatched = isDue && isInView && !isCovered && OnBoardingView::IsOver();
  if (bannerAdsPanel) bannerAdsPanel->SetAwake(isWatched);
  if (!isWatched || std::exchange(isLoaded, true)) return;
  APIHandler::GetInstance()->GetDealsData({this, [this](bool success, const DealsData& deal) {
                                             const qint64 running = Clock::Running() / 1000;
                                             const bool isOffered = success && !deal._id.isEmpty() &&
                                                                    running >= deal.deals_expires;
                                             isOffered ? OnDeal(deal) : LoadBannerAds();
                                           }});
}

// Shows the deal after trying to load the store's product catalog, which has the price in the local currency.
void HomeOffers::OnDeal(const DealsData& deal) {
  Purchase::Instance()->InitializeIAP({this, [=, this](bool) { LoadDealItem(deal); }});
}

void HomeOffers::LoadDealItem(const DealsData& deal) {
  dealItem = Templates::Create<DealItem>("Prefabs/Home/DealItem", this);
  Fill(dealItem, this);
  dealItem->SetView(deal);
  connect(dealItem, &DealItem::gone, this, &HomeOffers::LoadBannerAds);
}

void HomeOffers::LoadBannerAds() {
  Destroy(dealItem);
  bannerAdsPanel = Templates::Create<ADSBannersView>("Prefabs/Home/BannerAdsPanel", this);
  Fill(bannerAdsPanel, this);
  bannerAdsPanel->OnEnableBannerScroll();
  Watch();
}
