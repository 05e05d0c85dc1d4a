#pragma once
#include "home/ads_banners_view.h"
#include "home/deal_item.h"

// The area at the bottom of the home screen. Shows a deal or, for VIPs and if there is none, ad banners. The
// banners stop changing while the user can't see them.
class HomeOffers : public Node {
  Q_OBJECT
  QML_ELEMENT
  // false while the offers are scrolled out of view
  Q_PROPERTY(bool isInView MEMBER isInView NOTIFY isInViewChanged)
 public:
  explicit HomeOffers(QQuickItem* parent = nullptr);
  // Waits until the last activities appear and the offers are in view, then loads the current deal, or the
  // banners if there is no deal.
  void Load();
  void SetCovered(bool covered);
  void LoadBannerAds();  // shows ad banners, and removes the deal if there is one

 signals:
  void isInViewChanged();

 private:
  void UpdateVisibility();
  void OnDeal(const DealsData& deal);
  void LoadDealItem(const DealsData& deal);

  bool isInView = true, isCovered = false, isOpened = false, isLoaded = false;
  QPointer<DealItem> dealItem;
  QPointer<ADSBannersView> bannerAdsPanel;
};
