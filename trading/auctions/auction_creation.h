#pragma once
#include "api/models/auction.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/pointing_hand.h"
#include "trading/auctions/auction_coin_scroll.h"
#include "trading/cards_table_view.h"
#include "trading/open_trade_central_animation_handler.h"
#include "trading/trade_composer.h"

// Lets the user create an auction by choosing a card, a minimum bid and a "buy now" price.
class AuctionCreation : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(CardsTableView, haveCardsTableView)
  PART(AuctionCoinScroll, baseScroll)
  PART(AuctionCoinScroll, sellScroll)
  PART(OpenTradeCentralAnimationHandler, centralAnimationHandler)
  PART(PointingHand, tutorial)  // guides the user through their first auction
  Q_PROPERTY(AuctionCreation::Step status MEMBER status NOTIFY changed)
  Q_PROPERTY(int listingFee READ ListingFee CONSTANT)

 public:
  enum Step { NotPlacedCard, PlacedCard, BaseValueSet };
  Q_ENUM(Step)
  // Returns the price that collectors (users simulated by the server) pay for a card that isn't featured.
  // After `kPaidInFullPerDay` auctions on the same day, they only pay a fifth of it.
  static int ValueOf(const Card& card) { return 100 * card.multiplier * card.multiplier; }
  static constexpr int kPaidInFullPerDay = 10;
  static void Open(const std::vector<Card>& proposed);
  LeaveQuestion AskBeforeLeaving(BarPart part) override { return TradeComposer::DiscardQuestion(part); }

 protected:
  void OnCreated() override;

 private:
  static int ListingFee();
  void SetStatus(Step step);
  void OnCardChanged();
  void BaseScrollMoved(int minimumBid);
  void SellScrollMoved(int price);
  void OnCentralAction();
  void UpdateTutorial();
  void ShowConfirmationAlert();
  void CreateAuction(CreateAttributes auction, bool isFeatured);

  Step status = NotPlacedCard;
  // The "buy now" price while it is being raised automatically, otherwise 0. It lets SellScrollMoved() ignore
  // changes that the user didn't make.
  int autoRaisedPrice = 0;
};
