/*
 * Declares the auction requests, which return before the reply arrives and report their outcome
 * through the callback.
 */
#pragma once
#include "api/server_calls.h"

// A scoped enum has a fixed underlying type, so this declaration is enough to pass it by value.
enum class EAuctionType;
struct AuctionData;
struct BidBody;
struct BuyNowBody;
struct CreateAuctionBody;
struct FilterBody;

class AuctionCalls : protected ServerCalls {
 public:
  void CreateAuction(CreateAuctionBody body, Callback<bool, const AuctionData&> callback);
  void DeleteAuction(const QString& auction_id, Callback<bool> callback);
  // Loads a page of auctions. Overwrites the keyword in `filterBody` and, if `type` is MyAuction, the sort
  // order.
  void GetAllAuction(FilterBody& filterBody, const QString& timeStamp, const QString& limit,
                     const QString& isFeatured, EAuctionType type, const QString& keyword,
                     Callback<bool, const std::vector<AuctionData>&, bool> callback);
  // Shows no alert after a failure, so the callback must handle it.
  void GetAnAuctionDetails(const QString& auction_id, Callback<bool, const AuctionData&> callback);
  void PlaceAuctionBid(const QString& auction_id, const BidBody& body, Callback<bool> callback);
  void BuyNowAuction(const QString& auction_id, const BuyNowBody& body, Callback<bool> callback);
};
