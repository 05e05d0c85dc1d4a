#include "gameserver/store.h"

#include <QMessageAuthenticationCode>

#include "gameserver/cards.h"
#include "gameserver/home.h"
#include "gameserver/ledger.h"
#include "gameserver/receipts.h"

namespace {

constexpr char packColumns[] =
    "o._id, o._id as pack_meta_id, pack_name, store_order, pack_count, pack_sold_count, 0 as "
    "pack_used_count, "
    "no_of_cards, pack_price, price_type, pack_type, pack_description, pack_long_description, "
    "one_time_per_user as \"one_time_per_user?\", vip as \"vip?\", disc_pct > 0 as on_offer, disc_pct, "
    "collection_ids as \"collection_ids[]\", group_ids as \"group_ids[]\", app_bundle_identifier, brand_id, "
    "pack_type = 'Dynamic' as is_dynamic, no_of_cards as dynamic_no_of_cards, weekly as \"is_expires?\", "
    "(?1 / 604800 + 1) * 604800 as expires_at, reward_multiplier, no_of_vip_hours, "
    "'{server}/pictures/pack_' || o._id || '_top.png' as abs_pack_top_image_url, "
    "'{server}/pictures/pack_' || o._id || '_bottom.png' as abs_pack_bottom_image_url, "
    "'{server}/pictures/pack_' || o._id || '_shelf.png' as abs_shop_image_url, "
    "'{server}/pictures/pack_' || o._id || '.png' as abs_shop_banner_image_url, "
    "'{server}/pictures/pack_' || o._id || '.png' as abs_pack_image_url, "
    "'{server}/pictures/pack_' || o._id || '_small.png' as abs_pack_thumb_image_url ";

std::string PackSql(const std::string& rest) { return "select " + std::string(packColumns) + rest; }

bool IsVip(Call& call) {
  return call.db.Number("select vip_until from user where id = ?", {call.user}) > call.now;
}

// One design out of a pack's pool. A kind that the pool lacks is replaced by any other.
QString Draw(Call& call, const Json& offer, const QString& kind, const QStringList& drawn) {
  const QString collections = Text(offer, "collection_ids"), groups = Text(offer, "group_ids");
  const QString without = '[' + drawn.join(',') + ']';
  for (const QString& wanted : {kind, QString()}) {
    // A pack that follows the user's progress looks first for what he misses.
    const QString design = call.db.Text(
        "select card_meta_id from design d where collection_id in (select value from json_each(?1)) "
        "and (?2 = '[]' or group_id in (select value from json_each(?2))) and (?3 = '' or kind = ?3) "
        "and card_meta_id + 0 not in (select value from json_each(?4)) "
        "and (select count(*) from copy c where c.card_meta_id = d.card_meta_id) < card_limit + 0 "
        "order by ?5 and exists (select 1 from copy c where c.user = ?6 and c.card_meta_id = "
        "d.card_meta_id), random() "
        "limit 1",
        {collections, groups, wanted, without, Text(offer, "pack_type") == "Dynamic", call.user});
    if (!design.isEmpty()) return design;
  }
  throw std::runtime_error("a pack without cards");
}

Json StockOf(const Json& offer, const char* made) {
  return {{"pack_count", offer[made]}, {"pack_used_count", 0}, {"pack_sold_count", offer["sold"]}};
}

// Stock, the one a user may have, and who may buy at all. What others have reserved is not for sale.
void CheckSale(Call& call, const Json& offer, int quantity) {
  const QString item = Text(offer, "_id");
  const qint64 held = call.db.Number("select count(*) from hold where item = ? and user <> ? and until > ?",
                                     {item, call.user, call.now});
  if (Text(offer, "pack_type") != "Dynamic" &&
      Number(offer, "sold") + held + quantity > Number(offer, "stock")) {
    Refuse("This is sold out.", 400, {{"error_object", StockOf(offer, "stock")}});
  }
  if (Number(offer, "one_time_per_user") &&
      (quantity > 1 ||
       call.db.Number("select count(*) from sale where user = ? and item = ?", {call.user, item}))) {
    Refuse("You can buy this only once.");
  }
  if (Number(offer, "vip") && !IsVip(call)) Refuse("This is for VIP members.");
}

Json FindOffer(Call& call, const QString& type, const QString& item) {
  const Json offer =
      type == "box"
          ? call.db.Row(
                "select *, box_sold_count as sold, box_created_count as stock from box_offer where _id = ?",
                {item})
          : call.db.Row(
                "select *, pack_sold_count as sold, pack_count as stock from pack_offer where _id = ?",
                {item});
  if (offer.is_null()) Refuse("This is not for sale.", 404);
  return offer;
}

void Record(Call& call, const QString& item, int quantity) {
  call.db.Run("insert into sale values (?, ?, ?)", {call.user, item, call.now});
  call.db.Run("update pack_offer set pack_sold_count = pack_sold_count + ? where _id = ?", {quantity, item});
  call.db.Run("update box_offer set box_sold_count = box_sold_count + ? where _id = ?", {quantity, item});
  call.db.Run("delete from hold where user = ? and item = ?", {call.user, item});
}

// Hands over what was paid for, in the shape that the item's own screen reads.
Json Deliver(Call& call, const QString& type, const Json& offer, int quantity) {
  const QString item = Text(offer, "_id");
  Record(call, item, quantity);
  if (Number(offer, "no_of_vip_hours")) {
    Give(call, call.user, "vip", int(Number(offer, "no_of_vip_hours")) * quantity);
    call.db.Run("update user set vip_multiplier = max(vip_multiplier, ?) where id = ?",
                {offer["reward_multiplier"].get<double>(), call.user});
  }
  Count(call, call.user, type, quantity);
  if (type == "box") {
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
    const int pack = AddPack(call, call.user, item);
    ids.push_back(std::to_string(pack));
    for (Json& card : CardsInPack(call, pack)) cards.push_back(std::move(card));
  }
  return {{"pack_info", PackInfo(call, item, std::stoi(ids[0].get<std::string>()))},
          {"pack_ids", ids},
          {"cards", cards}};
}

Reply BuyWithCoins(Call& call) {
  const Json& wish = call.Attributes();
  const QString type = Text(wish, "type") == "box" ? "box" : "pack";
  const qint64 quantity = Number(wish, "quantity");
  if (quantity < 1 || quantity > 5) Refuse("This number can't be bought at once.");
  const Json offer = FindOffer(call, type, Text(wish, "item_id"));
  if (Text(offer, "price_type") != "coins") Refuse("This is not sold for coins.");
  CheckSale(call, offer, int(quantity));
  Pay(call, int(Number(offer, type == "box" ? "price" : "pack_price") * quantity));
  return Deliver(call, type, offer, int(quantity));
}

Reply ListPacks(Call& call) {
  const QStringList types = call.Query("type").split(',');
  // What a brand sells, what a collection's cards are found in, or what contests ask for.
  static const std::string sql = PackSql(
      "from pack_offer o where case when ?2 <> '' then brand_id = ?2 and vip = ?3 and pack_type in "
      "('Regular', 'Dynamic') "
      "when ?4 <> '' then exists (select 1 from json_each(collection_ids) where value = ?4) and (vip = 0 or "
      "?3) "
      "and (pack_type = 'Regular' or pack_type = 'Dynamic' and ?5 or pack_type = 'Onboarding' and ?6) "
      "and (pack_type <> 'Dynamic' or ?7 = '' or exists (select 1 from json_each(group_ids) where value = "
      "?7)) "
      "else pack_type = 'Contest' end order by pack_type = 'Regular', store_order limit ?8");
  const QString vip = call.Query("vip").toLower();
  return call.db.Rows(sql.c_str(), {call.now, call.Query("brandId"), vip != "false", call.Query("col_id"),
                                    types.contains("dynamic"), types.contains("onboarding_pack"),
                                    Text(call.Attributes(), "group_id"), call.Limit(100)});
}

Reply ListBoxes(Call& call) {
  return call.db.Rows(
      "select _id, _id as box_id, box_name, box_description, odds_description, box_created_count as "
      "box_count, "
      "0 as box_used_count, packs || '' as total_no_of_packs, no_of_cards, price_type, price, "
      "one_time_per_user, vip, "
      "disc_pct > 0 as on_offer, disc_pct, '{server}/pictures/box_' || _id || '_front.png' as "
      "abs_side1_image_url, "
      "'{server}/pictures/box_' || _id || '_side.png' as abs_side2_image_url, box_sold_count, "
      "box_created_count, "
      "app_bundle_identifier, box_color, store_order, brand_id, 0 as \"is_expires?\", reward_multiplier, "
      "no_of_vip_hours "
      "from box_offer where brand_id = ? and vip = ? order by store_order limit ?",
      {call.Query("brandId"), call.Query("vip").toLower() == "true", call.Limit(100)});
}

Json Bundles(Call& call) {
  return call.db.Rows(
      "select *, '{server}/pictures/coins_' || _id || '.png' as abs_coin_image_url from bundle "
      "order by store_order");
}

Reply Brands(Call& call) {
  const Json& wish = call.Attributes();
  Json brands = call.db.Rows(
      "select b._id, brand_name, brand_description, brand_order, coll_ids as \"coll_ids[]\", "
      "'{server}/pictures/brand_' || b._id || '.png' as abs_brand_image_url from brand b where album_name = "
      "?1 and "
      "case ?2 when 'boxes' then exists (select 1 from box_offer where brand_id = b._id and not vip) "
      "when 'vip' then exists (select 1 from pack_offer where brand_id = b._id and vip) "
      "else exists (select 1 from pack_offer where brand_id = b._id and not vip) end order by brand_order",
      {Text(wish, "album_name"), Text(wish, "type")});
  return Json{{"brands", std::move(brands)}};
}

// ---- Purchases with real money
// -------------------------------------------------------------------------------------

Reply Reserve(Call& call) {
  const Json& wish = call.Attributes();
  const QString type = Text(wish, "item_type"), item = Text(wish, "item_id");
  if (type == "pack" || type == "box") CheckSale(call, FindOffer(call, type, item), 1);
  call.db.Run("insert or replace into hold values (?, ?, ?)", {call.user, item, call.now + 900});
  return {};
}

// The first purchase of somebody who was invited pays both.
int ReferralBonus(Call& call, double price) {
  const qint64 friendId = call.db.Number("select referred_user from user where id = ?", {call.user});
  if (!friendId || price < referralPrice ||
      call.db.Number("select count(*) from receipt where user = ?", {call.user})) {
    return 0;
  }
  Give(call, int(friendId), "coins", referralCoins);
  Give(call, call.user, "coins", invitedCoins);
  return invitedCoins;
}

Reply BuyWithMoney(Call& call, const QString& secret) {
  const Json& wish = call.Attributes();
  const auto receipt = call.body.find("data");
  if (receipt == call.body.end() || !receipt->is_object() ||
      SignReceipt(QByteArray::fromStdString(receipt->dump()), secret) !=
          Text(call.body, "signature").toLatin1()) {
    Refuse("This receipt is not valid.");
  }
  const QString order = Text(*receipt, "orderId");
  // A receipt that comes again gets the answer it got the first time, and nothing is given twice.
  const Json before =
      call.db.Row("select user, answer as \"answer[]\" from receipt where order_id = ?", {order});
  if (!before.is_null()) {
    call.MustBeMe(before["user"]);
    return before["answer"];
  }
  const QString item = Text(wish, "item_id");
  const Json product = call.db.Row("select * from product where app_bundle = ? and item_id = ?",
                                   {Text(*receipt, "productId"), item});
  if (order.isEmpty() || product.is_null()) Refuse("This receipt is for something else.");
  const double price = product["price"].get<double>();
  const QString type = Text(product, "product_type");
  const int bonus = ReferralBonus(call, price);
  Json answer = {{"purchase_type", product["product_type"]},
                 {"user_id", std::to_string(call.user)},
                 {"referralData", {{"ben_coins", bonus}}}};
  if (type == "pack" || type == "box") {
    answer.update(Deliver(call, type, FindOffer(call, type, item), 1));
  } else if (type == "coins") {
    const Json bundle = call.db.Row("select * from bundle where _id = ?", {item});
    Give(call, call.user, "coins", int(Number(bundle, "no_of_coins")));
    if (Number(bundle, "no_of_vip_hours"))
      Give(call, call.user, "vip", int(Number(bundle, "no_of_vip_hours")));
    Record(call, item, 1);
  } else if (type == "deal") {
    const Json deal =
        call.db.Row("select rules as \"rules[]\", no_of_vip_hours from deal where _id = ?", {item});
    for (const Json& rule : deal["rules"]) {
      Give(call, call.user, Text(rule, "typ"), int(Number(rule, "cnt")),
           Text(rule, rule["typ"] == "boxes" ? "bm_id" : "pm_id"));
    }
    Record(call, item, 1);
  }
  call.db.Run("insert into receipt values (?, ?, ?)",
              {order, call.user, QString::fromStdString(answer.dump())});
  return answer;
}

void AddMoney(Calls& calls) {
  calls.Get("{remoteConfigURLForStaging}/v3/appBundle", [](Call& call) -> Reply {
    return call.db.Rows(
        "select item_id, item_name, 'cash' as price_type, price, app_bundle, product_type from product");
  });
  calls.Post("{remoteConfigURLForIAPReserve}", Reserve);
  calls.Delete("{remoteConfigURLForIAPReserve}", [](Call& call) -> Reply {
    call.db.Run("delete from hold where user = ? and item = ?",
                {call.user, Text(call.Attributes(), "item_id")});
    return {};
  });
  calls.Put("{remoteConfigURLForIAPReserve}", [](Call& call) -> Reply {
    const Json& report = call.Attributes();
    call.db.Run("insert into purchase_report values (?, ?, ?, ?)",
                {call.user, call.now, Text(report, "order_id"),
                 Text(report.value("extra_data", Json::object()), "error")});
    return {};
  });
  calls.Post("{remoteConfigURLForIAPPurchase}/purchase",
             [secret = calls.secret](Call& call) { return BuyWithMoney(call, secret); });
}

// ---- What is on the shelves
// ----------------------------------------------------------------------------------------

struct Shelf {
  const char *brand, *name, *text, *longText, *type;
  int cards;
  double price;
  bool money, vip;
  int rares, luck, stock, discount, vipHours;
  bool once, weekly;
};
constexpr Shelf shelves[] = {
    {"tip-off", "Rookie Pack", "3 cards to start with",
     "Three players of this season. One pack in ten hides a rare card.", "Regular", 3, 250, false, false, 0,
     4, 100000, 0, 0, false, false},
    {"tip-off", "Welcome Pack", "A present from the league",
     "Five players of this season, free for everybody, once.", "Onboarding", 5, 0, false, false, 0, 5, 100000,
     0, 0, true, false},
    {"tip-off", "Team Spirit", "5 cards of this season", "Five players. A good way to fill a team.",
     "Regular", 5, 400, false, false, 0, 5, 100000, 0, 0, false, false},
    {"tip-off", "Opening Night", "5 cards, one rare or better",
     "Five players, and one of them is rare or better.", "Regular", 5, 500, false, false, 1, 5, 2000, 20, 0,
     false, true},
    {"prime-time", "Court Kings", "5 cards, one rare or better",
     "Five players, one rare or better, and a fair chance of more.", "Regular", 5, 900, false, false, 1, 12,
     20000, 0, 0, false, false},
    {"prime-time", "Set Builder", "What you still miss",
     "Three cards of the Court Kings, and first those that you don't have yet.", "Dynamic", 3, 1200, false,
     false, 3, 0, 100000, 0, 0, false, false},
    {"prime-time", "Legends", "7 cards, two rare or better",
     "Seven players, two of them rare or better, and a day as VIP.", "Regular", 7, 4.99, true, false, 2, 20,
     100000, 0, 24, false, false},
    {"after-dark", "Velvet Rope", "5 cards for members",
     "Five players, two of them rare or better. For VIP members only.", "Regular", 5, 700, false, true, 2, 15,
     5000, 0, 0, false, false},
    {"after-dark", "Midnight", "4 cards, all of them rare",
     "Four cards, each of them rare or better. Fifty packs in the whole league.", "Regular", 4, 2500, false,
     true, 4, 30, 50, 0, 0, false, true},
    {"tip-off", "Daily Pack", "3 cards, free every day",
     "Three players of this season, free every eight hours.", "Free", 3, 0, false, false, 0, 8, 100000, 0, 0,
     false, false},
    {"prime-time", "Contest Pack", "5 cards with high multipliers",
     "Five players for your next contest, two rare or better.", "Contest", 5, 1000, false, false, 2, 10,
     100000, 0, 0, false, false},
};

void StockShelves(Database& db) {
  const Json albums = db.Rows("select _id, album_name from album order by album_name desc");
  int order = 0;
  for (const Json& album : albums) {
    const QString number = Text(album, "_id"), season = Text(album, "album_name");
    const QString all = db.Text("select json_group_array(_id) from collection where album_id = ?", {number});
    const QString kings = db.Text(
        "select json_group_array(g._id) from grp g join collection c on c._id = g.collection_id "
        "where c.album_id = ? and collection_name = 'Court Kings'",
        {number});
    int brandOrder = 0;
    for (const auto& [id, name, text] : {std::tuple("tip-off", "Tip-Off", "Packs for every day"),
                                         std::tuple("prime-time", "Prime Time", "Rare cards"),
                                         std::tuple("after-dark", "After Dark", "For members only")}) {
      db.Run("insert into brand values (?, ?, ?, ?, ?, ?)",
             {QString(id) + '-' + number, name, text, ++brandOrder, season, all});
    }
    for (const Shelf& shelf : shelves) {
      if (QString(shelf.type) == "Dynamic" && kings == "[]") continue;
      const QString id = QString::number(5000 + ++order);
      const QString bundle = shelf.money ? "zkl.pack." + id : QString();
      db.Run(
          "insert into pack_offer values (?, ?, ?, ?, 0, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, "
          "?)",
          {id,
           shelf.name,
           order,
           shelf.stock,
           shelf.cards,
           shelf.price,
           shelf.money ? "cash" : "coins",
           shelf.type,
           shelf.text,
           shelf.longText,
           shelf.once,
           shelf.vip,
           shelf.discount,
           all,
           QString(shelf.type) == "Dynamic" ? kings : QString("[]"),
           bundle,
           QString(shelf.brand) + '-' + number,
           shelf.weekly,
           shelf.vipHours ? 2.0 : 1.0,
           shelf.vipHours,
           shelf.rares,
           shelf.luck});
      if (shelf.money)
        db.Run("insert into product values (?, ?, ?, ?, 'pack')", {bundle, id, shelf.name, shelf.price});
    }
    const QString rookie = db.Text(
        "select _id from pack_offer where pack_name = 'Rookie Pack' and brand_id = ?", {"tip-off-" + number});
    const QString court =
        db.Text("select _id from pack_offer where pack_name = 'Court Kings' and brand_id = ?",
                {"prime-time-" + number});
    const QString box = QString::number(7000 + order);
    db.Run(
        "insert into box_offer values (?, 'Locker Box', '5 Rookie Packs', 'One pack in ten hides a rare "
        "card', 10000, 0, 5, 3, "
        "'coins', 1100, 0, 0, 10, '', '#1fa2c4', 1, ?, 1, 0, ?)",
        {box + "1", "tip-off-" + number, rookie});
    db.Run(
        "insert into box_offer values (?, 'Trophy Box', '8 Court Kings packs', 'Every pack has a rare card "
        "or better', 500, 0, 8, 5, "
        "'cash', 9.99, 0, 0, 0, ?, '#f99d30', 2, ?, 2, 72, ?)",
        {box + "2", "zkl.box." + box, "prime-time-" + number, court});
    db.Run("insert into product values (?, ?, 'Trophy Box', 9.99, 'box')", {"zkl.box." + box, box + "2"});
  }
  const struct {
    const char* name;
    int coins;
    double price;
    int discount, vip;
  } bundles[] = {{"Handful", 1000, 0.99, 0, 0},
                 {"Pocketful", 5500, 4.99, 0, 0},
                 {"Bagful", 12000, 9.99, 0, 24},
                 {"Locker full", 26000, 19.99, 15, 72},
                 {"Arena full", 70000, 49.99, 25, 168}};
  for (order = 0; const auto& [name, coins, price, discount, vip] : bundles) {
    const QString id = QString::number(8001 + order++), bundle = "zkl.coins." + id;
    db.Run("insert into bundle values (?, ?, ?, ?, ?, ?, ?, 'cash', 0, ?, ?, ?)",
           {id, name, coins, price, discount > 0, discount, bundle, order, vip ? 1.5 : 1.0, vip});
    db.Run("insert into product values (?, ?, ?, ?, 'coins')", {bundle, id, name, price});
  }
  const QString pack =
      db.Text("select _id from pack_offer where pack_name = 'Court Kings' order by _id limit 1");
  const auto rules = [&](int coins, int packs, int covers) {
    Json list = {{{"typ", "coins"}, {"cnt", coins}, {"no_of_coins", coins}}};
    if (packs)
      list.push_back(
          {{"typ", "packs"}, {"cnt", packs}, {"pm_id", pack.toStdString()}, {"no_of_packs", packs}});
    if (covers) list.push_back({{"typ", "sleeves"}, {"cnt", covers}, {"b_cvrs", covers}});
    return QString::fromStdString(list.dump());
  };
  const struct {
    const char *id, *name, *text;
    int kind;
    bool once;
    double price;
    QString rules;
    int vip;
  } deals[] = {
      {"9001", "Sixth Man Deal", "3,000 coins and 3 Court Kings packs", 1, true, 2.99, rules(3000, 3, 0), 0},
      {"9002", "Game Day", "2,000 coins and 2 Court Kings packs", 2, false, 3.99, rules(2000, 2, 0), 24},
      {"9003", "Road Trip", "4,000 coins and 10 sleeves", 2, false, 4.99, rules(4000, 0, 10), 0},
      {"9004", "Championship", "10,000 coins, 6 Court Kings packs, 10 sleeves", 2, true, 14.99,
       rules(10000, 6, 10), 168}};
  for (const auto& deal : deals) {
    const QString bundle = "zkl.deal." + QString(deal.id);
    db.Run("insert into deal values (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
           {deal.id, deal.name, deal.text, deal.kind, deal.once, bundle, deal.price, deal.rules,
            deal.vip ? 1.5 : 1.0, deal.vip});
    db.Run("insert into product values (?, ?, ?, ?, 'deal')", {bundle, deal.id, deal.name, deal.price});
  }
  db.Script(R"(
    insert into combo values ('9101', 'Sleeves', '5 sleeves for base cards', 300, 0, 5, 0),
      ('9102', 'Sleeves Pouch', '20 sleeves for base cards', 1000, 0, 20, 0),
      ('9103', 'Hard Covers', '3 hard covers for rare cards', 900, 0, 0, 3),
      ('9104', 'Hard Covers Case', '12 hard covers for rare cards', 3000, 0, 0, 12))");
}

constexpr char tables[] = R"(
  create table if not exists brand (
    _id text primary key, brand_name text, brand_description text, brand_order integer, album_name text, coll_ids text);
  create table if not exists pack_offer (
    _id text primary key, pack_name text, store_order integer, pack_count integer, pack_sold_count integer,
    no_of_cards integer, pack_price, price_type text, pack_type text, pack_description text, pack_long_description text,
    one_time_per_user integer, vip integer, disc_pct integer, collection_ids text, group_ids text,
    app_bundle_identifier text, brand_id text, weekly integer, reward_multiplier real, no_of_vip_hours integer,
    rares integer, luck integer);
  create table if not exists box_offer (
    _id text primary key, box_name text, box_description text, odds_description text, box_created_count integer,
    box_sold_count integer, packs integer, no_of_cards integer, price_type text, price, one_time_per_user integer,
    vip integer, disc_pct integer, app_bundle_identifier text, box_color text, store_order integer, brand_id text,
    reward_multiplier real, no_of_vip_hours integer, pack text);
  create table if not exists bundle (
    _id text primary key, bundle_name text, no_of_coins integer, price real, on_offer integer, disc_pct integer,
    app_bundle_identifier text, price_type text, one_time_per_user integer, store_order integer, reward_multiplier real,
    no_of_vip_hours integer);
  create table if not exists deal (
    _id text primary key, nm text, "desc" text, kind integer, oneTimeOffer integer, app_bndle_id text, price real,
    rules text, reward_multiplier real, no_of_vip_hours integer);
  create table if not exists combo (
    _id text primary key, nm text, "desc" text, price integer, coins integer, b_cvrs integer, i_cvrs integer);
  create table if not exists product (app_bundle text, item_id text, item_name text, price real, product_type text);
  create table if not exists pack (
    id integer primary key autoincrement, offer text, user integer, created integer, opened integer default 0);
  create index if not exists pack_user on pack (user, opened);
  create index if not exists copy_pack on copy (pack);
  create table if not exists sale (user integer, item text, time integer);
  create index if not exists sale_user on sale (user, item);
  create table if not exists hold (user integer, item text, until integer, primary key (user, item));
  create table if not exists receipt (order_id text primary key, user integer, answer text);
  create table if not exists purchase_report (user integer, time integer, order_id text, error text);
)";

}  // namespace

QByteArray SignReceipt(const QByteArray& data, const QString& secret) {
  return QMessageAuthenticationCode::hash(data, "receipts of " + secret.toUtf8(), QCryptographicHash::Sha256)
      .toHex();
}

int AddPack(Call& call, int user, const QString& item) {
  const Json offer = call.db.Row("select * from pack_offer where _id = ?", {item});
  if (offer.is_null()) throw std::runtime_error("no such pack: " + item.toStdString());
  call.db.Run("insert into pack (offer, user, created) values (?, ?, ?)", {item, user, call.now});
  const int pack = int(call.db.LastId());
  QStringList drawn;
  for (int i = 0; i < Number(offer, "no_of_cards"); ++i) {
    // A good card in ten is a limited one.
    const bool good =
        i < Number(offer, "rares") || call.db.Number("select abs(random() % 100)") < Number(offer, "luck");
    const QString kind = !good                                              ? "base"
                         : call.db.Number("select abs(random() % 10)") == 0 ? "limited"
                                                                            : "rare";
    drawn << Draw(call, offer, kind, drawn);
    PrintCard(call, drawn.last(), 0, pack);
  }
  return pack;
}

QList<int> AddBox(Call& call, int user, const QString& item) {
  const Json box = call.db.Row("select packs, pack from box_offer where _id = ?", {item});
  if (box.is_null()) throw std::runtime_error("no such box: " + item.toStdString());
  QList<int> packs;
  for (int i = 0; i < Number(box, "packs"); ++i) packs << AddPack(call, user, Text(box, "pack"));
  call.db.Run("update user set boxes = boxes + 1 where id = ?", {user});
  return packs;
}

Json OpenPack(Call& call, int pack) {
  if (!call.db.Run("update pack set opened = 1 where id = ? and user = ? and opened = 0",
                   {pack, call.user})) {
    Refuse("This pack has been opened already.");
  }
  call.db.Run("update copy set user = ?, created = ?, updated = ? where pack = ?",
              {call.user, call.now, call.now, pack});
  call.db.Run(
      "delete from wish where user = ? and card_meta_id in (select card_meta_id from copy where pack = ?)",
      {call.user, pack});
  call.db.Run("update user set packs = packs + 1 where id = ?", {call.user});
  Touch(call, call.user);
  return CardsInPack(call, pack);
}

// The best card comes last, as in every good pack.
Json CardsInPack(Call& call, int pack) {
  return Copies(call, "c.pack = ? order by d.kind = 'limited', d.kind = 'rare', c.id", {pack});
}

Json UnopenedPacks(Call& call, const QString& type, qint64 before, int limit) {
  static const std::string sql = PackSql(
      ", p.id || '' as pack_id, p.user || '' as user_id, 0 as is_opened, "
      "strftime('%Y-%m-%dT%H:%M:%SZ', p.created, 'unixepoch') as created_date_time "
      "from pack p join pack_offer o on o._id = p.offer where p.user = ?2 and opened = 0 "
      "and (?3 = '' and pack_type <> 'pack_wars' or pack_type = ?3) and (?4 = 0 or p.created < ?4) "
      "order by p.created desc, p.id desc limit ?5");
  return call.db.Rows(sql.c_str(), {call.now, call.user, type, before, limit});
}

Json PackInfo(Call& call, const QString& offer, int pack) {
  static const std::string sql =
      PackSql(", iif(?3 = 0, null, ?3 || '') as pack_id from pack_offer o where _id = ?2");
  return call.db.Row(sql.c_str(), {call.now, offer, pack});
}

void AddStore(Calls& calls) {
  calls.db.Script(tables);
  if (!calls.db.Number("select count(*) from brand")) StockShelves(calls.db);

  calls.Get("{remoteConfigURLForStaging}/v3/store/latestAlbums", [](Call& call) -> Reply {
    return call.db.Rows("select _id, album_name from album order by album_name desc");
  });
  calls.Put("{remoteConfigURLForStoreBrand}/store/latestBrands", Brands);
  calls.Post("{remoteConfigURLForStoreBrandv4}/unLockedPacks", ListPacks);
  calls.Get("{remoteConfigURLForStaging}/v2/box", ListBoxes);
  calls.Get("{remoteConfigURLForStaging}/v2/coinBundle", [](Call& call) -> Reply { return Bundles(call); });
  calls.Get("{remoteConfigURLForStaging}/v2/store", [](Call& call) -> Reply {
    static const std::string sql =
        PackSql("from pack_offer o where pack_type = 'Regular' order by store_order");
    return Json{{"coin_bundles", Bundles(call)}, {"packs", call.db.Rows(sql.c_str(), {call.now})}};
  });
  calls.Post("{remoteConfigURLForPurchaseWithCoin}/v3/buy/with/coin", BuyWithCoins);
  calls.Get("{storeUrl}", [](Call& call) -> Reply {
    return Json{
        {"combo", call.db.Rows("select *, _id as cmb_id, 1 as price_type, "
                               "'{server}/pictures/covers_' || _id || '.png' as a_img from combo limit ?",
                               {call.Limit(5)})},
        {"freeTime", 1000 * call.db.Number("select max(0, covers_next - ?) from user where id = ?",
                                           {call.now, call.user})}};
  });
  calls.Get("{remoteConfigURLForStoreDeals}", [](Call& call) -> Reply {
    return call.db.Rows(
        "select _id, nm, \"desc\", oneTimeOffer, '{server}/pictures/deal_' || _id || '.png' as storeImg, "
        "app_bndle_id, "
        "price, rules as \"rules[]\", reward_multiplier, no_of_vip_hours, (?1 / 86400 + 1) * 86400 as expAt, "
        "(?1 / 86400 + 1) * 86400 as expires_at from deal d where kind = ?2 and not (oneTimeOffer and exists "
        "(select 1 from sale where user = ?3 and item = d._id)) order by _id limit ?4",
        {call.now, call.Query("deal_type").toInt(), call.user, call.Limit(20)});
  });
  calls.Get("{remoteConfigURLForStaging}/getDealCnt/:deal", [](Call& call) -> Reply {
    // A deal that isn't a one-time offer can be had five times a day.
    return call.db.Row(
        "select _id, max(0, iif(oneTimeOffer, 1, 5) - (select count(*) from sale where user = ?1 and item = "
        "d._id "
        "and (oneTimeOffer or time > ?2 - 86400))) as deal_avail_cnt from deal d where _id = ?3",
        {call.user, call.now, call.Part("deal")});
  });
  calls.Get("{remoteConfigURLForOfferClaim}", [](Call& call) -> Reply {
    const qint64 earned = call.db.Number("select offer_wall + video_ad from user where id = ?", {call.user});
    if (!earned) Refuse("There is nothing to claim yet.");
    Give(call, call.user, "coins", int(earned));
    call.db.Run("update user set offer_wall = 0, video_ad = 0 where id = ?", {call.user});
    return Json{{"level_updated", false}, {"score", ScoreOf(call, call.user)}};
  });
  AddMoney(calls);
}
