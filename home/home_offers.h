#pragma once
#include "home/ads_banners_view.h"
#include "home/deal_item.h"

// The place for what the league offers today: one deal, or else its banners. It comes when the rest of the
// screen stands still, and rests while nobody can see it.
class HomeOffers : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isInView MEMBER isInView NOTIFY watchChanged)  // not scrolled away
 public:
  explicit HomeOffers(QQuickItem* parent = nullptr);
  // Decides between them, and shows it.
  void Load();
  void SetCovered(bool covered);
  void LoadBannerAds();  // in the deal's place

 signals:
  void watchChanged();

 private:
  void Watch();
  void OnDeal(const DealsData& deal);
  void LoadDealItem(const DealsData& deal);

  bool isInView = true, isCovered = false, isDue = false, isLoaded = false;
  QPointer<DealItem> dealItem;
  QPointer<ADSBannersView> bannerAdsPanel;
};
