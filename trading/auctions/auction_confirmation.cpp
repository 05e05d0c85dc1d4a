#include "trading/auctions/auction_confirmation.h"

#include "api/me.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/play_sound_manager.h"
#include "trading/auctions/auction_creation.h"

void AuctionConfirmation::Open(const CreateAttributes& auction, Callback<> confirmed) {
  auto* view = PopUpView::Open<AuctionConfirmation>("Prefabs/Auction/AuctionConfirmPopUp");
  if (!view) return;
  view->currentPriceValueText->SetText(QString::number(auction.b_price));
  view->buyNowValueText->SetText(QString::number(auction.sn_price));
  view->playerFrontIcon->Show(auction.auctioned_cards.at(0), false);
  view->_Confirmation = std::move(confirmed);
  const int today = Me().auctionBaseData.todays_count;
  if (today >= AuctionCreation::kPaidInFullPerDay)
    view->infoText->SetText(QString("You've already started %1 auctions today. Collectors might not bid more "
                                    "than <color=#FFC500FF>%2 coins</color> on this card.")
                                .arg(today)
                                .arg(AuctionCreation::ValueOf(auction.auctioned_cards.at(0)) / 5));
}

void AuctionConfirmation::ConfirmButtonAction() {
  Destroy(this);
  _Confirmation();
}

void AuctionFeature::Open(Callback<bool> buttonTapped) {
  auto* view = PopUpView::Open<AuctionFeature>("Prefabs/Auction/AuctionFeaturePanel");
  if (!view) return;
  PlaySoundManager::PlaySound(ESoundEffect::generic_popup);
  view->coinText->SetText(QString("%1 COINS").arg(Me().auctionBaseData.feature_fees));
  view->buttonTapped = std::move(buttonTapped);
}

// Features the auction if the user can afford both the listing fee and the extra fee for featuring it.
void AuctionFeature::RightButtonAction() {
  const UserDetailsResponseModel& user = Me();
  const AuctionBaseData& fees = user.auctionBaseData;
  if (user.score.coins < fees.listing_fees + fees.feature_fees)
    return ShowCoinsPopUp("Auction", "HeaderCoins");
  Answer(true);
}

void AuctionFeature::Answer(bool isFeatured) {
  Destroy(this);
  buttonTapped(isFeatured);
}
