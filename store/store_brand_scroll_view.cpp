#include "store/store_brand_scroll_view.h"

#include "api/api_handler.h"
#include "api/models/store_item.h"

void StoreBrandScrollView::OnCreated() {
  albums.Show(albumScroll, [](AlbumYearCell* cell, const Album& album) { cell->SetData(album); });
  brands.Show(brandScroll, [](BrandItem* cell, const BrandDetail& brand) { cell->SetData(brand); });
  brands.keepsSelection = true;
  brands.fetch = [this](const auto& page) { GetBrands(page.Answer); };
  connect(albumScroll, &Carousel::restedOn, this, &StoreBrandScrollView::ShowAlbum);
  connect(brandScroll, &Carousel::restedOn, this, &StoreBrandScrollView::ShowBrand);
}

void StoreBrandScrollView::SetData(const QString& drivenFrom, const Others& deepLink) {
  const bool isBoxes = type == StoreItemType::Boxes;
  noDataText->SetText(isBoxes ? "No boxes available" : "Packs\nare not available");
  wipText->SetText(isBoxes                      ? "Boxes\nare not available"
                   : type == StoreItemType::VIP ? "VIP packs or boxes\nare not available"
                                                : "Packs\nare not available");
  offerList->drivenFrom = drivenFrom;
  offerList->tableView->Prepare(4);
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

// Loads the selected album's brands. If the albums haven't been loaded yet, loads them first, so that one
// RELOAD button can retry both requests.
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
  offerList->SetActive(false);
  brands.Clear();
  brands.Restart();
}

void StoreBrandScrollView::ShowBrand(int index) {
  if (index < 0 || index >= int(brands.items.size())) return;
  const BrandDetail& brand = brands.items[index];
  if (brand._id == shownBrand) return;
  shownBrand = brand._id;
  offerList->SetActive(true);
  offerList->Fill([=, this](const StoreOfferList::Answer& answer) { GetOffers(brand, answer); });
}

void StoreBrandScrollView::GetOffers(const BrandDetail& brand, const StoreOfferList::Answer& answer) const {
  const bool isVIP = type == StoreItemType::VIP;
  const auto show = [=, wantedId = deepLinkData.pId](bool success, std::vector<StoreOffer> offers) {
    for (StoreOffer& offer : offers) offer.isVIP = isVIP;
    PutFirst(offers, wantedId);
    if (isVIP) std::ranges::stable_partition(offers, &StoreOffer::discount);
    answer(success, offers);
  };
  APIHandler* api = APIHandler::GetInstance();
  if (type == StoreItemType::Boxes) {
    const auto found = [show](bool success, const std::vector<BoxData>& boxes) {
      show(success, {boxes.begin(), boxes.end()});
    };
    return api->GetBoxList("0", brand._id, "100", false, {this, found});
  }
  const auto found = [show](bool success, const std::vector<PackDetail>& packs) {
    show(success, {packs.begin(), packs.end()});
  };
  PackCollectionBody body;
  body.attributes.coll_ids = brand.coll_ids;
  api->GetPacks(body, "0", brand._id, "100", isVIP ? "true" : "false", {this, found});
}
