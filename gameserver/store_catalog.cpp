#include "gameserver/store_catalog.h"

#include "gameserver/core/calls.h"

namespace {

struct PackTemplate {
  const char *brand, *name, *text, *details;
  const char* type = "Regular";
  int cards = 3;
  double price = 0;
  bool money = false, vip = false, once = false, weekly = false;
  int rares = 0;  // number of cards that are guaranteed to be rare or better
  int luck = 0;   // each non-guaranteed card's chance of being rare or better, in percent
  int stock = 100000, discount = 0, vipHours = 0;
};
constexpr PackTemplate kPackTemplates[] = {
    {.brand = "tip-off",
     .name = "Rookie Pack",
     .text = "3 cards to get you started",
     .details = "3 players from this season. 1 in 10 packs has a rare card.",
     .price = 250,
     .luck = 4},
    {.brand = "tip-off",
     .name = "Welcome Pack",
     .text = "A gift from the league",
     .details = "5 players from this season, free for everyone. Limit 1 per fan.",
     .type = "Onboarding",
     .cards = 5,
     .once = true,
     .luck = 5},
    {.brand = "tip-off",
     .name = "Free Pack",
     .text = "3 free cards",
     .details = "3 players from this season, free every 8 hours.",
     .type = "Free",
     .luck = 8},
    {.brand = "tip-off",
     .name = "Team Spirit",
     .text = "5 cards from this season",
     .details = "5 players from this season for your album.",
     .cards = 5,
     .price = 400,
     .luck = 5},
    {.brand = "tip-off",
     .name = "Opening Night",
     .text = "5 cards, 1 rare or better",
     .details = "5 cards, including 1 rare or better.",
     .cards = 5,
     .price = 500,
     .weekly = true,
     .rares = 1,
     .luck = 5,
     .stock = 2000,
     .discount = 20},
    {.brand = "prime-time",
     .name = "Rim Royalty",
     .text = "5 cards, 1 rare or better",
     .details = "5 cards, 1 rare or better, and a good shot at more.",
     .cards = 5,
     .price = 900,
     .rares = 1,
     .luck = 12},
    {.brand = "prime-time",
     .name = "Set Builder",
     .text = "The cards you still need",
     .details = "3 Rim Royalty cards, starting with the ones you're missing.",
     .type = "Dynamic",
     .price = 1200,
     .rares = 3},
    {.brand = "prime-time",
     .name = "Legends",
     .text = "7 cards, 2 rare or better",
     .details = "7 cards, 2 of them rare or better, plus a day of VIP.",
     .cards = 7,
     .price = 4.99,
     .money = true,
     .rares = 2,
     .luck = 20,
     .vipHours = 24},
    {.brand = "prime-time",
     .name = "Contest Pack",
     .text = "5 cards, 2 rare or better",
     .details = "5 cards for your next contest, 2 rare or better.",
     .type = "Contest",
     .cards = 5,
     .price = 1000,
     .rares = 2,
     .luck = 10},
    {.brand = "after-dark",
     .name = "Velvet Rope",
     .text = "5 cards for VIP members",
     .details = "5 cards, 2 of them rare or better. VIPs only.",
     .cards = 5,
     .price = 700,
     .vip = true,
     .rares = 2,
     .luck = 15,
     .stock = 5000},
    {.brand = "after-dark",
     .name = "Midnight",
     .text = "4 cards, all rare or better",
     .details = "4 cards, all rare or better. Only 50 packs a week, league-wide.",
     .cards = 4,
     .price = 2500,
     .vip = true,
     .weekly = true,
     .rares = 4,
     .stock = 50},
    {.brand = "after-dark",
     .name = "Courtside",
     .text = "6 cards, 3 rare or better",
     .details = "6 cards, 3 of them rare or better, plus 2 more days of VIP.",
     .cards = 6,
     .price = 3.99,
     .money = true,
     .vip = true,
     .rares = 3,
     .luck = 25,
     .vipHours = 48},
};

class CatalogBuilder {
 public:
  explicit CatalogBuilder(Database& db) : db(db) {}

  void AddAlbum(const QString& album, const QString& season) {
    const QString all = Collections(album);
    int place = 0;
    for (const auto& [brand, name, text] : {std::tuple("tip-off", "Tip-Off", "Everyday packs"),
                                            std::tuple("prime-time", "Prime Time", "Rare cards"),
                                            std::tuple("after-dark", "After Dark", "Members only")}) {
      db.Run("insert into brand values (?, ?, ?, ?, ?, ?)",
             {QString(brand) + '-' + album, name, text, ++place, season, all});
    }
    UpdatePacks(album);
    AddBoxes(album);
  }

  // Adds any packs missing from an album's brands (groups of packs in the store), and updates the
  // descriptions of the existing ones.
  void UpdatePacks(const QString& album) {
    const QString all = Collections(album);
    const QString royalty = db.Text(
        R"(select json_group_array(g._id) from grp g join collection c on c._id = g.collection_id
           where c.album_id = ? and collection_name = 'Rim Royalty')",
        {album});
    for (const PackTemplate& pack : kPackTemplates) {
      const bool dynamic = QString(pack.type) == "Dynamic";
      if (pack.rares && !HasRares(album)) continue;
      const QString existing = FindPack(pack.name, QString(pack.brand) + '-' + album);
      if (!existing.isEmpty())
        db.Run("update pack_offer set pack_description = ?, pack_long_description = ? where _id = ?",
               {pack.text, pack.details, existing});
      else if (!dynamic || royalty != "[]")
        AddPackOffer(pack, album, all, dynamic ? royalty : "[]");
    }
  }

  // Older versions sold packs with guaranteed rare cards even for albums without any rare cards. Removes such
  // packs and boxes from the store, but keeps them in the database, because users may own or have paid for
  // them.
  void HidePacksWithoutRares(const QString& album) {
    if (HasRares(album)) return;
    const QString brands = "%-" + album;
    db.Run(R"(update box_offer set brand_id = ''
              where brand_id like ? and pack in (select _id from pack_offer where rares))",
           {brands});
    db.Run("update pack_offer set brand_id = '' where brand_id like ? and rares", {brands});
    db.Run("update box_offer set odds_description = 'Base cards only' where brand_id like ?", {brands});
    db.Run(R"(update pack_offer set pack_long_description = '3 players from this season.'
              where brand_id like ? and pack_name = 'Rookie Pack')",
           {brands});
  }

  void AddCoinBundles() {
    int order = 0;
    for (const auto& [name, coins, price, discount, vip] :
         {std::tuple("Handful", 1000, 0.99, 0, 0), std::tuple("Pocketful", 5500, 4.99, 0, 0),
          std::tuple("Bagful", 12000, 9.99, 0, 24), std::tuple("Full Locker", 26000, 19.99, 15, 72),
          std::tuple("Full Arena", 70000, 49.99, 25, 168)}) {
      const QString id = QString::number(8001 + order++);
      db.Run("insert into bundle values (?, ?, ?, ?, ?, ?, ?, 'cash', 0, ?, ?, ?)",
             {id, name, coins, price, discount > 0, discount, AddProduct(id, name, price, "coins"), order,
              vip ? 1.5 : 1.0, vip});
    }
  }

  void AddDeals() {
    AddDeal("9001", "Sixth Man Deal", "3000 coins and 3 Rim Royalty packs", 2.99, true, 0,
            DealRules(3000, 3, 0), true);
    AddDeal("9002", "Game Day", "2000 coins and 2 Rim Royalty packs", 3.99, false, 24, DealRules(2000, 2, 0));
    AddDeal("9003", "Road Trip", "4000 coins and 10 sleeves", 4.99, false, 0, DealRules(4000, 0, 10));
    AddDeal("9004", "Championship", "10000 coins, 6 Rim Royalty packs, 10 sleeves", 14.99, true, 168,
            DealRules(10000, 6, 10));
    db.RunScript(R"(
      insert into combo values
        ('9101', 'Sleeves', '5 sleeves for base cards', 300, 0, 5, 0),
        ('9102', 'Sleeves Pouch', '20 sleeves for base cards', 1000, 0, 20, 0),
        ('9103', 'Hard Covers', '3 hard covers for rare cards', 900, 0, 0, 3),
        ('9104', 'Hard Covers Case', '12 hard covers for rare cards', 3000, 0, 0, 12))");
  }

 private:
  QString Collections(const QString& album) {
    return db.Text("select json_group_array(_id) from collection where album_id = ?", {album});
  }

  bool HasRares(const QString& album) {
    return db.Number("select count(*) from design where album_id = ? and kind = 'rare'", {album});
  }

  // Adds an item to the products sold for real money. Returns its product ID for in-app purchases.
  QString AddProduct(const QString& id, const QString& name, double price, const QString& type) {
    const QString bundle = "zkl." + type + '.' + id;
    db.Run("insert into product values (?, ?, ?, ?, ?)", {bundle, id, name, price, type});
    return bundle;
  }

  void AddPackOffer(const PackTemplate& pack, const QString& album, const QString& collections,
                    const QString& groups) {
    const int number = 1 + int(db.Number("select count(*) from pack_offer where pack_type <> 'pack_wars'"));
    const QString id = QString::number(5000 + number);
    const QString bundle = pack.money ? AddProduct(id, pack.name, pack.price, "pack") : QString();
    db.Run(
        "insert into pack_offer values (?, ?, ?, ?, 0, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
        {id,
         pack.name,
         number,
         pack.stock,
         pack.cards,
         pack.price,
         pack.money ? "cash" : "coins",
         pack.type,
         pack.text,
         pack.details,
         pack.once,
         pack.vip,
         pack.discount,
         collections,
         groups,
         bundle,
         QString(pack.brand) + '-' + album,
         pack.weekly,
         pack.vipHours ? 2.0 : 1.0,
         pack.vipHours,
         pack.rares,
         pack.luck});
  }

  QString FindPack(const QString& name, const QString& brand) {
    return db.Text("select _id from pack_offer where pack_name = ? and brand_id = ?", {name, brand});
  }

  void AddBoxes(const QString& album) {
    const QString everyDay = "tip-off-" + album, prime = "prime-time-" + album;
    db.Run(
        R"(insert into box_offer values (?, 'Locker Box', '5 Rookie Packs', '1 in 10 packs has a rare card',
                10000, 0, 5, 3, 'coins', 1100, 0, 0, 10, '', '#1fa2c4', 1, ?, 1.0, 0, ?))",
        {"700" + album, everyDay, FindPack("Rookie Pack", everyDay)});
    if (!HasRares(album)) return;
    db.Run(
        R"(insert into box_offer values (?, 'Trophy Box', '8 Rim Royalty packs', 'A rare card or better in every pack',
                500, 0, 8, 5, 'cash', 9.99, 0, 0, 0, ?, '#f99d30', 2, ?, 2.0, 72, ?))",
        {"710" + album, AddProduct("710" + album, "Trophy Box", 9.99, "box"), prime,
         FindPack("Rim Royalty", prime)});
  }

  QString DealRules(int coins, int packs, int sleeves) {
    Json rules = {{{"typ", "coins"}, {"cnt", coins}, {"no_of_coins", coins}}};
    const QString pack = FindPack("Rim Royalty", "prime-time-1");
    if (packs) rules.push_back({{"typ", "packs"}, {"cnt", packs}, {"pm_id", pack}, {"no_of_packs", packs}});
    if (sleeves) rules.push_back({{"typ", "sleeves"}, {"cnt", sleeves}, {"b_cvrs", sleeves}});
    return QString::fromStdString(rules.dump());
  }

  void AddDeal(const QString& id, const QString& name, const QString& text, double price, bool once,
               int vipHours, const QString& rules, bool onHomeScreen = false) {
    db.Run("insert into deal values (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
           {id, name, text, onHomeScreen ? 1 : 2, once, AddProduct(id, name, price, "deal"), price, rules,
            vipHours ? 1.5 : 1.0, vipHours});
  }

  Database& db;
};

}  // namespace

void FillStoreCatalog(Database& db) {
  db.CreateTables(R"(
    create table if not exists brand (
      _id text primary key, brand_name text, brand_description text, brand_order integer, album_name text,
      coll_ids text);
    create table if not exists bundle (
      _id text primary key, bundle_name text, no_of_coins integer, price real, on_offer integer, disc_pct integer,
      app_bundle_identifier text, price_type text, one_time_per_user integer, store_order integer,
      reward_multiplier real, no_of_vip_hours integer);
    create table if not exists deal (
      _id text primary key, nm text, "desc" text, kind integer, oneTimeOffer integer, app_bndle_id text, price real,
      rules text, reward_multiplier real, no_of_vip_hours integer);
    create table if not exists combo (
      _id text primary key, nm text, "desc" text, price integer, coins integer, b_cvrs integer, i_cvrs integer);
    create table if not exists product (
      app_bundle text, item_id text, item_name text, price real, product_type text);
  )");
  const bool isNew = !db.Number("select count(*) from brand");
  CatalogBuilder builder(db);
  const Json albums = db.Rows("select _id, album_name from album order by album_name desc");
  for (const Json& album : albums) {
    if (isNew)
      builder.AddAlbum(Text(album, "_id"), Text(album, "album_name"));
    else
      builder.UpdatePacks(Text(album, "_id"));
    builder.HidePacksWithoutRares(Text(album, "_id"));
  }
  if (!isNew) return;
  builder.AddCoinBundles();
  builder.AddDeals();
}
