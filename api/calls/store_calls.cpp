/*
 * Loads the store's albums, brands, packs, boxes, coins and deals, and buys packs or boxes with
 * coins. Where a callback needs only parts of a reply, Answer<>() names the reply's type and a
 * lambda picks out the fields. Those lambdas hold a copy of the callback, so it stays usable after
 * the method has returned. Purchases keep the reply's data on errors, because a refusal can carry
 * details for the callback.
 */
#include "api/calls/store_calls.h"

#include "api/models/album.h"
#include "api/models/card_lists.h"
#include "api/models/store.h"
#include "api/models/store_purchase.h"

namespace {

QString NameOf(StoreItemType type) {
  static const char* const names[] = {"coins", "boxes", "packs", "vip"};
  // Relies on the enumerators having the values 0 to 3 in the order of the names, so value 2 gives
  // "packs". A new or moved enumerator needs a matching change here, since any other value would
  // read outside the array.
  return names[int(type)];
}

const char* CapitalizedBool(bool value) { return value ? "True" : "False"; }

}  // namespace

void StoreCalls::GetStoreActiveAlbums(StoreItemType type,
                                      Callback<bool, const std::vector<Album>&> callback) {
  Get(Config().remoteConfigURLForStaging, "/v3/store/latestAlbums?type={}", NameOf(type))
      .NeverSetsClock()
      .Answer(callback);
}

void StoreCalls::GetAllBrands(const QString& album_name, StoreItemType type, const QString& timeStamp,
                              const QString& limit, Callback<bool, int, const BrandData&> callback) {
  StoreBrandsBody body;
  body.attributes = {album_name, NameOf(type)};
  // The filter is in the body of a PUT request, so Reads() has to mark it as one that only loads
  // data.
  Put(Config().remoteConfigURLForStoreBrand, "/store/latestBrands?t={}&l={}&dynamic=1", timeStamp, limit)
      .Body(body)
      .Reads()
      .Answer<BrandData>([=](auto& reply) { callback(reply.success, reply.status, reply.data); });
}

void StoreCalls::GetPacks(const PackCollectionBody& packBody, const QString& timeStamp,
                          const QString& brandId, const QString& limit, const QString& isVIP,
                          Callback<bool, const PackList&, bool> callback) {
  Post(Config().remoteConfigURLForStoreBrandv4, "/unLockedPacks?t={}&brandId={}&l={}&vip={}", timeStamp,
       brandId, limit, isVIP)
      .Body(packBody)
      .Reads()
      .Answer(callback);
}

// The flag is written as True or False with a capital letter. GetPacks() instead inserts the text
// that its caller passes.
void StoreCalls::GetBoxList(const QString& timeStamp, const QString& brandId, const QString& limit,
                            bool isVIP, Callback<bool, const std::vector<BoxData>&, bool> callback) {
  Get(Config().remoteConfigURLForStaging, "/v2/box?t={}&brandId={}&l={}&vip={}", timeStamp, brandId, limit,
      CapitalizedBool(isVIP))
      .Answer(callback);
}

void StoreCalls::GetStoreCoinsList(Callback<bool, int, const std::vector<CoinsBundle>&> callback) {
  Get(Config().remoteConfigURLForStaging, "/v2/coinBundle")
      .Answer<std::vector<CoinsBundle>>(
          [=](auto& reply) { callback(reply.success, reply.status, reply.data); });
}

void StoreCalls::GetAllStoreItems(
    Callback<bool, const PackList&, const std::vector<BoxData>&, const std::vector<CoinsBundle>&> callback) {
  Get(Config().remoteConfigURLForStaging, "/v2/store").Answer<StoreData>([=](auto& reply) {
    callback(reply.success, reply.data.packs, reply.data.boxes, reply.data.coin_bundles);
  });
}

void StoreCalls::GetChaseCardPacks(const PackCollectionBody& packBody, const QString& timeStamp,
                                   const QString& collectionId, const QString& limit, bool isVIP,
                                   bool isChaseCard, bool isDynamic, bool isGuestPack,
                                   Callback<bool, const PackList&> callback) {
  const QString& base = Config().remoteConfigURLForStoreBrandv4;
  // The first form passes an empty vip value for VIP users and "false" for others. A guest pack
  // that is also dynamic fills both type values. The second form ignores `collectionId`,
  // `isDynamic` and `isGuestPack`, and writes the VIP flag as True or False.
  Call call = isChaseCard ? Post(base, "/unLockedPacks?t={}&col_id={}&l={}[&vip={}][&type={}][&type={}]",
                                 timeStamp, collectionId, limit, isVIP ? "" : "false",
                                 isGuestPack ? "onboarding_pack" : "", isDynamic ? "dynamic" : "")
                          : Post(base, "/unLockedPacks?t={}&type=contest&l={}&vip={}", timeStamp, limit,
                                 CapitalizedBool(isVIP));
  call.Body(packBody).Reads().Answer(callback);
}

void StoreCalls::GetStoreForCovers(const QString& timeStamp,
                                   Callback<bool, qint64, int, const std::vector<ComboDetail>&> callback) {
  Get(Config().storeUrl, "?p={}&l=5&type=covers", timeStamp)
      .WithoutAlerts()
      .NeverSetsClock()
      .Answer<StoreData>([=](auto& reply) {
        // A time that is empty or not a number becomes 0.
        callback(reply.success, reply.timestamp.toLongLong(), reply.data.freeTime, reply.data.combo);
      });
}

void StoreCalls::GetStoreDealsData(Callback<bool, const std::vector<StoreDealData>&, bool> callback) {
  Get(Config().remoteConfigURLForStoreDeals, "?deal_type=2&limit=20").NeverSetsClock().Answer(callback);
}

// The count is passed on even after a failure, so the callback has to check the flag first. The
// last argument tells a timeout from other failures.
void StoreCalls::GetDealAvailableCount(const QString& deal_id, Callback<bool, int, bool> callback) {
  Get(Config().remoteConfigURLForStaging, "/getDealCnt/{}", deal_id)
      .NeverSetsClock()
      .Answer<DealCountData>(
          [=](auto& reply) { callback(reply.success, reply.data.deal_avail_cnt, reply.timedOut); });
}

// Uses the same address as PurchaseBoxWithCoins(), so only the body tells the server what is being
// bought.
void StoreCalls::PurchasePackWithCoins(const Json& body,
                                       Callback<bool, const PackPurchaseResponse&> callback) {
  Post(Config().remoteConfigURLForPurchaseWithCoin, "/v3/buy/with/coin")
      .Body(body)
      .KeepsDataOnError()
      .OffersRetry(callback)
      .Answer(callback);
}

void StoreCalls::PurchaseBoxWithCoins(const Json& body,
                                      Callback<bool, const PackList&, const BoxPurchaseResponse*> callback) {
  Post(Config().remoteConfigURLForPurchaseWithCoin, "/v3/buy/with/coin")
      .Body(body)
      .KeepsDataOnError()
      .OffersRetry(callback)
      .Answer<BoxPurchaseResponse>([=](auto& reply) {
        // The data is kept on errors, so an empty list is passed instead unless the call
        // succeeded. The list is a temporary and the pointer refers to the reply, so the callback
        // has to copy what it wants to keep.
        callback(reply.success, reply.success ? reply.data.pack_info : PackList(),
                 reply.status == 400 ? &reply : nullptr);
      });
}

void StoreCalls::ClaimOfferwallCurrency(Callback<bool, const Score&> callback) {
  // The coins are claimed through a GET request, so Changes() has to mark it as more than a read.
  Get(Config().remoteConfigURLForOfferClaim)
      .Changes()
      .OffersRetry(callback)
      .Answer<ClaimModel>([=](auto& reply) { callback(reply.success, reply.data.score); });
}
