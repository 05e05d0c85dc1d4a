#pragma once
#include "api/models/covers.h"
#include "api/models/request_body.h"
#include "api/models/reward.h"
#include "api/models/store_item.h"

struct StoreBrandAttributes {
  FIELD(QString, album_name)
  FIELD(QString, type)  // "coins", "boxes", "packs" or "vip"
};

struct StoreBrandsBody : RequestBody<StoreBrandAttributes> {};

// A brand of packs and boxes.
struct BrandDetail {
  FIELD(QString, _id)
  FIELD(QString, brand_name)
  FIELD(QString, brand_description)
  FIELD(int, brand_order)
  FIELD(QString, abs_brand_image_url)
  FIELD(QStringList, coll_ids)
};

struct BrandData {
  FIELD(std::vector<BrandDetail>, brands)
};

// Requests packs that can contain cards from these collections.
struct CollectionIDs {
  FIELD(QStringList, coll_ids)
  FIELD(QString, group_id)
};

struct PackCollectionBody : RequestBody<CollectionIDs> {};

struct CoinsBundle {
  FIELD(QString, _id)
  FIELD(QString, bundle_name)
  FIELD(int, no_of_coins)
  FIELD(QString, abs_coin_image_url)
  FIELD(double, price)
  FIELD(int, on_offer)
  FIELD(QString, app_bundle_identifier)
  FIELD(int, one_time_per_user)
  FIELD(float, reward_multiplier)
  FIELD(int, no_of_vip_hours)
  FIELD(int, disc_pct)

  bool isHighlight = false;
};

struct StoreData {
  FIELD(std::vector<CoinsBundle>, coin_bundles)
  FIELD(std::vector<BoxData>, boxes)
  FIELD(std::vector<PackDetail>, packs)
  FIELD(std::vector<ComboDetail>, combo)
  FIELD(int, freeTime)  // milliseconds until the user can claim free covers
};

struct StoreDealData {
  FIELD(QString, _id)
  FIELD(QString, nm)
  FIELD(QString, desc)
  FIELD(int, oneTimeOffer)
  FIELD(QString, storeImg)
  FIELD(QString, app_bndle_id)
  FIELD(double, price)
  FIELD(qint64, expAt)
  FIELD(std::vector<DealsReward>, rules)
  FIELD(float, reward_multiplier)
  FIELD(int, no_of_vip_hours)
  FIELD(qint64, expires_at)

  bool IsOneTimeOffer() const { return oneTimeOffer == 1; }
};

struct DealCountData {
  FIELD(int, deal_avail_cnt)  // how many more times the user can buy the deal
};
