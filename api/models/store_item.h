#pragma once
#include <QStringList>

#include "api/record.h"

// The types of items in the store. Each type has its own tab.
enum class StoreItemType { Coins, Boxes, Packs, VIP };

// The user's progress in a sub-collection, for packs whose contents depend on it.
struct UnlockedGroups {
  FIELD(QString, group_id)
  FIELD(int, ord)
  FIELD(int, remaining_count)
  FIELD(int, com_per)
  FIELD(int, total_count)
};

struct PackDetail {
  FIELD(QString, _id)
  FIELD(QString, pack_meta_id)
  FIELD(QString, pack_name)
  FIELD(int, pack_count)
  FIELD(int, pack_used_count)
  FIELD(int, no_of_cards)
  FIELD(double, pack_price)
  FIELD(QString, pack_description)
  FIELD(QString, pack_long_description)
  FIELD(bool, one_time_per_user)
  FIELD(int, on_offer)
  FIELD(QString, abs_pack_top_image_url)
  FIELD(QString, abs_pack_bottom_image_url)
  FIELD(QString, abs_shop_image_url)
  FIELD(QString, abs_pack_image_url)
  FIELD(QString, created_date_time)
  FIELD(QString, price_type)  // "coins"; any other value means real money
  FIELD(QString, pack_type)   // "Regular", "Dynamic", "Contest", "Onboarding" or "pack_wars" (battle packs)
  FIELD(int, pack_sold_count)
  FIELD(QStringList, collection_ids)
  FIELD(QStringList, group_ids)
  FIELD(QString, app_bundle_identifier)  // product ID in the platform's store
  FIELD(QString, pack_id)                // ID of this pack in the user's inventory
  FIELD(QString, user_id)
  FIELD(QString, brand_id)
  FIELD(int, is_opened)
  FIELD(QString, abs_pack_thumb_image_url)
  FIELD(int, no_of_packs)
  FIELD(QString, abs_shop_banner_image_url)
  FIELD(int, disc_pct)
  FIELD(int, is_dynamic)  // 1: the contents depend on the user's progress, and the pack never sells out
  FIELD(std::vector<UnlockedGroups>, unlockedGroups)
  FIELD(int, dynamic_no_of_cards)
  FIELD(bool, is_expires)
  FIELD(qint64, expires_at)
  FIELD(float, reward_multiplier)
  FIELD(int, no_of_vip_hours)
  FIELD(bool, is_fotl)
};

// A bundle of packs.
struct BoxData {
  FIELD(QString, _id)
  FIELD(QString, box_name)
  FIELD(QString, box_description)
  FIELD(QString, odds_description)
  FIELD(int, box_count)
  FIELD(int, box_used_count)
  FIELD(QString, total_no_of_packs)
  FIELD(int, no_of_cards)  // number of cards per pack
  FIELD(QString, price_type)
  FIELD(double, price)
  FIELD(int, one_time_per_user)
  FIELD(int, on_offer)
  FIELD(QString, abs_side1_image_url)
  FIELD(QString, abs_side2_image_url)
  FIELD(int, box_sold_count)
  FIELD(int, box_created_count)
  FIELD(QString, app_bundle_identifier)
  FIELD(QString, box_color)
  FIELD(QString, brand_id)
  FIELD(int, disc_pct)
  FIELD(bool, is_expires)
  FIELD(qint64, expires_at)
  FIELD(float, reward_multiplier)
  FIELD(int, no_of_vip_hours)
};
