#include "trading/auctions/auction_view_controller.h"

#include "api/me.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"
#include "shell/vip_manager.h"
#include "trading/auctions/auction_creation.h"

namespace {

void OpenIfRegistered(const QString& page) {
  GameManager* game = GameManager::GetInstance();
  if (game->IsRegisteredUser())
    UIManager::Instance()->CreateSubScreen(page);
  else
    game->CreateOnboardingAlert();
}

}  // namespace

void AuctionViewController::OnCreated() {
  GameManager::GetInstance()->dataHandler->OnUserDetails.Listen({this, [this] { ShowFees(); }});
  ShowFees();
}

void AuctionViewController::OnOpened(const QVariantMap& data) {
  GameManager::GetInstance()->vipManager->CheckUserVIP();
  auctionCards = data.value("proposedCards").value<std::vector<Card>>();
  switch (data.value("loadTab", -1).toInt()) {
    case AuctionTab::Create:
      OnAuctionCreate();
      break;
    case AuctionTab::All:
      OnViewAllAuction();
      break;
    case AuctionTab::Mine:
      OnViewMyAuction();
      break;
  }
}

// Reloads the user's data, including the auction fees and the number of auctions the user has created today.
void AuctionViewController::Refresh() {
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true);
}

void AuctionViewController::ShowFees() {
  const AuctionBaseData& rules = Me().auctionBaseData;
  auctionInfoText->SetText(QString("CREATE AN AUCTION FOR <color=#FFC500FF> %1 </color> COINS\n"
                                   "FEATURE AN AUCTION FOR <color=#FFC500FF> %2 </color> COINS\n"
                                   "AUCTION SALE FEE: <color=#FFC500FF> %3%</color> OF SALE AMOUNT\n"
                                   "<color=#FFC500FF> %4%</color> REFUND OF LISTING FEE IF NO BIDS")
                               .arg(rules.listing_fees)
                               .arg(rules.feature_fees)
                               .arg(rules.deduction_per)
                               .arg(rules.no_bid_refund_per));
}

void AuctionViewController::OnAuctionCreate() { CreateAuction(false); }

void AuctionViewController::CreateAuction(bool isRecordFresh) {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  const UserDetailsResponseModel& user = Me();
  const AuctionBaseData& rules = user.auctionBaseData;
  const auto offerCoins = [] { ShowCoinsPopUp("Auction", "HeaderCoins"); };
  if (!game->vipManager->isUserVIPEnabled && rules.todays_count >= rules.per_day_limit) {
    const auto loaded = [this](const UserDetailsResponseModel* found) {
      if (found) CreateAuction(true);
    };
    if (!isRecordFresh)
      return game->dataHandler->GetUpdatedUserDetails(true, WithScreenBlocked(this, loaded));
    const QString text =
        "DAILY AUCTION LIMIT REACHED\n<color=#FFC500FF> %1 AUCTION </color>\nBECOME A VIP USER TO ACCESS "
        "UNLIMITED AUCTIONS";
    return Inform("AUCTION LIMIT", text.arg(rules.per_day_limit), {.buttonTapped = {this, offerCoins}});
  }
  if (user.score.coins < rules.listing_fees) return offerCoins();
  if (user.score.cards <= 0) return Inform("INFORMATION", "NO CARDS ARE AVAILABLE TO CREATE AUCTION");
  AuctionCreation::Open(std::exchange(auctionCards, {}));
}

void AuctionViewController::OnViewAllAuction() { OpenIfRegistered("Prefabs/Auction/Auction_Panel"); }
void AuctionViewController::OnViewMyAuction() { OpenIfRegistered("Prefabs/Auction/AuctionListPanel"); }
