#include "packwars/packwar_store_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "packwars/packwars_view_controller.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase.h"

void PackwarStoreView::Open(const QString& drivenFrom) {
  auto* view =
      UIManager::Instance()->CreateSubScreen<PackwarStoreView>("Prefabs/Views/PackWarStoreViewPanel");
  if (!view) return;
  view->offerList->drivenFrom = drivenFrom;
  view->tabs->OpenTab(Store);
}

void PackwarStoreView::OnCreated() {
  tabs->SetTabAction(
      kTabs, {this, [this, isLogged = std::array<bool, kTabs>()](int tab) mutable {
                if (!std::exchange(isLogged[tab], true))
                  AnalyticsManager::FirePage(tab == Store ? "PackBattle_PackStore" : "PackBattle_Inventory");
                if (tab == Inventory) packs_.Restart();
              }});
  packs_.fetch = [this](const auto& page) {
    const auto answer = [=, this](bool success, const std::vector<PackDetail>& packs) {
      page.Answer(success, packs, false);
      if (!success) return;
      const int before = std::exchange(badge_, int(packs.size()));
      emit changed();
      // Opens the MY PACKS tab if there is an unexpected new pack, for example from a purchase whose reply
      // was lost.
      if (before >= 0 && badge_ > before) tabs->OpenTab(Inventory);
    };
    APIHandler::GetInstance()->ListingPackwarInventory("0", "100", {this, answer});
  };
  const auto load = [this](InventoryPackItem* cell, PackDetail& pack) {
    cell->Load(pack, {this, [this](const PackDetail& pack) { Fight(pack); }}, "FIGHT");
  };
  packs_.Show(inventory, load);
  FillOfferList();
  GameManager::GetInstance()->OnNewCards.Listen({this, [this] { packs_.Restart(); }});
  // Refreshes the offers once the app store has provided the prices in the local currency.
  Purchase::Instance()->InitializeIAP({this, [this](bool success) {
                                         if (success) offerList->tableView->Rebind();
                                       }});
}

void PackwarStoreView::FillOfferList() {
  offerList->Fill([this](const OfferList::Answer& answer) {
    packs_.Restart();
    const auto found = [=, this](bool success, qint64, const std::vector<PackDetail>& packs) {
      std::vector<StoreOffer> offers(packs.begin(), packs.end());
      const auto show = [=]() mutable {
        for (StoreOffer& offer : offers) {
          if (offer.name.contains("FREE")) offer.isForCoins = true, offer.price = 0;
          if (offer.isForCoins && offer.price == 0) offer.available_at = Me().pft;
        }
        answer(true, offers);
      };
      if (!success) return answer(false, {});
      // The user may have claimed the free pack on another device, so this updates the time of the next free
      // pack. If the update fails, the last known time is used.
      GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true, {this, show});
    };
    APIHandler::GetInstance()->ListingPackwarInStore("0", "100", "false", {this, found});
  });
}

void PackwarStoreView::Fight(const PackDetail& pack) {
  AnalyticsManager::FireAnalyticsEvent("StartPackBattle", {{"Source", "Inventory"}});
  if (auto* scene = PackwarsViewController::Get()) scene->StartBattle(pack);
}
