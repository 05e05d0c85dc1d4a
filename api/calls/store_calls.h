#pragma once
#include "api/server_calls.h"

enum class StoreItemType;
struct Album;
struct BoxData;
struct BoxPurchaseResponse;
struct BrandData;
struct CoinsBundle;
struct ComboDetail;
struct PackCollectionBody;
struct PackDetail;
struct PackPurchaseResponse;
struct Score;
struct StoreDealData;

// Calls for loading the store's items, and for buying them with coins.
class StoreCalls : protected ServerCalls {
 public:
  using PackList = std::vector<PackDetail>;

  void GetStoreActiveAlbums(StoreItemType type, Callback<bool, const std::vector<Album>&> callback);
  // The callback's second argument is the reply's status, or 0 if there was no reply.
  void GetAllBrands(const QString& album_name, StoreItemType type, const QString& timeStamp,
                    const QString& limit, Callback<bool, int, const BrandData&> callback);
  void GetPacks(const PackCollectionBody& packBody, const QString& timeStamp, const QString& brandId,
                const QString& limit, const QString& isVIP, Callback<bool, const PackList&, bool> callback);
  void GetBoxList(const QString& timeStamp, const QString& brandId, const QString& limit, bool isVIP,
                  Callback<bool, const std::vector<BoxData>&, bool> callback);
  // The callback's second argument is the reply's status, or 0 if there was no reply.
  void GetStoreCoinsList(Callback<bool, int, const std::vector<CoinsBundle>&> callback);
  void GetAllStoreItems(
      Callback<bool, const PackList&, const std::vector<BoxData>&, const std::vector<CoinsBundle>&> callback);
  // If `isChaseCard` is true, loads the packs that can contain cards from the given collection. Otherwise,
  // loads the packs that are sold in the contests' team builder.
  void GetChaseCardPacks(const PackCollectionBody& packBody, const QString& timeStamp,
                         const QString& collectionId, const QString& limit, bool isVIP, bool isChaseCard,
                         bool isDynamic, bool isGuestPack, Callback<bool, const PackList&> callback);
  // The callback gets the server's time, the number of milliseconds until the user can claim free covers, and
  // the bundles of covers.
  void GetStoreForCovers(const QString& timeStamp,
                         Callback<bool, qint64, int, const std::vector<ComboDetail>&> callback);
  void GetStoreDealsData(Callback<bool, const std::vector<StoreDealData>&, bool> callback);
  void GetDealAvailableCount(const QString& deal_id, Callback<bool, int, bool> callback);

  // The body is {"attributes": {"item_id", "type", "quantity", …}}.
  void PurchasePackWithCoins(const Json& body, Callback<bool, const PackPurchaseResponse&> callback);
  // If the status is 400, the callback's last argument is the reply, which says how many boxes are left.
  // Otherwise, it is nullptr.
  void PurchaseBoxWithCoins(const Json& body,
                            Callback<bool, const PackList&, const BoxPurchaseResponse*> callback);
  // Claims the coins that the user has earned from offers and videos.
  void ClaimOfferwallCurrency(Callback<bool, const Score&> callback);
};
