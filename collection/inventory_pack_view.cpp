#include "collection/inventory_pack_view.h"

#include "api/api_handler.h"
#include "api/models/others.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "store/open_pack.h"

void InventoryPackView::OnFirstActive() {
  AnalyticsManager::FirePage("INVENTORY", "");
  items.fetch = [this](const auto& page) {
    const auto answer = [page](bool success, const std::vector<PackDetail>& packs) {
      page.Answer(success, packs, false);
    };
    APIHandler::GetInstance()->GetUserPacks("0", 100, {this, answer});
  };
  const auto load = [this](InventoryPackItem* cell, PackDetail& pack) {
    cell->Load(pack, {this, [this](const PackDetail& pack) { Open(pack); }});
  };
  items.Show(tableView, load);
  items.Restart();
  APIHandler::GetInstance()->GetCardHunterUserDetails({covers, [this](bool success, const Combo& owned) {
                                                         if (success) covers->SetData(owned);
                                                       }});
}

void InventoryPackView::Open(const PackDetail& pack) {
  GameManager* game = GameManager::GetInstance();
  const auto opened = [game, pack, view = QPointer(this)](bool success, const std::vector<Card>& cards) {
    if (success) {
      game->dataHandler->AddLocalUserScore(CommonRewardType::Cards, int(cards.size()), "Inventory");
      game->dataHandler->AddLocalUserScore(CommonRewardType::Pack, 1, "Inventory");
      game->OnNewCards();
    }
    if (!view) return;
    if (!success) {
      view->items.Clear();
      return view->items.Restart();
    }
    view->RemovePack(pack);
    OpenPack({pack, cards});
  };
  // `game` owns the callback, so the user gets the cards even after leaving this screen.
  APIHandler::GetInstance()->UpdatePackStatusForPackId({pack.pack_id}, pack.is_fotl,
                                                       WithScreenBlocked(game, opened));
}

void InventoryPackView::RemovePack(const PackDetail& pack) {
  std::erase_if(items.items, [&](const PackDetail& other) { return other.pack_id == pack.pack_id; });
  items.Refresh();
  // The server returns only a limited number of packs at once, so there may be more.
  if (items.items.empty()) items.Restart();
}

void InventoryPackView::OnBuyNowAction() {
  Others payload;
  payload.t = "store_packs";
  SceneController::Get()->SwitchScene(SceneType::StoreScene,
                                      {{"loadTab", StoreTab::Packs}, {"Data", QVariant::fromValue(payload)}});
}
