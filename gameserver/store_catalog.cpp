#include "gameserver/store_catalog.h"

#include "gameserver/core/calls.h"

namespace {

// The figures below depend on each other: no offer may be worse in every way than others that cost no more,
// and a pack must cost more than its cards sell for after a day's well-paid auctions (see auctions.h).
// Whatever costs money must be worth at least a fifth more than the coins that users get for the same price.
struct PackTemplate {
  const char *brand, *name, *text, *details;
  const char* odds = "";  // added to the details, except for seasons without rare cards
  const char* type = "Regular";
  int cards = 3;
  double price = 0;
  bool money = false, vip = false, once = false, weekly = false;
  int rares = 0;  // number of cards that are guaranteed to be rare or better
  int luck = 0;   // each non-guaranteed card's chance of being rare or better, in percent
  int stock = 100000, vipHours = 0;
};
constexpr char kBattlePack[] = "pack_wars";
constexpr PackTemplate kPackTemplates[] = {
    {.brand = "tip-off",
     .name = "Rookie Pack",
     .text = "3 cards to get you started",
     .details = "3 players from this season.",
     .odds = " 1 in 5 packs has a rare card.",
     .price = 250,
     .luck = 8},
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
     .luck = 8},
    {.brand = "tip-off",
     .name = "Opening Night",
     .text = "5 cards, 1 rare or better",
     .details = "5 cards, including 1 rare or better.",
     .cards = 5,
     .price = 500,
     .rares = 1,
     .luck = 5},
    {.brand = "prime-time",
     .name = "Rim Royalty",
     .text = "5 cards, 2 rare or better",
     .details = "5 cards, 2 rare or better, and a good shot at more.",
     .cards = 5,
     .price = 900,
     .rares = 2,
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
     .text = "7 cards, 3 rare or better",
     .details = "7 cards, 3 of them rare or better, plus a day of VIP.",
     .cards = 7,
     .price = 0.99,
     .money = true,
     .rares = 3,
     .luck = 10,
     .vipHours = 24},
    {.brand = "prime-time",
     .name = "Contest Pack",
     .text = "5 cards, 2 rare or better",
     .details = "5 cards for your next contest, 2 rare or better.",
     .type = "Contest",
     .cards = 5,
     .price = 900,
     .rares = 2,
     .luck = 12},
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
     .price = 1100,
     .vip = true,
     .weekly = true,
     .rares = 4,
     .stock = 50},
    {.brand = "after-dark",
     .name = "Courtside",
     .text = "6 cards, 4 rare or better",
     .details = "6 cards, 4 of them rare or better, plus 2 more days of VIP.",
     .cards = 6,
     .price = 0.99,
     .money = true,
     .vip = true,
     .rares = 4,
     .luck = 25,
     .vipHours = 48},
    // Packs for battles
    {.brand = "tip-off",
     .name = "Free Warm-Up",
     .text = "5 cards, free every few hours",
     .details = "5 players ready for battle. Win a round to take both cards. Lose it, and yours is gone.",
     .type = kBattlePack,
     .cards = 5,
     .luck = 3},
    {.brand = "tip-off",
     .name = "Street Clash",
     .text = "5 cards, with a shot at a rare one",
     .details = "Your 5 players take on your opponent's 5. Lose a round, and you lose the card.",
     .type = kBattlePack,
     .cards = 5,
     .price = 350,
     .luck = 10},
    {.brand = "tip-off",
     .name = "Rivals",
     .text = "5 cards, 2 rare or better",
     .details =
         "5 cards, 2 rare or better. Your opponent puts up the same. Lose a round, and you lose the card.",
     .type = kBattlePack,
     .cards = 5,
     .price = 900,
     .rares = 2,
     .luck = 15},
    {.brand = "tip-off",
     .name = "Finals",
     .text = "5 cards, 3 rare or better",
     .details = "5 cards, 3 of them rare or better. Lose a round, and you lose the card.",
     .type = kBattlePack,
     .cards = 5,
     .price = 0.99,
     .money = true,
     .rares = 3,
     .luck = 25,
     .vipHours = 24},
};

// Adds the store's offers to the database, and updates those that older versions have added. Keeps their IDs
// and how many have been sold.
class CatalogBuilder {
 public:
  explicit CatalogBuilder(Database& db) : db(db) {}

  void SaveAlbum(const QString& album, const QString& season) {
    const QString all = Collections(album);
    int place = 0;
    for (const auto& [brand, name, text] : {std::tuple("tip-off", "Tip-Off", "Everyday packs"),
                                            std::tuple("prime-time", "Prime Time", "Rare cards"),
                                            std::tuple("after-dark", "After Dark", "Members only")}) {
      Save("brand", {{"_id", QString(brand) + '-' + album},
                     {"brand_name", name},
                     {"brand_description", text},
                     {"brand_order", ++place},
                     {"album_name", season},
                     {"coll_ids", all}});
    }
    const bool isThisSeason = album == "1";
    const QString royalty = db.Text(
        R"(select json_group_array(g._id) from grp g join collection c on c._id = g.collection_id
           where c.album_id = ? and collection_name = 'Rim Royalty')",
        {album});
    for (const PackTemplate& pack : kPackTemplates) {
      const QString type = pack.type;
      if ((pack.rares && !HasRares(album)) || (type == kBattlePack && !isThisSeason)) continue;
      const QString groups = type == "Dynamic" ? royalty : "[]";
      if (type != "Dynamic" || royalty != "[]")
        SavePackOffer(pack, album, all, groups, isThisSeason ? "this season" : "the " + season + " season");
    }
    SaveBoxes(album);
  }

  // Removes packs and boxes from the store if only older versions offer them. Keeps them in the database,
  // because users may own or have paid for them. Call this after saving all packs and boxes.
  void WithdrawOldOffers() {
    const QVariantList ids = {JsonText(savedIds)};
    db.Run("update pack_offer set brand_id = '' where _id not in (select value from json_each(?))", ids);
    db.Run("update box_offer set brand_id = '' where _id not in (select value from json_each(?))", ids);
  }

  void SaveCoinBundles() {
    int order = 0;
    for (const auto& [name, coins, price, discount, vip] :
         {std::tuple("Handful", 1000, 0.99, 0, 0), std::tuple("Pocketful", 5500, 4.99, 0, 0),
          std::tuple("Bagful", 12000, 9.99, 0, 24), std::tuple("Full Locker", 26000, 19.99, 28, 72),
          std::tuple("Full Arena", 70000, 49.99, 38, 168)}) {
      const QString id = QString::number(8001 + order++);
      Save("bundle", {{"_id", id},
                      {"bundle_name", name},
                      {"no_of_coins", coins},
                      {"price", price},
                      {"on_offer", discount > 0},
                      {"disc_pct", discount},
                      {"app_bundle_identifier", SaveProduct(id, name, price, "coins")},
                      {"price_type", "cash"},
                      {"one_time_per_user", 0},
                      {"store_order", order},
                      {"reward_multiplier", vip ? 1.5 : 1.0},
                      {"no_of_vip_hours", vip}});
    }
  }

  void SaveDeals() {
    SaveDeal("9001", "Sixth Man Deal", "3000 coins and 3 Rim Royalty packs", 2.99, true, 0,
             DealRules(3000, 3, 0), true);
    SaveDeal("9002", "Game Day", "2000 coins and 4 Rim Royalty packs", 3.99, false, 24,
             DealRules(2000, 4, 0));
    SaveDeal("9003", "Road Trip", "6500 coins and 10 sleeves", 4.99, false, 0, DealRules(6500, 0, 10));
    SaveDeal("9004", "Championship", "15000 coins, 10 Rim Royalty packs, 10 sleeves", 14.99, true, 168,
             DealRules(15000, 10, 10));
  }

  void SaveCovers() {
    for (const auto& [id, name, text, price, sleeves, hardCovers] :
         {std::tuple("9101", "Sleeves", "5 sleeves for base cards", 300, 5, 0),
          std::tuple("9102", "Sleeves Pouch", "20 sleeves for base cards", 1000, 20, 0),
          std::tuple("9103", "Hard Covers", "3 hard covers for rare cards", 900, 0, 3),
          std::tuple("9104", "Hard Covers Case", "12 hard covers for rare cards", 3000, 0, 12)}) {
      Save("combo", {{"_id", id},
                     {"nm", name},
                     {"desc", text},
                     {"price", price},
                     {"coins", 0},
                     {"b_cvrs", sleeves},
                     {"i_cvrs", hardCovers}});
    }
  }

 private:
  using Row = QList<std::pair<QString, QVariant>>;  // the names and values of columns

  // Updates the row whose first column has the same value, or adds one.
  void Save(const QString& table, const Row& row) {
    QStringList names, numbers, changes;
    QVariantList values;
    for (const auto& [name, value] : row) {
      names << '"' + name + '"';
      numbers << '?' + QString::number(names.size());
      changes << names.last() + " = " + numbers.last();
      values << value;
    }
    const QString update =
        QString("update %1 set %2 where %3").arg(table, changes.join(", "), changes.first());
    const QString insert =
        QString("insert into %1 (%2) values (%3)").arg(table, names.join(", "), numbers.join(", "));
    if (!db.Run(qPrintable(update), values)) db.Run(qPrintable(insert), values);
    savedIds.push_back(values.first().toString().toStdString());
  }

  QString Collections(const QString& album) {
    return db.Text("select json_group_array(_id) from collection where album_id = ?", {album});
  }

  bool HasRares(const QString& album) {
    return db.Number("select count(*) from design where album_id = ? and kind = 'rare'", {album});
  }

  // Saves an item that is sold for real money. Returns its product ID for in-app purchases.
  QString SaveProduct(const QString& id, const QString& name, double price, const QString& type) {
    const QString bundle = "zkl." + type + '.' + id;
    Save("product", {{"app_bundle", bundle},
                     {"item_id", id},
                     {"item_name", name},
                     {"price", price},
                     {"product_type", type}});
    return bundle;
  }

  // `season` replaces "this season" in the descriptions.
  void SavePackOffer(const PackTemplate& pack, const QString& album, const QString& collections,
                     const QString& groups, const QString& season) {
    const QString brand = QString(pack.brand) + '-' + album;
    Json known = db.Row("select * from pack_offer where pack_name = ? and brand_id = ?", {pack.name, brand});
    if (known.is_null()) {
      const bool isForBattle = QString(pack.type) == kBattlePack;
      const int number = 1 + int(db.Number("select count(*) from pack_offer where (pack_type = ?) = ?",
                                           {kBattlePack, isForBattle}));
      known = {{"_id", std::to_string((isForBattle ? 5900 : 5000) + number)},
               {"store_order", number + (isForBattle ? 100 : 0)}};
    }
    const QString id = Text(known, "_id"), odds = HasRares(album) ? pack.odds : "";
    const QString bundle = pack.money ? SaveProduct(id, pack.name, pack.price, "pack") : QString();
    Save("pack_offer",
         {{"_id", id},
          {"pack_name", pack.name},
          {"store_order", Number(known, "store_order")},
          {"pack_count", pack.stock},
          {"pack_sold_count", Number(known, "pack_sold_count")},
          {"no_of_cards", pack.cards},
          {"pack_price", pack.price},
          {"price_type", pack.money ? "cash" : "coins"},
          {"pack_type", pack.type},
          {"pack_description", QString(pack.text).replace("this season", season)},
          {"pack_long_description", QString(pack.details).replace("this season", season) + odds},
          {"one_time_per_user", pack.once},
          {"vip", pack.vip},
          {"disc_pct", 0},
          {"collection_ids", collections},
          {"group_ids", groups},
          {"app_bundle_identifier", bundle},
          {"brand_id", brand},
          {"weekly", pack.weekly},
          {"reward_multiplier", pack.vipHours ? 2.0 : 1.0},
          {"no_of_vip_hours", pack.vipHours},
          {"rares", pack.rares},
          {"luck", pack.luck}});
  }

  QString FindPack(const QString& name, const QString& brand) {
    return db.Text("select _id from pack_offer where pack_name = ? and brand_id = ?", {name, brand});
  }

  void SaveBoxes(const QString& album) {
    const QString everyDay = "tip-off-" + album, prime = "prime-time-" + album;
    SaveBox({{"_id", "700" + album},
             {"box_name", "Locker Box"},
             {"box_description", "5 Rookie Packs"},
             {"odds_description", HasRares(album) ? "1 in 5 packs has a rare card" : "Base cards only"},
             {"box_created_count", 10000},
             {"packs", 5},
             {"no_of_cards", 3},
             {"price_type", "coins"},
             {"price", 1100},
             {"disc_pct", 12},
             {"app_bundle_identifier", ""},
             {"box_color", "#1fa2c4"},
             {"store_order", 1},
             {"brand_id", everyDay},
             {"reward_multiplier", 1.0},
             {"no_of_vip_hours", 0},
             {"pack", FindPack("Rookie Pack", everyDay)}});
    if (!HasRares(album)) return;
    const QString trophy = "710" + album;
    SaveBox({{"_id", trophy},
             {"box_name", "Trophy Box"},
             {"box_description", "16 Rim Royalty packs"},
             {"odds_description", "2 cards in every pack are rare or better"},
             {"box_created_count", 500},
             {"packs", 16},
             {"no_of_cards", 5},
             {"price_type", "cash"},
             {"price", 9.99},
             {"disc_pct", 0},
             {"app_bundle_identifier", SaveProduct(trophy, "Trophy Box", 9.99, "box")},
             {"box_color", "#f99d30"},
             {"store_order", 2},
             {"brand_id", prime},
             {"reward_multiplier", 2.0},
             {"no_of_vip_hours", 72},
             {"pack", FindPack("Rim Royalty", prime)}});
  }

  void SaveBox(Row box) {
    const qint64 sold = db.Number("select box_sold_count from box_offer where _id = ?", {box.front().second});
    Save("box_offer", box << Row{{"box_sold_count", sold}, {"one_time_per_user", 0}, {"vip", 0}});
  }

  QString DealRules(int coins, int packs, int sleeves) {
    Json rules = {{{"typ", "coins"}, {"cnt", coins}, {"no_of_coins", coins}}};
    const QString pack = FindPack("Rim Royalty", "prime-time-1");
    if (packs) rules.push_back({{"typ", "packs"}, {"cnt", packs}, {"pm_id", pack}, {"no_of_packs", packs}});
    if (sleeves) rules.push_back({{"typ", "sleeves"}, {"cnt", sleeves}, {"b_cvrs", sleeves}});
    return JsonText(rules);
  }

  void SaveDeal(const QString& id, const QString& name, const QString& text, double price, bool once,
                int vipHours, const QString& rules, bool onHomeScreen = false) {
    Save("deal", {{"_id", id},
                  {"nm", name},
                  {"desc", text},
                  {"kind", onHomeScreen ? 1 : 2},
                  {"oneTimeOffer", once},
                  {"app_bndle_id", SaveProduct(id, name, price, "deal")},
                  {"price", price},
                  {"rules", rules},
                  {"reward_multiplier", vipHours ? 1.5 : 1.0},
                  {"no_of_vip_hours", vipHours}});
  }

  Database& db;
  Json savedIds = Json::array();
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
      rules text, reward_multiplier real, no_of_vip_hours integer, expires integer default 0);
    create table if not exists combo (
      _id text primary key, nm text, "desc" text, price integer, coins integer, b_cvrs integer, i_cvrs integer);
    create table if not exists product (
      app_bundle text, item_id text, item_name text, price real, product_type text);
  )");
  CatalogBuilder builder(db);
  for (const Json& album : db.Rows("select _id, album_name from album order by album_name desc"))
    builder.SaveAlbum(Text(album, "_id"), Text(album, "album_name"));
  builder.WithdrawOldOffers();
  builder.SaveCoinBundles();
  builder.SaveDeals();
  builder.SaveCovers();
}
