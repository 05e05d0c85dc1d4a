#include "gameserver/store.h"

#include "gameserver/account.h"
#include "gameserver/activities.h"
#include "gameserver/ledger.h"
#include "gameserver/packs.h"
#include "gameserver/store_catalog.h"

namespace {

// Returns the stock of a pack or box. The result has the fields for packs as well as those for boxes, so it
// works for both. Sent when an item is sold out, so that the app can update the stock it shows.
Json StockOf(const Json& offer) {
  return {{"pack_count", offer["stock"]},        {"pack_used_count", 0}, {"pack_sold_count", offer["sold"]},
          {"box_created_count", offer["stock"]}, {"box_used_count", 0},  {"box_sold_count", offer["sold"]}};
}

Reply BuyWithCoins(ServerCall& call) {
  call.durability = Durability::OnDisk;
  const Json& request = call.Attributes();
  const QString type = Text(request, "type") == "box" ? "box" : "pack";
  const qint64 quantity = Number(request, "quantity");
  if (quantity < 1 || quantity > 5) Refuse("You can buy 1 to 5 at a time.");
  const Json offer = FindOffer(call, type, Text(request, "item_id"));
  if (Text(offer, "price_type") != "coins") Refuse("You can't buy this with coins.");
  const int price = int(Number(offer, type == "box" ? "price" : "pack_price"));
  // Rejects packs that are free every few hours. They have their own requests, which enforce the waiting
  // time.
  if (!price && !Number(offer, "one_time_per_user")) Refuse("This item isn't available.");
  CheckSale(call, offer, int(quantity));
  Pay(call, price * int(quantity));
  return Deliver(call, type, offer, int(quantity));
}

// Dynamic packs prefer cards that the user doesn't have yet. Returns the IDs of the dynamic packs without any
// new cards for the user, as a JSON list.
QString PacksWithoutNewCards(ServerCall& call) {
  return call.db.Text(
      R"(select json_group_array(_id) from pack_offer
         where pack_type = 'Dynamic' and not exists (
           select 1 from design where group_id in (select value from json_each(group_ids))
             and card_meta_id not in (select card_meta_id from copy where user = ?)))",
      {call.user});
}

// Lists the packs of the requested brand, or those with cards from the requested collection. If the request
// names neither, lists this season's contest packs.
Reply ListPacks(ServerCall& call) {
  const QString brand = call.Query("brandId"), collection = call.Query("col_id");
  const bool isForVip = call.Query("vip").toLower() != "false";
  std::string condition;
  QVariantList values = {PacksWithoutNewCards(call), call.Limit(100)};
  if (!brand.isEmpty()) {
    condition = R"(brand_id = ?3 and "vip?" = ?4 and pack_type in ('Regular', 'Dynamic'))";
    values << brand << isForVip;
  } else if (!collection.isEmpty()) {
    condition =
        R"(exists (select 1 from json_each("collection_ids[]") where value = ?3) and ("vip?" = 0 or ?4)
           and (pack_type = 'Regular' or pack_type = 'Onboarding' and ?5 or pack_type = 'Dynamic' and ?6
             and (?7 = '' or exists (select 1 from json_each("group_ids[]") where value = ?7)))
           and (no_of_cards > (select rares from pack_offer where _id = o._id)
             or exists (select 1 from design where collection_id = ?3 and (?7 = '' or group_id = ?7)
               and kind <> 'base')))";
    const QStringList types = call.Query("type").split(',');
    values << collection << isForVip << types.contains("onboarding_pack") << types.contains("dynamic")
           << Text(call.Attributes(), "group_id");
  } else {
    condition =
        R"(pack_type = 'Contest' and exists (select 1 from json_each("collection_ids[]") where value in (
             select _id from collection where album_id = '1')))";
  }
  const std::string sql =
      "select * from pack_info o where brand_id <> '' and _id not in (select value from json_each(?1)) and " +
      condition + " order by pack_type = 'Regular', store_order limit ?2";
  Json packs = call.db.Rows(sql.c_str(), values);
  // If the user needs a card from a certain sub-collection, `group_ids` contains only that one. The app sends
  // `group_ids` back with the purchase, so that the pack starts with cards from it.
  if (const QString group = Text(call.Attributes(), "group_id"); !group.isEmpty()) {
    for (Json& pack : packs)
      if (Text(pack, "pack_type") == "Dynamic") pack["group_ids"] = {group.toStdString()};
  }
  return packs;
}

Reply ListBoxes(ServerCall& call) {
  return call.db.Rows(
      R"(select _id, _id as box_id, box_name, box_description, odds_description,
           box_created_count as box_count, 0 as box_used_count, packs || '' as total_no_of_packs,
           no_of_cards, price_type, price, one_time_per_user, vip, disc_pct > 0 as on_offer, disc_pct,
           '{server}/pictures/box_' || _id || '_front.png' as abs_side1_image_url,
           '{server}/pictures/box_' || _id || '_side.png' as abs_side2_image_url, box_sold_count,
           box_created_count, app_bundle_identifier, box_color, store_order, brand_id, 0 as "is_expires?",
           reward_multiplier, no_of_vip_hours
         from box_offer
         where brand_id = ? and vip = ? order by store_order limit ?)",
      {call.Query("brandId"), call.Query("vip").toLower() == "true", call.Limit(100)});
}

Json Bundles(ServerCall& call) {
  return call.db.Rows(
      R"(select *, '{server}/pictures/coins_' || _id || '.png' as abs_coin_image_url from bundle
         order by store_order)");
}

Reply Brands(ServerCall& call) {
  const Json& request = call.Attributes();
  Json brands = call.db.Rows(
      R"(select b._id, brand_name, brand_description, brand_order, coll_ids as "coll_ids[]",
           '{server}/pictures/brand_' || b._id || '.png' as abs_brand_image_url
         from brand b
         where album_name = ?1 and case ?2
           when 'boxes' then exists (select 1 from box_offer where brand_id = b._id and not vip)
           when 'vip' then exists (select 1 from pack_offer where brand_id = b._id and vip)
           else exists (select 1 from pack_offer where brand_id = b._id and not vip) end
         order by brand_order)",
      {Text(request, "album_name"), Text(request, "type")});
  return Json{{"brands", std::move(brands)}};
}

}  // namespace

void CheckSale(ServerCall& call, const Json& offer, int quantity) {
  const QString item = Text(offer, "_id");
  if (Text(offer, "brand_id").isEmpty()) Refuse("This item isn't available.", 404);
  const qint64 held = call.db.Number("select count(*) from hold where item = ? and user <> ? and until > ?",
                                     {item, call.user, call.now});
  if (Text(offer, "pack_type") != "Dynamic" &&
      Number(offer, "sold") + held + quantity > Number(offer, "stock")) {
    Refuse("This is sold out.", 400, {{"error_object", StockOf(offer)}});
  }
  if (Number(offer, "one_time_per_user") && (quantity > 1 || HasBought(call, call.user, item)))
    Refuse("You can only buy this once.");
  if (Number(offer, "vip") && !IsVip(call)) Refuse("This is for VIP members only.");
  if (PacksWithoutNewCards(call).contains('"' + item + '"'))
    Refuse("You already have every card in this pack.");
}

bool HasBought(ServerCall& call, int user, const QString& item) {
  return call.db.Number("select count(*) from sale where user = ? and item = ?", {user, item});
}

qint64 DealsLeft(ServerCall& call, const QString& deal) {
  return call.db.Number(
      R"(select max(0, iif(oneTimeOffer, 1, 5) - (select count(*) from sale where user = ?1 and item = d._id
           and (oneTimeOffer or time >= ?2)))
         from deal d
         where _id = ?3)",
      {call.user, Day::Of(call.now).begins, deal});
}

Json FindOffer(ServerCall& call, const QString& type, const QString& item) {
  const Json offer =
      type == "box"
          ? call.db.Row(
                "select *, box_sold_count as sold, box_created_count as stock from box_offer where _id = ?",
                {item})
          : call.db.Row(
                "select *, pack_sold_count as sold, pack_count as stock from pack_offer where _id = ?",
                {item});
  if (offer.is_null()) Refuse("This item isn't available.", 404);
  return offer;
}

void GiveVIPBonus(ServerCall& call, const Json& offer, int quantity) {
  const int hours = int(Number(offer, "no_of_vip_hours"));
  if (!hours) return;
  Give(call, call.user, "vip", hours * quantity);
  call.db.Run("update user set vip_multiplier = max(vip_multiplier, ?) where id = ?",
              {offer["reward_multiplier"].get<double>(), call.user});
}

void RecordSale(ServerCall& call, const Json& offer, int quantity) {
  const QString item = Text(offer, "_id");
  call.db.Run("insert into sale values (?, ?, ?)", {call.user, item, call.now});
  call.db.Run("update pack_offer set pack_sold_count = pack_sold_count + ? where _id = ?", {quantity, item});
  call.db.Run("update box_offer set box_sold_count = box_sold_count + ? where _id = ?", {quantity, item});
  call.db.Run("delete from hold where user = ? and item = ?", {call.user, item});
  GiveVIPBonus(call, offer, quantity);
}

Json Deliver(ServerCall& call, const QString& type, const Json& offer, int quantity) {
  const QString item = Text(offer, "_id");
  RecordSale(call, offer, quantity);
  if (type == "box") {
    // Counts the boxes as opened, because the app opens them right after the purchase.
    RecordActivity(call, call.user, "box", quantity);
    Json packs = Json::array();
    for (int i = 0; i < quantity; ++i) {
      for (int pack : AddBox(call, call.user, item))
        packs.push_back(PackInfo(call, Text(offer, "pack"), pack));
    }
    return {{"pack_info", packs},
            {"transaction_info", {{"purchase_type", "box"}, {"user_id", std::to_string(call.user)}}}};
  }
  Json ids = Json::array(), cards = Json::array();
  for (int i = 0; i < quantity; ++i) {
    const int pack =
        AddPack(call, call.user, item, PackCards::Random, ListText(call.Attributes(), "group_ids"));
    ids.push_back(std::to_string(pack));
    for (Json& card : CardsInPack(call, pack)) cards.push_back(std::move(card));
  }
  return {{"pack_info", PackInfo(call, item, std::stoi(ids[0].get<std::string>()))},
          {"pack_ids", ids},
          {"cards", cards}};
}

void AddStore(Calls& calls) {
  AddPackTables(calls.db);
  calls.db.CreateTables(R"(
    create table if not exists sale (user integer, item text, time integer);
    create index if not exists sale_user on sale (user, item);
    create table if not exists stocked (week integer);
    insert into stocked select 0 where not exists (select 1 from stocked);
  )");
  calls.db.ExcludeFromMerge({"sale"});
  FillStoreCatalog(calls.db);
  // Restocks the weekly packs when a new week begins.
  calls.AddScheduledTask([](ServerCall& call) {
    if (call.db.Run("update stocked set week = ?1 where week < ?1", {call.now / (7 * kSecondsPerDay)}))
      call.db.Run("update pack_offer set pack_sold_count = 0 where weekly");
  });
  calls.AddScheduledTask([isDone = false](ServerCall& call) mutable {
    if (!std::exchange(isDone, true)) AddMissingRares(call);
  });

  calls.Get("{remoteConfigURLForStaging}/v3/store/latestAlbums", [](ServerCall& call) -> Reply {
    return call.db.Rows(
        R"(select _id, album_name from album a
           where ? <> 'vip' or exists (select 1 from pack_offer join brand b on b._id = brand_id
             where vip and b.album_name = a.album_name)
           order by album_name desc)",
        {call.Query("type")});
  });
  calls.Put("{remoteConfigURLForStoreBrand}/store/latestBrands", Brands);
  calls.Post("{remoteConfigURLForStoreBrandv4}/unLockedPacks", ListPacks);
  calls.Get("{remoteConfigURLForStaging}/v2/box", ListBoxes);
  calls.Get("{remoteConfigURLForStaging}/v2/coinBundle",
            [](ServerCall& call) -> Reply { return Bundles(call); });
  calls.Get("{remoteConfigURLForStaging}/v2/store", [](ServerCall& call) -> Reply {
    Json packs = call.db.Rows(
        "select * from pack_info where pack_type = 'Regular' and brand_id <> '' order by store_order");
    return Json{{"coin_bundles", Bundles(call)}, {"packs", std::move(packs)}};
  });
  calls.Post("{remoteConfigURLForPurchaseWithCoin}/v3/buy/with/coin", BuyWithCoins);
  calls.Get("{storeUrl}", [](ServerCall& call) -> Reply {
    Json combos = call.db.Rows(
        R"(select *, _id as cmb_id, 1 as price_type, '{server}/pictures/covers_' || _id || '.png' as a_img
           from combo limit ?)",
        {call.Limit(5)});
    const qint64 secondsLeft =
        call.db.Number("select max(0, covers_next - now()) from user where id = ?", {call.user});
    return Json{{"combo", std::move(combos)}, {"freeTime", secondsLeft * 1000}};
  });
  calls.Get("{remoteConfigURLForStoreDeals}", [](ServerCall& call) -> Reply {
    return call.db.Rows(
        R"(select _id, nm, "desc", oneTimeOffer, '{server}/pictures/deal_' || _id || '.png' as storeImg,
             app_bndle_id, price, rules as "rules[]", reward_multiplier, no_of_vip_hours,
             expires as expAt, expires as expires_at
           from deal d
           where kind = ? and not (oneTimeOffer and exists (select 1 from sale where user = ? and item = d._id))
           order by _id limit ?)",
        {call.Query("deal_type").toInt(), call.user, call.Limit(20)});
  });
  calls.Get("{remoteConfigURLForStaging}/getDealCnt/:deal", [](ServerCall& call) -> Reply {
    return Json{{"_id", call.PathParameter("deal")},
                {"deal_avail_cnt", DealsLeft(call, call.PathParameter("deal"))}};
  });
  calls.Get("{remoteConfigURLForOfferClaim}", [](ServerCall& call) -> Reply {
    if (!ClaimAdCoins(call)) Refuse("No rewards to claim yet.");
    return Json{{"level_updated", false}, {"score", UserRecord(call, call.user)["score"]}};
  });
}
