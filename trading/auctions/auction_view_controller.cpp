#include "trading/auctions/auction_view_controller.h"

#include "shell/navigation/ui_manager.h"
#include "trading/auctions/auction_creation.h"

void AuctionViewController::OnOpened(const QVariantMap&) {}
void AuctionViewController::OnAuctionCreate() { AuctionCreation::Open({}); }
void AuctionViewController::OnViewAllAuction() {
  UIManager::Instance()->CreateSubScreen("Prefabs/Auction/Auction_Panel");
}
void AuctionViewController::OnViewMyAuction() {
  UIManager::Instance()->CreateSubScreen("Prefabs/Auction/AuctionListPanel");
}
