#pragma once
#include "home/ads_banners_view.h"
#include "home/deal_item.h"

// The space for offers on the home screen: a deal if there is one, otherwise ad banners. Loads after the
// screen's opening animations. The banners stop changing while they can't be seen.
class HomeOffers : public Node {
  Q_OBJECT
  QML_ELEMENT
  // false if the user has scrolled away from it
  Q_PROPERTY(bool isInView MEMBER isInView NOTIFY watchChanged)
 public:
  explicit HomeOffers(QQuickItem* parent = nullptr);
  // Loads a deal or the banners, as soon as the user can see them.
  void Load();
  void SetCovered(bool covered);
  void LoadBannerAds();  // replaces the deal, if any

 signals:
  void watchChanged();

 private:
  void UpdateVisibility();
  void OnDeal(const DealsData& deal);
  void LoadDealItem(const DealsData& deal);

  bool isInView = true, isCovered = false, isDue = false, isLoaded = false;
  QPointer<DealItem> dealItem;
  QPointer<ADSBannersView> bannerAdsPanel;
};
