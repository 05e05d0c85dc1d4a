#include "store/store_view.h"

#include "engine/templates.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase.h"
#include "shell/vip_manager.h"
#include "store/store_brand_scroll_view.h"

void StoreView::OnCreated() {
  tabBarAnimationHandler->SetTabAction(StoreTab::kTabs, {this, [this](int tab) { SelectTab(tab); }});
}

void StoreView::OnOpened(const QVariantMap& data) {
  GameManager* game = GameManager::GetInstance();
  deepLinkData = data.value("Data").value<Others>();
  drivenFrom = std::exchange(game->storeDriven, {});
  if (drivenFrom.isEmpty() || !deepLinkData.bId.isEmpty() || deepLinkData.t == "store_coins")
    drivenFrom = "Deeplink";

  game->vipManager->CheckUserVIP();
  game->dataHandler->GetUpdatedUserDetails(true);
  Purchase::Instance()->InitializeIAP({this, [this](bool success) {
                                         if (success) RefreshTableView();
                                       }});
  AnalyticsManager::FireActivity("Store");

  const int tab = data.value("loadTab").toInt();
  tabBarAnimationHandler->OpenTab(tab >= 0 && tab < StoreTab::kTabs ? tab : StoreTab::Packs);
}

// The top bar's coin button is disabled in the COINS tab, because its pop-up sells the same coins.
bool StoreView::CanUse(BarPart part) {
  return part != BarPart::Coins || tabBarAnimationHandler->CurrentTab() != StoreTab::Coins;
}

void StoreView::ReturnToStart() {
  if (tabBarAnimationHandler->CurrentTab() != StoreTab::Packs)
    tabBarAnimationHandler->OpenTab(StoreTab::Packs);
}

void StoreView::SelectTab(int tab) {
  static constexpr struct {
    const char *name, *activity;
  } visits[StoreTab::kTabs] = {{"PACKS", "StorePacks"},
                               {"BOXES", "StoreBox"},
                               {"COINS", "StoreCoins"},
                               {"VIP", "StoreVIP"},
                               {"POWER UPS", "StoreDeal"}};
  for (StorePage* other : pages)
    if (other) other->SetActive(false);
  if (!pages[tab]) pages[tab] = CreatePage(tab);
  if (pages[tab]) pages[tab]->SetActive(true);
  AnalyticsManager::FirePage(visits[tab].name);
  AnalyticsManager::FireActivity(visits[tab].activity);
  OfferVIP();
}

StorePage* StoreView::CreatePage(int tab) {
  const char* path = tab == StoreTab::Coins      ? "Prefabs/Store/CoinsPage"
                     : tab == StoreTab::PowerUps ? "Prefabs/Store/StoreDealsScrollView"
                                                 : "Prefabs/Store/StoreBrandScrollView";
  auto* created = Templates::Create<StorePage>(path, page);
  if (!created) return nullptr;
  if (auto* brands = qobject_cast<StoreBrandScrollView*>(created))
    brands->type = tab == StoreTab::Packs   ? StoreItemType::Packs
                   : tab == StoreTab::Boxes ? StoreItemType::Boxes
                                            : StoreItemType::VIP;
  FillParent(created, page);
  created->SetData(drivenFrom, std::exchange(deepLinkData, {}));
  return created;
}

// Called when the VIP check started by OnOpened() has finished, and when the user's VIP time runs out.
void StoreView::OnVIPStatusChanged(bool) {
  if (!std::exchange(isVIPKnown, true)) OfferVIP();
}

// Gives users without VIP access some time to look at the VIP items, then offers them coin bundles that
// include VIP access.
void StoreView::OfferVIP() {
  constexpr double kDelay = 2.5;
  Frames::Stop(vipOffer);
  const auto isWanted = [this] {
    return pages[StoreTab::VIP] && isVIPKnown && vipFirstTime &&
           !GameManager::GetInstance()->vipManager->isUserVIPEnabled &&
           tabBarAnimationHandler->CurrentTab() == StoreTab::VIP;
  };
  const auto offer = [=, this] {
    if (!isWanted()) return;
    vipFirstTime = false;
    ShowCoinsPopUp("StoreVIP", "VIP");
  };
  const auto check = [=, this] {
    const StoreOfferList* offers = static_cast<StoreBrandScrollView*>(pages[StoreTab::VIP].data())->offerList;
    if (!offers->isVisible() || offers->tableView->GetPending() != TableView::Nothing) return OfferVIP();
    // If a shop pop-up is open, the user has already been offered coins. Clearing this flag keeps `offer`
    // from doing so again.
    if (BackHandler::Find(BackPriority::Shop)) vipFirstTime = false;
    UIManager::Instance()->alertViewController->RunWhenIdle({this, offer});
  };
  if (isWanted()) vipOffer = Frames::After(this, kDelay, check);
}

// Updates the prices in lists that were filled before the platform's app store was ready.
void StoreView::RefreshTableView() {
  for (TableView* list : page->findChildren<TableView*>()) list->Rebind();
}

void StoreView::FreeCoinButtonAction() {
  AnalyticsManager::FireActivity("StoreEarnCoins");
  UIManager::Instance()->CreateSubScreen("Prefabs/Store/OfferwallPanel");
}
