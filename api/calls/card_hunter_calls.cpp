/*
 * Builds the requests of the card hunt and hands each outcome to a callback. A method picks an
 * endpoint from Config(), fills in the URL or a body, sets options on the call, and ends the chain
 * with Answer(). Where the caller needs something other than the parsed reply, a lambda converts
 * it first. Nothing is remembered between calls, so the caller must pass the venue and card IDs
 * along itself.
 */
#include "api/calls/card_hunter_calls.h"

#include "api/models/card.h"
#include "api/models/card_hunter.h"

void CardHunterCalls::GetCardHunterSettings(Callback<bool, const CardhunterSettings&> callback) {
  Get(Config().CardHunterSettings).WithoutAlerts().Answer(callback);
}

void CardHunterCalls::GetUserInstantCardVenu(float latitude, float longitude,
                                             Callback<bool, const std::vector<CardHunterPoints>&> callback) {
  Get(Config().CardHunterUserInstantCardVenu, "{}/{}", latitude, longitude).NeverSetsClock().Answer(callback);
}

void CardHunterCalls::GetFeaturePoints(float latitude, float longitude,
                                       Callback<bool, bool, const std::vector<CardHunterPoints>&> callback) {
  Get(Config().GetFeaturePoints, "{}/{}", latitude, longitude)
      .NeverSetsClock()
      .Answer<std::vector<CardHunterPoints>>([callback](auto& reply) {
        // A status of 0 means that no reply arrived, so it doesn't count as a server error, and
        // neither do 200, 401 and 426. For example, 500 gives true, but 0 and 401 give false.
        const bool isServerError =
            reply.status && reply.status != 200 && reply.status != 401 && reply.status != 426;
        callback(reply.success, isServerError, reply.data);
      });
}

void CardHunterCalls::GetCardHunterUserDetails(Callback<bool, const Combo&> callback) {
  // The reply is parsed as CoverCountDetails, but the callback gets only its `combo`.
  Get(Config().GetUserDetails).Answer<CoverCountDetails>([callback](auto& reply) {
    callback(reply.success, reply.data.combo);
  });
}

void CardHunterCalls::ClaimCovers(Callback<bool, const ClaimCoverResponseData&> callback) {
  // Claiming is a GET request that has an effect on the server, hence Changes().
  Get(Config().ClaimCovers).Changes().OffersRetry(callback).Answer(callback);
}

void CardHunterCalls::ReduceCoversToUser(int coverType, Callback<bool> callback) {
  // One counter is set to 1 per call: `b_cvrs` if `coverType` is 0, `i_cvrs` for any other value.
  CoverBody body;
  (coverType ? body.attributes.i_cvrs : body.attributes.b_cvrs) = 1;
  Post(Config().ReduceCoversToUser).Body(body).AlertTitle("Information").Answer(callback);
}

void CardHunterCalls::PurchaseCover(const QString& comboId, int quantity, Callback<bool> callback) {
  PurchaseCoverBody body;
  body.attributes.item_id = comboId;
  body.attributes.quantity = quantity;
  Post(Config().purchaseCover).Body(body).OffersRetry(callback).Answer(callback);
}

void CardHunterCalls::LockCard(const QString& venueId, Callback<bool, const Card&, bool> callback) {
  Get(Config().LockCard, "{}/card", venueId)
      .Changes()
      .NeverSetsClock()
      .AlertTitle("Information")
      .Answer(callback);
}

void CardHunterCalls::CaptureCard(const QString& venue, const QString& card, Callback<bool, bool> callback) {
  Post(Config().CaptureCard, "{}/card/{}/capture", venue, card)
      .NeverSetsClock()
      .AlertTitle("Information")
      .OffersRetry(callback)
      .Answer(callback);
}
