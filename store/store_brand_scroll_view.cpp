#include "store/store_brand_scroll_view.h"

#include "api/api_handler.h"
#include "api/models/album.h"
#include "engine/templates.h"

void StoreBrandScrollView::OnCreated() {
  brands.Show(brandScroll, [](BrandItem* cell, BrandDetail& brand, int) { cell->SetData(brand); });
  connect(brandScroll, &Carousel::restedOn, this, &StoreBrandScrollView::ShowBrand);
}

void StoreBrandScrollView::SetData(const QString& drivenFrom, const Others&) {
  shelf = Templates::Create<StoreShelf>(type == StoreItemType::Packs   ? "Prefabs/Store/PacksScrollPanel"
                                        : type == StoreItemType::Boxes ? "Prefabs/Store/BoxesScrollPanel"
                                                                       : "Prefabs/Store/VIPScrollPanel",
                                        packsList);
  if (!shelf) return;
  Fill(shelf, packsList);
  shelf->drivenFrom = drivenFrom;
  brands.fetch = [this](const auto& page) {
    const auto albums = [=, this](bool success, const std::vector<Album>& albums) {
      if (!success || albums.empty()) return page.Answer(success, {}, false);
      const auto answer = [=, this](bool success, int, const BrandData& data) {
        page.Answer(success, data.brands, false);
        ShowBrand(0);
      };
      APIHandler::GetInstance()->GetAllBrands(albums[0].album_name, type, "0", "100", {this, answer});
    };
    APIHandler::GetInstance()->GetStoreActiveAlbums(type, {this, albums});
  };
  brands.Restart();
}

void StoreBrandScrollView::ShowBrand(int index) {
  if (shelf && index >= 0 && index < int(brands.items.size())) shelf->SetBrand(brands.items[index], {});
}
