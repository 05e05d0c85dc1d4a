/*
 * Sends the requests for creating, listing, bidding on, buying and deleting auctions. Requests
 * that change an auction offer a retry after a timeout, while the list and detail requests report
 * the failure directly. Creating, bidding and buying update ServerClock after the callback, so the
 * callback still sees the old clock.
 */
#include "api/calls/auction_calls.h"

#include "api/models/auction.h"
#include "api/models/filter_body.h"

void AuctionCalls::CreateAuction(CreateAuctionBody body, Callback<bool, const AuctionData&> callback) {
  // Stores the result of CardId() in the field, so that it is part of the JSON that Body() writes.
  // `body` is a copy, so the caller's cards stay unchanged.
  for (Card& card : body.attributes.auctioned_cards) card.cardId = card.CardId();
  Post(Config().remoteConfigURLForAuction)
      .Body(body)
      .SetsClockAfterCallback()
      .OffersRetry(callback)
      .Answer(callback);
}

void AuctionCalls::DeleteAuction(const QString& auction_id, Callback<bool> callback) {
  Delete(Config().remoteConfigURLForAuction, "/{}/delete", auction_id).OffersRetry(callback).Answer(callback);
}

void AuctionCalls::GetAllAuction(FilterBody& filterBody, const QString& timeStamp, const QString& limit,
                                 const QString& isFeatured, EAuctionType type, const QString& keyword,
                                 Callback<bool, const std::vector<AuctionData>&, bool> callback) {
  filterBody.attributes.keyword = keyword;
  // The user's own auctions have a separate URL and a fixed sort order, and `isFeatured` is
  // ignored for them. Both branches send the filter with PUT, so Reads() marks them as read-only.
  if (type == EAuctionType::MyAuction) {
    filterBody.attributes.sortBy = 1;
    filterBody.attributes.sortOrder = 2;
    Put(Config().remoteConfigURLForMyAuction, "?l={}&t={}", limit, timeStamp)
        .Body(filterBody)
        .Reads()
        .Answer(callback);
  } else {
    Put(Config().remoteConfigURLForAuction, "?featured={}&l={}&t={}", isFeatured, limit, timeStamp)
        .Body(filterBody)
        .Reads()
        .Answer(callback);
  }
}

void AuctionCalls::GetAnAuctionDetails(const QString& auction_id,
                                       Callback<bool, const AuctionData&> callback) {
  Get(Config().remoteConfigURLForAuction, "/{}", auction_id)
      .WithoutAlerts()
      .NeverSetsClock()
      .Answer(callback);
}

void AuctionCalls::PlaceAuctionBid(const QString& auction_id, const BidBody& body, Callback<bool> callback) {
  Post(Config().remoteConfigURLForAuction, "/{}/bid", auction_id)
      .Body(body)
      .SetsClockAfterCallback()
      .OffersRetry(callback)
      .Answer(callback);
}

void AuctionCalls::BuyNowAuction(const QString& auction_id, const BuyNowBody& body, Callback<bool> callback) {
  Post(Config().remoteConfigURLForAuction, "/{}/buyNow", auction_id)
      .Body(body)
      .SetsClockAfterCallback()
      .OffersRetry(callback)
      .Answer(callback);
}
