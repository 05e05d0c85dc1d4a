#include "trading/auctions/auction_bids_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/filter_body.h"
#include "collection/big_card_view.h"
#include "engine/markup.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/data_handler.h"
#include "shell/engagement_service.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase_item.h"

static const QString kDealQuestion = "Prefabs/Auction/DealQuestion";

void AuctionBidsView::Open(const QString& auctionId) {
  auto* view = UIManager::Instance()->CreateSubScreen<AuctionBidsView>("Prefabs/Auction/AuctionBidPanel");
  if (!view) return;
  view->id_ = auctionId;
  view->bids_.Restart();
}

void AuctionBidsView::OnCreated() {
  bids_.fetch = [this](const auto& page) {
    const auto answer = [=, this](bool success, const AuctionData& auction) {
      if (success) SetData(auction);
      page.Answer(success, auctionData_.bids, false);
    };
    APIHandler::GetInstance()->GetAnAuctionDetails(id_, {this, answer});
  };
  bids_.key = [](const AuctionBids& bid) { return bid._id; };
  const auto bind = [this](AuctionViewBidItem* item, const AuctionBids& bid, int index) {
    const bool isOver = status->GetState() == AuctionStatus::Completed;
    item->SetIcon(bid, index ? "" : isOver ? "BUYER" : "BEST BID", CurrentBidPrice());
  };
  bids_.Show(bidsTable, bind);
  constexpr double kInterval = 10;
  Frames::Every(this, kInterval, [this] {
    if (isVisible()) CheckForNewBids();
  });
}

// Updates the screen if there is a new bid or the auction has ended.
void AuctionBidsView::CheckForNewBids() {
  if (!IsLoaded() || status->GetState() > AuctionStatus::Validating) return;
  const auto answer = [this](bool success, const AuctionData& auction) {
    if (!success ||
        (auction.bids.size() == auctionData_.bids.size() && auction.status == auctionData_.status))
      return;
    isPriceAnimated_ = true;
    SetData(auction);
    bids_.Begin(auctionData_.bids, false);
  };
  APIHandler::GetInstance()->GetAnAuctionDetails(id_, {this, answer});
}

void AuctionBidsView::SetData(const AuctionData& auction) {
  auctionData_ = auction;
  std::ranges::stable_sort(auctionData_.bids, std::greater(), &AuctionBids::bid_coins);
  cardFace->Show(auction.card, false);
  sellerPicture->Load(auction.user_info.profile_picture, auction.user_info.nick_name);
  status->Show(auction);
  // Keeps the selected amount as long as it is a valid bid.
  const std::vector<int> bids = BidsFor(auctionData_);
  if (bids != bidScroll->Values()) bidScroll->SetValues(bids, qMax(bids[0], bidScroll->SelectedCoinValue()));
  emit changed();
  ReportResult();
  // reload the user's coin balance, which the auction may have changed
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true);
}

QString AuctionBidsView::SellerName() const {
  return Markup::Escape(auctionData_.user_info.nick_name.toUpper());
}

bool AuctionBidsView::IsMine() const { return auctionData_.user_info.user_id == Me().user_id; }

int AuctionBidsView::CurrentBidPrice() const {
  return HasBids() ? auctionData_.bids[0].bid_coins : auctionData_.b_price;
}

std::vector<int> AuctionBidsView::BidsFor(const AuctionData& auction) {
  int lowest = auction.b_price;
  for (const AuctionBids& bid : auction.bids) lowest = qMax(lowest, bid.bid_coins + 1);
  std::vector<int> bids = PricesFrom(lowest, auction.buy_now_coins - 1);
  bids.push_back(auction.buy_now_coins);
  return bids;
}

// If the auction has ended, reports the result to analytics and, once per device, shows it to the seller.
void AuctionBidsView::ReportResult() {
  const bool isSold = status->GetState() == AuctionStatus::Completed;
  if (!isSold && status->GetState() != AuctionStatus::Expired) return;
  const AuctionData& auction = auctionData_;
  QVariantMap event{{"Status", auction.status}};
  if (isSold) {
    event.insert({{"AuctionId", auction._id},
                  {"BidsCount", QString::number(auction.bids.size())},
                  {"CoinsTransfered", auction.final_coins_trnsfr}});
    EngagementService::Send("install", "AuctionCompletion", {{"status", "success"}});
    if (auction.cur_bid_coins <= auction.buy_now_coins)
      event["Action"] = auction.cur_bid_coins == auction.buy_now_coins ? "BuyPrice" : "BidPrice";
  }
  AnalyticsManager::FireAnalyticsEvent("AuctionCompletion", event);

  const QString key = "Auction" + auction._id;
  if (!IsMine() || Preferences::Int(key) == 1) return;
  Preferences::Set(key, 1);
  if (!isSold)
    return Inform(
        "AUCTION INFO",
        QString("This Auction is EXPIRED\n<color=#FFC500FF>%1%</color> Auction listing fee \nhas been "
                "refunded")
            .arg(Me().auctionBaseData.no_bid_refund_per));
  AnalyticsManager::FireAnalyticsEvent("CoinsAcquisition",
                                       {{"Source", "AUCTION"}, {"Amount", auction.final_coins_trnsfr}});
  const QString text =
      "This Auction is Successfully Completed\n"
      "Auction Sale Price - <color=#FFC500FF>%1</color> COINS\n"
      "Auction Cut - <color=#FFC500FF>%2</color> COINS\n"
      "Coins Transferred - <color=#FFC500FF>%3</color> COINS\n"
      "They're already in your balance";
  Inform("AUCTION INFO",
         text.arg(auction.cur_bid_coins).arg(auction.sale_fees).arg(auction.final_coins_trnsfr),
         {.isImageRequired = true});
}

// A bid or purchase that the user must confirm.
struct AuctionBidsView::Deal {
  int coins;
  QString question;          // %1 is the number of coins
  QString action, coinsKey;  // for analytics
  std::function<void(Callback<bool>)> send;
  std::function<void()> done;
  Hold buttonHold;  // if set, hides the BUY NOW button until the dialog closes
};

void AuctionBidsView::ConfirmDeal(const Deal& deal) {
  GameManager* game = GameManager::GetInstance();
  // A user who already has the highest bid gets it refunded, so they pay only the difference.
  const bool isLeading = HasBids() && auctionData_.bids[0].user_info.user_id == Me().user_id;
  const int price = deal.coins - (isLeading ? CurrentBidPrice() : 0);
  if (Me().score.coins < price) return ShowCoinsPopUp("Auction", "HeaderCoins");

  const auto ended = [view = QPointer(this), id = id_, deal](bool success) {
    if (!success) {  // the auction may have changed, so reload it
      if (view) view->bids_.Restart();
      return;
    }
    EngagementService::Send("install", "AuctionAction", {{"status", "success"}});
    AnalyticsManager::FireAnalyticsEvent("AuctionAction",
                                         {{"AuctionId", id},
                                          {"Action", deal.action},
                                          {deal.coinsKey, QString::number(deal.coins)},
                                          {"CoinBalance", QString::number(Me().score.coins)}});
    deal.done();
  };
  const auto pay = [=] {
    PurchaseWithCoins({.price = price, .source = "Auction", .send = deal.send}, {game, ended});
  };
  const QString hint = isLeading ? "YOU ALREADY HAVE THE BEST BID.\n" : "";
  Confirm("CONFIRMATION", hint + deal.question.arg(deal.coins), {"CANCEL", "CONFIRM"}, {this, pay},
          {.path = kDealQuestion, .picture = cardFace->Front(), .cover = deal.buttonHold});
}

// Plays the animation for the user's new bid, then returns to the list of auctions.
void AuctionBidsView::AnimatePlacedBid() {
  constexpr double kCoinFlight = 0.8, kTotal = 2.6;
  Frames::After(this, kCoinFlight, [this] { CheckForNewBids(); });
  leaveTimer_ = Frames::After(this, kTotal, [this] { Leave(); });
  emit bidPlaced();
  emit changed();
}

void AuctionBidsView::Leave() { UIManager::Instance()->BackToPreviousScreen(); }

QVariantMap AuctionBidsView::OnViewDidUnload() {
  Frames::Stop(leaveTimer_);
  return {};
}

void AuctionBidsView::PlaceBid() {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  const int coins = bidScroll->SelectedCoinValue();
  if (!HasBids() && coins < CurrentBidPrice())
    return Inform("WARNING", "YOU CAN'T PLACE A LOWER BID THAN MINIMUM BID");
  if (HasBids() && coins <= CurrentBidPrice())
    return Inform("WARNING", "YOU CAN ONLY PLACE A GREATER BID THAN CURRENT BID");
  if (coins >= BuyNowPrice()) return BuyNow();
  BidBody bid;
  bid.attributes.bid_coins = coins;
  const auto placeBid = [bid, id = id_](auto answered) {
    APIHandler::GetInstance()->PlaceAuctionBid(id, bid, answered);
  };
  ConfirmDeal({.coins = coins,
               .question = "YOU ARE ABOUT TO PLACE BID OF <color=#FFC500FF>%1</color> COINS",
               .action = "BidPlaced",
               .coinsKey = "BidAmount",
               .send = placeBid,
               .done = [=, view = QPointer(this)] {
                 game->OnBidPlaced();
                 game->dataHandler->GetUpdatedUserDetails(true);
                 if (view) view->AnimatePlacedBid();
               }});
}

void AuctionBidsView::BuyNow() {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  BuyNowBody purchase;
  purchase.attributes.buy_now_price = BuyNowPrice();
  const auto buy = [purchase, id = id_](auto answered) {
    APIHandler::GetInstance()->BuyNowAuction(id, purchase, answered);
  };
  const auto hideButton = [this](bool isBuying) {
    isConfirmingPurchase_ = isBuying;
    emit changed();
  };
  ConfirmDeal({.coins = BuyNowPrice(),
               .question = "YOU ARE ABOUT TO BUY CARD IN AUCTION FOR <color=#FFC500FF>%1</color> COINS",
               .action = "BuyPrice",
               .coinsKey = "BuyAmount",
               .send = buy,
               .done =
                   [=, view = QPointer(this), card = cardFace->Front()] {
                     game->OnNewCards();
                     if (view) UIManager::Instance()->DismissAllSubviews();
                     Inform("CONFIRMATION", "CARD HAS BEEN ADDED TO YOUR COLLECTION",
                            {.path = kDealQuestion, .picture = card});
                   },
               .buttonHold = TakeHold(purchaseHold_, {this, hideButton})});
}

void AuctionBidsView::DeleteAuction() {
  const auto deleted = [](bool success) {
    if (success) UIManager::Instance()->DismissAllSubviews();
  };
  QString question = "DO YOU WANT TO DELETE AUCTION?\nYOU WILL LOSE YOUR LISTING FEE";
  if (auctionData_.is_featured) question += " AND FEATURE FEE";
  Confirm(
      "DELETE", question, {"CANCEL", "PROCEED"},
      {this, [=, this] { APIHandler::GetInstance()->DeleteAuction(id_, WithScreenBlocked(this, deleted)); }},
      {.isLeftDefault = true});
}

void AuctionBidsView::CardTapAction() {
  Card card = auctionData_.card;
  card.haveIt |= !card.IsNeeded();
  BigCardView::Open(card, kViewOnly);
}
