#include "store/store_brand_scroll_view.h"

#include "api/api_handler.h"
#include "engine/templates.h"

void StoreBrandScrollView::OnCreated() {
  albums.Show(albumScroll, [](AlbumYearCell* cell, const Album& album, int) { cell->SetData(album); });
  brands.Show(
      brandScroll, [](BrandItem* cell, const BrandDetail& brand, int) { cell->SetData(brand); }, noDataText);
  brands.fetch = [this](const auto& page) { GetBrands(page.Answer); };
  connect(albumScroll, &Carousel::restedOn, this, &StoreBrandScrollView::ShowAlbum);
  connect(brandScroll, &Carousel::restedOn, this, &StoreBrandScrollView::ShowBrand);
}

void StoreBrandScrollView::SetData(const QString& drivenFrom, const Others& deepLink) {
  const bool isBoxes = type == StoreItemType::Boxes;
  noDataText->SetText(isBoxes ? "No boxes available" : "Packs\nare not available");
  shelf = Templates::Create<StoreShelf>(isBoxes                      ? "Prefabs/Store/BoxesScrollPanel"
                                        : type == StoreItemType::VIP ? "Prefabs/Store/VIPScrollPanel"
                                                                     : "Prefabs/Store/PacksScrollPanel",
                                        packsList);
  if (!shelf) return;
  Fill(shelf, packsList);
  shelf->SetActive(false);
  shelf->drivenFrom = drivenFrom;
  shelf->tableView->Prepare(4);
  deepLinkData = deepLink;
  brands.Restart();
}

void StoreBrandScrollView::GetAlbums(const Answer& answer) {
  const auto show = [=, this](bool success, const std::vector<Album>& all) {
    if (!success || all.empty()) return answer(success, {}, false);
    albums.Begin(all, false);
    const auto wanted = std::ranges::find(all, deepLinkData.yId, &Album::album_name);
    const auto chosen = wanted == all.end() ? all.begin() : wanted;
    albumScroll->ScrollTo(int(chosen - all.begin()));
    shownAlbum = chosen->_id;
    GetBrands(answer);
  };
  APIHandler::GetInstance()->GetStoreActiveAlbums(type, {this, show});
}

// The albums come first, so that one RELOAD serves for both.
void StoreBrandScrollView::GetBrands(const Answer& answer) {
  const auto album = std::ranges::find(albums.items, shownAlbum, &Album::_id);
  if (album == albums.items.end()) return GetAlbums(answer);
  const auto show = [=, this](bool success, int, BrandData data) {
    const auto wanted = std::ranges::find(data.brands, deepLinkData.bId, &BrandDetail::_id);
    if (wanted != data.brands.end()) std::rotate(data.brands.begin(), wanted, wanted + 1);
    answer(success, data.brands, false);
    ShowBrand(brandScroll->Middle());
  };
  APIHandler::GetInstance()->GetAllBrands(album->album_name, type, "0", "100", {this, show});
}

void StoreBrandScrollView::ShowAlbum(int index) {
  if (index < 0 || index >= int(albums.items.size()) || albums.items[index]._id == shownAlbum) return;
  shownAlbum = albums.items[index]._id;
  shownBrand.clear();
  deepLinkData = {};
  if (shelf) shelf->SetActive(false);
  brands.Clear();
  brands.Restart();
}

void StoreBrandScrollView::ShowBrand(int index) {
  if (!shelf || index < 0 || index >= int(brands.items.size())) return;
  const BrandDetail& brand = brands.items[index];
  if (brand._id == shownBrand) return;
  shownBrand = brand._id;
  shelf->SetActive(true);
  shelf->SetBrand(brand, deepLinkData.pId);
}
