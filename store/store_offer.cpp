#include "store/store_offer.h"

#include "api/models/store_item.h"
#include "shell/purchase/purchase_item.h"

StoreOffer::StoreOffer(const PackDetail& pack)
    : _id(pack._id),
      name(pack.pack_name),
      description(pack.pack_description),
      long_description(pack.pack_long_description),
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
      pack_type(pack.pack_type) {}

StoreOffer::StoreOffer(const BoxData& box)
    : isBox(true),
      _id(box._id),
      name(box.box_name),
      description(box.box_description),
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
      box_color(box.box_color) {}

bool StoreOffer::HasQuantity() const {
  return isForCoins && price != 0 && !isDynamic && !isOneTime && !IsForBattle() && !IsSoldOut();
}

QString StoreOffer::PriceText() const {
  if (isForCoins) return price > 0 ? QString::number(price, 'g', 10) : QStringLiteral("FREE");
  return FormatMoneyPrice(app_bundle_identifier, price);
}
