#include "store/store_offer.h"

#include "api/models/store_item.h"
#include "api/purchase/sale.h"
#include "api/server_clock.h"

StoreOffer::StoreOffer(const PackDetail& pack)
    : _id(pack._id),
      name(pack.pack_name),
      art(pack.abs_shop_banner_image_url),
      frame(pack.abs_shop_image_url),
      app_bundle_identifier(pack.app_bundle_identifier),
      isForCoins(pack.price_type == "coins"),
      price(pack.pack_price),
      count(pack.no_of_cards),
      total(pack.pack_count),
      sold(pack.pack_sold_count + pack.pack_used_count),
      discount(pack.on_offer == 1 ? pack.disc_pct : 0),
      isOneTime(pack.one_time_per_user),
      isDynamic(pack.is_dynamic == 1),
      collection_ids(pack.collection_ids),
      group_ids(pack.group_ids),
      no_of_vip_hours(pack.no_of_vip_hours),
      reward_multiplier(pack.reward_multiplier),
      isExpiring(pack.is_expires),
      expires_at(pack.expires_at),
      is_fotl(pack.is_fotl),
      pack_type(pack.pack_type),
      isHighlight(pack.isHighlight) {}

StoreOffer::StoreOffer(const BoxData& box)
    : isBox(true),
      _id(box._id),
      name(box.box_name),
      art(box.abs_side1_image_url),
      app_bundle_identifier(box.app_bundle_identifier),
      isForCoins(box.price_type == "coins"),
      price(box.price),
      count(box.total_no_of_packs.toInt()),
      total(box.box_created_count),
      sold(box.box_sold_count + box.box_used_count),
      discount(box.on_offer == 1 ? box.disc_pct : 0),
      isOneTime(box.one_time_per_user == 1),
      no_of_vip_hours(box.no_of_vip_hours),
      reward_multiplier(box.reward_multiplier),
      isExpiring(box.is_expires),
      expires_at(box.expires_at),
      box_image_url(box.abs_side2_image_url),
      box_color(box.box_color),
      isHighlight(box.isHighlight) {}

StoreOffer::StoreOffer(const VIPData& item)
    : isBox(item.type == StoreItemType::Boxes),
      isVIP(true),
      _id(item._id),
      name(item.item_name),
      art(item.image_url),
      frame(item.frame_image_url),
      app_bundle_identifier(item.app_bundle_identifier),
      isForCoins(item.price_type == "coins"),
      price(item.price),
      count(item.count),
      total(item.total_count),
      sold(item.sold_count + item.used_count),
      discount(item.on_offer == 1 ? item.disc_pct : 0),
      isOneTime(item.one_time_per_user == 1),
      isDynamic(item.is_dynamic == 1),
      collection_ids(item.collection_ids),
      group_ids(item.group_ids),
      no_of_vip_hours(item.no_of_vip_hours),
      reward_multiplier(item.reward_multiplier),
      isExpiring(item.is_expires),
      expires_at(item.expires_at),
      is_fotl(item.is_fotl),
      pack_type(item.pack_type),
      box_image_url(item.box_image_url),
      box_color(item.color),
      isHighlight(item.isHighlight) {}

int StoreOffer::RemainingTime() const { return ServerClock::SecondsUntil(expires_at); }

QString StoreOffer::PriceText() const {
  if (isForCoins) return price > 0 ? QString::number(price, 'g', 10) : QStringLiteral("FREE");
  return PriceInMoney(app_bundle_identifier, price);
}
