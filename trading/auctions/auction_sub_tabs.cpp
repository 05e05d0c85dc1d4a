#include "trading/auctions/auction_sub_tabs.h"

#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"

void AuctionSubTabs::OnCreated() {
  const auto report = [](int tab) {
    AnalyticsManager::FirePage(tab == 0 ? "Auctions_Featured" : "Auctions_All");
  };
  tabBar->SetTabAction(2, {this, report});
  AnalyticsManager::FireActivity("AuctionAll");
}

// Updates the coin balance, because a user who was outbid gets their coins back.
void AuctionSubTabs::OnActivated() { GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true); }
