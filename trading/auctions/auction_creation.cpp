#include "trading/auctions/auction_creation.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/engagement_service.h"
#include "shell/game_manager.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase_item.h"
#include "trading/auctions/auction_confirmation.h"

namespace {

const QString kTutorialShown = "AuctionTutorialShown";

void Report(const AuctionData& auction, int featureFee) {
  EngagementService::Send("install", "AuctionCreation", {{"status", "success"}});
  AnalyticsManager::FireAnalyticsEvent("AuctionCreation",
                                       {{"AuctionId", auction._id},
                                        {"CardId", auction.card.card_id},
                                        {"MinimumBid", QString::number(auction.b_price)},
                                        {"BuyPrice", QString::number(auction.buy_now_coins)},
                                        {"Featured", auction.is_featured ? "True" : "False"},
                                        {"FeatureAmount", QString::number(featureFee)},
                                        {"CoinBalance", QString::number(Me().score.coins)}});
}

}  // namespace

int AuctionCreation::ListingFee() { return Me().auctionBaseData.listing_fees; }

void AuctionCreation::Open(const std::vector<Card>& proposed) {
  auto* view = UIManager::Instance()->CreateSubScreen<AuctionCreation>("Prefabs/Auction/AuctionPanel");
  if (!view) return;
  view->haveCardsTableView->SetSource({.from = SideSource::Own, .moduleType = EPickFor::Auction});
  view->haveCardsTableView->selected->SetCards(1, proposed);
  // Once the user knows the screen, shows both prices of a proposed card at once.
  if (view->status == PlacedCard && Preferences::Has(kTutorialShown)) view->SetStatus(BaseValueSet);
  AnalyticsManager::FireActivity("AuctionDetails");
  AnalyticsManager::FirePage("Auction_Create");
}

void AuctionCreation::OnCreated() {
  connect(haveCardsTableView->selected, &SelectedCards::changed, this, &AuctionCreation::OnCardChanged);
  connect(baseScroll, &AuctionCoinScroll::scrollMoved, this, &AuctionCreation::BaseScrollMoved);
  connect(sellScroll, &AuctionCoinScroll::scrollMoved, this, &AuctionCreation::SellScrollMoved);
  connect(centralAnimationHandler, &Button::clicked, this, &AuctionCreation::OnCentralAction);
  const TableView* grid = haveCardsTableView->grid->list->tableView;
  // the tutorial points at the first card as soon as it has loaded
  connect(grid, &TableView::pendingChanged, this, &AuctionCreation::UpdateTutorial);
  connect(grid, &ScrollView::isMovingChanged, tutorial, &PointingHand::Hide);
}

void AuctionCreation::SetStatus(Step step) {
  using enum OpenTradeCentralAnimationHandler::Icon;
  status = step;
  centralAnimationHandler->SetCentralIcons(step == NotPlacedCard ? Quarv
                                           : step == PlacedCard  ? RightArrow
                                                                 : CheckMark);
  UpdateTutorial();
  emit changed();
}

// Resets both prices whenever the selected card changes: the minimum bid to its lowest value, and the "buy
// now" price to twice the card's value. At or below its value, a collector would buy the card right away.
void AuctionCreation::OnCardChanged() {
  const std::vector<Card> cards = haveCardsTableView->selected->Cards();
  SetStatus(NotPlacedCard);
  baseScroll->SetValues(PricesFrom(100, 7500), 100);
  const int price = cards.empty() ? 200 : qMax(200, 2 * ValueOf(cards[0]));
  sellScroll->SetValues(PricesFrom(200), PricesFrom(200, price).back());
  if (cards.empty()) return;
  // close the list of copies, because only one copy can be sold per auction
  if (BackHandler* copies = BackHandler::Find(BackPriority::Copies)) copies->OnBack();
  SetStatus(PlacedCard);
}

// Raises the "buy now" price if necessary, because it must be higher than the minimum bid.
void AuctionCreation::BaseScrollMoved(int minimumBid) {
  if (status == NotPlacedCard) return;  // OnCardChanged() is resetting the prices
  const std::vector<int>& prices = sellScroll->Values();
  if (minimumBid >= sellScroll->SelectedCoinValue()) {
    const auto next = std::ranges::upper_bound(prices, minimumBid);
    autoRaisedPrice = *next;
    sellScroll->MoveTo(int(next - prices.begin()));
  }
  if (status == PlacedCard) SetStatus(BaseValueSet);
}

// Completes the tutorial once the user has set the "buy now" price.
void AuctionCreation::SellScrollMoved(int price) {
  if (status != BaseValueSet || price == std::exchange(autoRaisedPrice, 0)) return;
  Preferences::Set(kTutorialShown, 1);
  SetStatus(BaseValueSet);
}

void AuctionCreation::OnCentralAction() {
  if (status == PlacedCard)
    SetStatus(BaseValueSet);
  else if (status == BaseValueSet)
    ShowConfirmationAlert();
}

void AuctionCreation::UpdateTutorial() {
  if (Preferences::Has(kTutorialShown)) return tutorial->Hide();
  if (const auto* filter = haveCardsTableView->grid->FilterPanel())
    connect(filter, &CommonFilterAndSort::changed, tutorial, &PointingHand::Hide, Qt::UniqueConnection);
  QQuickItem* const firstCard = haveCardsTableView->grid->list->tableView->CellAt(0);
  QQuickItem* const targets[] = {FindNamedBelow(firstCard, "pick"), baseScroll, sellScroll};
  static constexpr const char* kHints[] = {"TAP + TO SELL THIS CARD", "SET THE MINIMUM BID",
                                           "SET YOUR BUY NOW PRICE"};
  targets[status] ? tutorial->PointAt(targets[status], kHints[status]) : tutorial->Hide();
}

void AuctionCreation::ShowConfirmationAlert() {
  const CreateAttributes auction{.auctioned_cards = haveCardsTableView->selected->Cards(),
                                 .b_price = baseScroll->SelectedCoinValue(),
                                 .sn_price = sellScroll->SelectedCoinValue(),
                                 .feature_auction_cost = Me().auctionBaseData.feature_fees,
                                 .nick_name = Me().nick_name};
  if (auction.b_price >= auction.sn_price)
    return Inform("WARNING", "BUY NOW PRICE SHOULD BE GREATER THAN THE MINIMUM PRICE");
  if (Me().score.coins < ListingFee()) return ShowCoinsPopUp("Auction", "HeaderCoins");
  Preferences::Set(kTutorialShown, 1);
  tutorial->Hide();
  const auto answered = [=, this](bool isFeatured) { CreateAuction(auction, isFeatured); };
  const auto confirmed = [=, this] {
    // Collectors pay up to 100 coins more for featured cards. That doesn't help if they buy the card right
    // away or won't pay the minimum bid anyway, nor once the full price is no longer paid.
    const int value = ValueOf(auction.auctioned_cards[0]);
    if (Me().auctionBaseData.todays_count >= kPaidInFullPerDay || auction.sn_price <= value ||
        auction.b_price > value + 100)
      return answered(false);
    AuctionFeature::Open({this, answered});
  };
  AuctionConfirmation::Open(auction, {this, confirmed});
}

void AuctionCreation::CreateAuction(CreateAttributes auction, bool isFeatured) {
  GameManager* game = GameManager::GetInstance();
  const int featureFee = auction.feature_auction_cost;
  auction.is_featured = isFeatured;
  CoinPurchase purchase;
  purchase.price = ListingFee() + (isFeatured ? featureFee : 0);
  purchase.source = "Auction";
  purchase.send = [=](const Callback<bool>& answered) {
    const auto created = [=](bool success, const AuctionData& newAuction) {
      answered(success);
      if (success) Report(newAuction, featureFee);
    };
    CreateAuctionBody body;
    body.attributes = auction;
    APIHandler::GetInstance()->CreateAuction(body, {game, created});
  };
  const auto ended = [](bool success) {
    if (success) UIManager::Instance()->DismissAllSubviews();
  };
  PurchaseWithCoins(purchase, {this, ended});
}
