#include "api/models/store_item.h"

#include "api/server_clock.h"

int PackDetail::RemainingTime() const { return ServerClock::SecondsUntil(expires_at); }
int BoxData::RemainingTime() const { return ServerClock::SecondsUntil(expires_at); }
int VIPData::RemainingTime() const { return ServerClock::SecondsUntil(expires_at); }

VIPData::VIPData(const PackDetail& pack)
    : item_name(pack.pack_name),
      price(pack.pack_price),
      price_type(pack.price_type),
      image_url(pack.abs_shop_banner_image_url),
      frame_image_url(pack.abs_shop_image_url),
      abs_pack_thumb_image_url(pack.abs_pack_thumb_image_url),
      abs_pack_top_image_url(pack.abs_pack_top_image_url),
      _id(pack._id),
      pack_type(pack.pack_type),
      on_offer(pack.on_offer),
      count(pack.no_of_cards),
      sold_count(pack.pack_sold_count),
      used_count(pack.pack_used_count),
      total_count(pack.pack_count),
      app_bundle_identifier(pack.app_bundle_identifier),
      one_time_per_user(pack.one_time_per_user),
      disc_pct(pack.disc_pct),
      is_dynamic(pack.is_dynamic),
      collection_ids(pack.collection_ids),
      group_ids(pack.group_ids),
      unlockedGroups(pack.unlockedGroups),
      dynamic_no_of_cards(pack.dynamic_no_of_cards),
      is_expires(pack.is_expires),
      expires_at(pack.expires_at),
      reward_multiplier(pack.reward_multiplier),
      no_of_vip_hours(pack.no_of_vip_hours),
      is_fotl(pack.is_fotl),
      description(pack.pack_description),
      long_description(pack.pack_long_description),
      isHighlight(pack.isHighlight) {}
