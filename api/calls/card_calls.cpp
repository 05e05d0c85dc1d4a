/*
 * Loads lists of cards and packs, and changes the wishlist, the showcase, the kept-safe cards and
 * the opened state of packs. The list methods mostly send a filter as a POST body, marked with
 * Reads() because it changes nothing on the server. Their handlers unpack the reply into the
 * callback's separate arguments, including whether there is a next page. The order of these
 * arguments differs between methods, so check it before reusing a callback.
 */
#include "api/calls/card_calls.h"

#include "api/models/card_back.h"
#include "api/models/card_lists.h"
#include "api/models/filter_body.h"

namespace {

constexpr int kSortByDuplicates = 4;

// Changes the caller's filter in place. With `sortBy` 4, `filterBy` is forced to 1; with another
// value, it stays as the caller set it.
void AddRequiredOptions(FilterBodyAttributes& filter) {
  if (filter.sortBy == kSortByDuplicates) filter.filterBy = 1;
  filter.safe_cards = true;
}

// Loads a page of showcase or vault cards.
void LoadPage(Call call, const FilterBody& filterBody,
              const Callback<bool, const std::vector<Card>&, bool, bool>& callback) {
  // Here `timedOut` comes before `next_page`, while GetAllUserCardMetas() passes them the other
  // way round. Both are bools, so the compiler doesn't notice if they are swapped. Unlike there,
  // the filter is sent exactly as given, without AddRequiredOptions().
  call.Body(filterBody).Reads().NeverSetsClock().Answer<UserCardMetaResponse>([callback](auto& reply) {
    callback(reply.success, reply.data, reply.timedOut, reply.next_page);
  });
}

}  // namespace

void CardCalls::GetAllUserCardMetas(FilterBody& filterBody, int page,
                                    Callback<bool, const QString&, const CardList&, bool, bool> callback) {
  FilterBodyAttributes& filter = filterBody.attributes;
  AddRequiredOptions(filter);
  // Non-empty `collections` replace the caller's `collectionIds`; otherwise those are sent as they
  // are. The change stays in `filterBody` after the call.
  if (!filter.collections.isEmpty()) filter.collectionIds = QStringList(filter.collections);
  Post(Config().remoteConfigURLForUserCardMeta, "?p={}&l=60", page)
      .Body(filterBody)
      .Reads()
      .NeverSetsClock()
      .Answer<UserCardMetaResponse>([=, keyword = filter.keyword](auto& reply) {
        // `keyword` was copied when the request was sent, so it names the search that this reply
        // belongs to, even if the filter has changed since. If "jo" is answered after the user has
        // typed "john", the caller can tell. A failure passes an empty keyword.
        callback(reply.success, reply.success ? keyword : "", reply.data, reply.next_page, reply.timedOut);
      });
}

void CardCalls::GetFriendAllCards(FilterBody& filterBody, const QString& friend_id, int page,
                                  Callback<bool, const CardList&, const QString&, bool, bool> callback) {
  // Adds the same options as for the user's own cards, but a successful reply also updates
  // ServerClock here.
  AddRequiredOptions(filterBody.attributes);
  Post(Config().remoteConfigURLForUserCardMeta, "?p={}&l=60&u_id={}", page, friend_id)
      .Body(filterBody)
      .Reads()
      .Answer<UserCardMetaResponse>([=, keyword = filterBody.attributes.keyword](auto& reply) {
        callback(reply.success, reply.data, reply.success ? keyword : "", reply.next_page, reply.timedOut);
      });
}

void CardCalls::GetAllUserNeedCards(
    const CardBody& cardBody, const QString& timeStamp, const QString& page,
    Callback<bool, const std::vector<MetaCards>&, const QString&, bool, bool> callback) {
  Post(Config().remoteConfigURLForStaging, "/v3/fetchCardMetas?t={}&l=60&p={}", timeStamp, page)
      .Body(cardBody)
      .Reads()
      .NeverSetsClock()
      .Answer<CollectionCardResponse>([=, keyword = cardBody.attributes.keyword](auto& reply) {
        // The cards are nested one level deeper than in the other lists, in `data.userNeedCards`.
        // As there, a failure gives an empty keyword.
        callback(reply.success, reply.data.userNeedCards, reply.success ? keyword : "", reply.next_page,
                 reply.timedOut);
      });
}

void CardCalls::GetUserCardIDsFromMeta(const UserCardMetaBody& body, const QString& user_id, int limit,
                                       Callback<bool, const CardList&, bool> callback) {
  // The page is fixed at 0, so a larger `limit` is the way to get more cards. The clock is updated
  // even by a failure reply. The overload below differs only in the type of its body.
  Post(Config().remoteConfigURLForPurchaseWithCoin, "/v7/user/cards?p=0&u_id={}&l={}", user_id, limit)
      .Body(body)
      .Reads()
      .AlwaysSetsClock()
      .Answer(callback);
}
void CardCalls::GetUserCardIDsFromMeta(const UserCardBody& body, const QString& user_id, int limit,
                                       Callback<bool, const CardList&, bool> callback) {
  Post(Config().remoteConfigURLForPurchaseWithCoin, "/v7/user/cards?p=0&u_id={}&l={}", user_id, limit)
      .Body(body)
      .Reads()
      .AlwaysSetsClock()
      .Answer(callback);
}

void CardCalls::GetCardBackDetail(const QString& card_meta_id,
                                  Callback<bool, const CardBackDetail&> callback) {
  // Only the statuses 401 (not authorized) and 426 (upgrade required) show an alert. After a 404,
  // for example, the callback just gets `false` and must deal with it.
  Get(Config().remoteConfigURLForCardBack, "/api/cardback/details?cardId={}", card_meta_id)
      .AlertsFor([](int status) { return status == 401 || status == 426; })
      .Answer(callback);
}

void CardCalls::WishlistUserCard(const QString& card_meta_id, Callback<bool> callback) {
  // Adding and removing use the same URL and differ in the verb, POST or DELETE. Neither offers a
  // retry, so after a timeout `false` doesn't prove that the wishlist is unchanged.
  Post(Config().remoteConfigURLForPurchaseWithCoin, "/user/wishlist/{}", card_meta_id)
      .NeverSetsClock()
      .Answer(callback);
}
void CardCalls::RemoveWishlistUserCard(const QString& card_meta_id, Callback<bool> callback) {
  Delete(Config().remoteConfigURLForPurchaseWithCoin, "/user/wishlist/{}", card_meta_id)
      .NeverSetsClock()
      .Answer(callback);
}

void CardCalls::GetAllWishlistCard(int page, const QString& keyword,
                                   Callback<bool, const CardList&, bool, bool> callback) {
  Get(Config().remoteConfigURLForPurchaseWithCoin, "/user/wishlist?t=&l=60&p={}[&keyword={}]", page, keyword)
      .NeverSetsClock()
      .Answer<UserCardMetaResponse>(
          [=](auto& reply) { callback(reply.success, reply.data, reply.next_page, reply.timedOut); });
}

void CardCalls::GetFriendAllWishlistCards(const QString& friend_id, const QString& timestamp,
                                          Callback<bool, const CardList&, const QString&> callback) {
  Get(Config().remoteConfigURLForPurchaseWithCoin, "/wishlist/{}?t={}&l=60", friend_id, timestamp)
      .Answer<UserCardMetaResponse>([=](auto& reply) {
        // Passes on the creation time of the last card in the list. The check is needed because
        // back() must not be called on an empty list, which is also what a failure leaves.
        callback(reply.success, reply.data, reply.data.empty() ? "" : reply.data.back().created_date_time);
      });
}

void CardCalls::AddKeepSafeUserCard(const QString& card_id, Callback<bool> callback) {
  // As with the showcase below, PUT sets the mark and DELETE on the same URL removes it. The
  // callback learns only whether the call succeeded, not why it failed.
  Put(Config().remoteConfigURLForPurchaseWithCoin, "/user-inventory/keepsafe/cards/{}", card_id)
      .NeverSetsClock()
      .Answer(callback);
}
void CardCalls::RemoveKeepSafeUserCard(const QString& card_id, Callback<bool> callback) {
  Delete(Config().remoteConfigURLForPurchaseWithCoin, "/user-inventory/keepsafe/cards/{}", card_id)
      .NeverSetsClock()
      .Answer(callback);
}
void CardCalls::AddShowcaseUserCard(const QString& card_id, Callback<bool> callback) {
  Put(Config().remoteConfigURLForPurchaseWithCoin, "/user-inventory/showcase/cards/{}", card_id)
      .NeverSetsClock()
      .Answer(callback);
}
void CardCalls::RemoveShowcaseUserCard(const QString& card_id, Callback<bool> callback) {
  Delete(Config().remoteConfigURLForPurchaseWithCoin, "/user-inventory/showcase/cards/{}", card_id)
      .NeverSetsClock()
      .Answer(callback);
}

void CardCalls::GetAllShowcaseCards(int page, const FilterBody& filterBody,
                                    Callback<bool, const CardList&, bool, bool> callback) {
  LoadPage(Post(Config().remoteConfigURLForUserCardMeta, "?p={}&l=60&show_case=true", page), filterBody,
           callback);
}
void CardCalls::GetOtherUserShowcaseCards(const QString& user_id, const FilterBody& filterBody,
                                          Callback<bool, const CardList&, bool, bool> callback) {
  // Requests page 0 only, although the callback still learns whether there is another page.
  LoadPage(Post(Config().remoteConfigURLForUserCardMeta, "?u_id={}&l=60&p=0&show_case=true", user_id),
           filterBody, callback);
}
void CardCalls::GetAllKeepsafeCards(int page, const FilterBody& filterBody,
                                    Callback<bool, const CardList&, bool, bool> callback) {
  // Differs from the showcase request only in the query's flag, so the callback's arguments have
  // the same order.
  LoadPage(Post(Config().remoteConfigURLForUserCardMeta, "?p={}&l=60&keep_safe=true", page), filterBody,
           callback);
}

void CardCalls::GetUserPacks(const QString& timeStamp, int limit,
                             Callback<bool, const std::vector<PackDetail>&, int, bool> callback) {
  // `count` comes from the reply itself and is passed on separately, so it needn't equal the
  // number of packs in `data`.
  Get(Config().remoteConfigURLForPurchaseWithCoin, "/v2/user/packs?t={}&l={}", timeStamp, limit)
      .Answer<PackResponse>(
          [=](auto& reply) { callback(reply.success, reply.data, reply.count, reply.timedOut); });
}

void CardCalls::UpdatePackStatusForPackId(const QStringList& packIds, bool is_fotl,
                                          Callback<bool, const CardList&> callback, bool isQuiet) {
  // `is_opened` is fixed at 1, so this method can mark packs as opened but not reverse it.
  // `is_fotl` is left out unless it is true, rather than sent as false.
  Json attributes{{"is_opened", 1}, {"pack_ids", packIds}};
  if (is_fotl) attributes["is_fotl"] = true;
  // A lost reply would also lose the cards that it lists. The retry sends the identical request,
  // so that the callback can still get them. `isQuiet` turns off the alerts for all failure
  // statuses.
  Put(Config().remoteConfigURLForPurchaseWithCoin, "/v3/user/packs")
      .Body(Json{{"attributes", attributes}})
      .AlertsFor([=](int) { return !isQuiet; })
      .OffersRetry(callback)
      .Answer(callback);
}
