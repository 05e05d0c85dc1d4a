#pragma once
#include "shell/ui/carousel.h"
#include "shell/ui/grid_adapter.h"
#include "store/brand_item.h"
#include "store/store_page.h"
#include "store/store_shelf.h"

// Packs, boxes or VIP items: the player chooses an album, then one of its brands, and sees what that sells.
class StoreBrandScrollView : public StorePage {
  Q_OBJECT
  QML_ELEMENT
  PART(Carousel, albumScroll)
  PART(Carousel, brandScroll)
  PART(QQuickItem, packsList)  // where the shelf of what the brand sells stands
 public:
  StoreItemType type = StoreItemType::Packs;
  void SetData(const QString& drivenFrom, const Others& deepLink) override;

 protected:
  void OnCreated() override;

 private:
  void ShowBrand(int index);
  QPointer<StoreShelf> shelf;
  GridAdapter<BrandDetail, BrandItem> brands;
};
