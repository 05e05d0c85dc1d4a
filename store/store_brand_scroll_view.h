#pragma once
#include "api/models/store.h"
#include "shell/ui/album_year_cell.h"
#include "shell/ui/carousel.h"
#include "shell/ui/grid_adapter.h"
#include "store/brand_item.h"
#include "store/store_offer_list.h"
#include "store/store_page.h"

// The store page for packs, boxes or VIP items. The user picks an album and one of its brands to see that
// brand's offers.
class StoreBrandScrollView : public StorePage {
  Q_OBJECT
  QML_ELEMENT
  PART(Carousel, albumScroll)
  PART(Carousel, brandScroll)
  PART(StoreOfferList, offerList)  // the brand's offers
  PART(Label, noDataText)          // shown if the album has no brands
  PART(Label, wipText)             // shown if the brand has no offers
 public:
  StoreItemType type = StoreItemType::Packs;
  void SetData(const QString& drivenFrom, const Others& deepLink) override;

 protected:
  void OnCreated() override;

 private:
  using Answer = Callback<bool, const std::vector<BrandDetail>&, bool>;
  void GetAlbums(const Answer& answer);
  void GetBrands(const Answer& answer);
  void ShowAlbum(int index);
  void ShowBrand(int index);
  void GetOffers(const BrandDetail& brand, const StoreOfferList::Answer& answer) const;

  Others deepLinkData;  // the album, brand and offer to show first; cleared when the user picks another album
  QString shownAlbum, shownBrand;
  GridAdapter<Album, AlbumYearCell> albums;
  GridAdapter<BrandDetail, BrandItem> brands;
};
