#pragma once
#include "shell/navigation/base_view.h"
#include "shell/ui/card_face.h"
#include "shell/ui/grid_adapter.h"
#include "trading/auctions/auction_coin_scroll.h"
#include "trading/auctions/auction_status.h"
#include "trading/auctions/bid_item.h"

// The details of an auction: the card, the bids, and buttons to bid or to buy the card right away. The seller
// can delete an auction that has no bids.
class AuctionBidsView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, cardFace)
  PART(UserPicture, sellerPicture)
  PART(AuctionStatus, status)
  PART(AuctionCoinScroll, bidScroll)
  PART(TableView, bidsTable)
  Q_PROPERTY(QString sellerName READ SellerName NOTIFY changed)  // escaped
  Q_PROPERTY(bool isLoaded READ IsLoaded NOTIFY changed)
  Q_PROPERTY(bool isMine READ IsMine NOTIFY changed)
  Q_PROPERTY(bool isNeeded READ IsNeeded NOTIFY changed)  // the user doesn't have the card
  Q_PROPERTY(bool hasBids READ HasBids NOTIFY changed)
  Q_PROPERTY(int currentBidPrice READ CurrentBidPrice NOTIFY changed)
  Q_PROPERTY(int buyNowPrice READ BuyNowPrice NOTIFY changed)
  // the user is being asked to confirm the purchase
  Q_PROPERTY(bool isConfirmingPurchase MEMBER isConfirmingPurchase_ NOTIFY changed)
  // false at first, so that the initial price appears without an animation
  Q_PROPERTY(bool isPriceAnimated MEMBER isPriceAnimated_ NOTIFY changed)
  Q_PROPERTY(bool hasPlacedBid READ HasPlacedBid NOTIFY changed)

 public:
  static void Open(const QString& auctionId);
  // Returns the amounts that the user can bid, in ascending order. The last one is the "buy now" price.
  static std::vector<int> BidsFor(const AuctionData& auction);

  Q_INVOKABLE void PlaceBid();
  Q_INVOKABLE void BuyNow();
  Q_INVOKABLE void DeleteAuction();
  Q_INVOKABLE void CardTapAction();
  Q_INVOKABLE void Leave();

  QVariantMap OnViewDidUnload() override;

 signals:
  void bidPlaced();  // emitted when the server has accepted the user's bid

 protected:
  void OnCreated() override;

 private:
  void SetData(const AuctionData& auction);
  void ReportResult();
  void CheckForNewBids();
  void AnimatePlacedBid();
  struct Deal;
  void ConfirmDeal(const Deal& deal);

  QString SellerName() const;
  bool IsLoaded() const { return !auctionData_._id.isEmpty(); }
  bool IsMine() const;
  bool IsNeeded() const { return auctionData_.card.IsNeeded(); }
  bool HasBids() const { return !auctionData_.bids.empty(); }
  int CurrentBidPrice() const;
  int BuyNowPrice() const { return auctionData_.buy_now_coins; }
  bool HasPlacedBid() const { return Frames::IsRunning(leaveTimer_); }

  QString id_;
  AuctionData auctionData_;
  GridAdapter<AuctionBids, AuctionViewBidItem> bids_;
  bool isConfirmingPurchase_ = false, isPriceAnimated_ = false;
  Frames::Id leaveTimer_ = 0;
  std::weak_ptr<void> purchaseHold_;
};
