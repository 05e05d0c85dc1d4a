#include "store/store_pack_scroll_view.h"

#include "api/api_handler.h"
#include "shell/game_manager.h"
#include "shell/vip_manager.h"

void StorePackScrollView::OnCreated() {
  packs.Show(
      tableView, [this](StorePackItem* cell, PackDetail& pack, int) { cell->SetData(pack, this); }, wipText);
}

void StorePackScrollView::SetBrand(const BrandDetail& brand, const QString& highlightedId) {
  packs.fetch = [=, this](const auto& page) {
    const auto answer = [=, this](bool success, std::vector<PackDetail> packs, bool) {
      PutFirst(packs, highlightedId);
      Answer(page, success, packs);
    };
    PackCollectionBody body;
    body.attributes.coll_ids = brand.coll_ids;
    APIHandler::GetInstance()->GetPacks(body, "0", brand._id, "100", "false", {this, answer});
  };
  packs.Clear();
  packs.Restart();
}

void StorePackScrollView::SetWanted(const PacksWanted& wanted, Callback<> shown) {
  packs.fetch = [=, this](const auto& page) {
    const auto answer = [=](bool success, const std::vector<PackDetail>& packs) {
      page.Answer(success, packs, false);
      if (success) shown();
    };
    PackCollectionBody body;
    body.attributes = {{wanted.collection_id}, wanted.group_id};
    APIHandler::GetInstance()->GetChaseCardPacks(
        body, "0", wanted.collection_id, "100", GameManager::GetInstance()->vipManager->isUserVIPEnabled,
        wanted.isChaseCard, wanted.packType == PacksWanted::Dynamic, false, {this, answer});
  };
  packs.Restart();
}

void StorePackScrollView::OnSold(const QString& id, int quantity) {
  CountSold(packs, &PackDetail::pack_sold_count, id, quantity);
  Close();
}
