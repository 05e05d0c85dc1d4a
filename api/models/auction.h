#pragma once
#include "api/models/card.h"
#include "api/models/request_body.h"
#include "api/models/user.h"

enum class EAuctionType { AllAuction, FeaturedAuction, MyAuction };

struct AuctionBids {
  FIELD(QString, _id)
  FIELD(int, bid_coins)
  FIELD(QString, status)  // "waiting", "rejected" (lost), "successful" (won) or "buyer" (bought instantly)
  FIELD(BaseUserDetails, user_info)
};

struct AuctionData {
  FIELD(QString, _id)
  FIELD(int, b_price)        // starting price
  FIELD(int, cur_bid_coins)  // the highest bid so far
  FIELD(int, buy_now_coins)
  FIELD(qint64, updated_at)
  FIELD(qint64, expires_at)
  FIELD(QString, status)             // "completed" if sold, "expired" if not
  FIELD(BaseUserDetails, user_info)  // the seller
  FIELD(bool, is_featured)
  FIELD(Card, card)
  FIELD(std::vector<AuctionBids>, bids)
  FIELD(int, sale_fees)
  FIELD(int, final_coins_trnsfr)  // coins that the seller receives
};

struct CreateAttributes {
  FIELD(std::vector<Card>, auctioned_cards)
  FIELD(int, b_price)
  FIELD(int, sn_price)  // "buy now" price
  FIELD(bool, is_featured)
  FIELD(int, feature_auction_cost)
  FIELD(QString, nick_name)
};

struct CreateAuctionBody : RequestBody<CreateAttributes> {};

struct BidAttributes {
  FIELD(int, bid_coins)
};

struct BidBody : RequestBody<BidAttributes> {};

struct BuyNowAttributes {
  FIELD(int, buy_now_price)
};

struct BuyNowBody : RequestBody<BuyNowAttributes> {};
