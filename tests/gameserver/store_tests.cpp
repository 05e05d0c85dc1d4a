#include <gtest/gtest.h>

#include <QTemporaryDir>

#include "api/receipt.h"
#include "gameserver/core/calls.h"
#include "tests/api_client.h"

namespace {

// Buys a product with a signed receipt, as the platform's app store would issue it. Returns the server's
// whole reply.
Json BuyForMoney(ApiClient& client, const Json& product, Json buyer = {}) {
  static int orders = 0;
  if (buyer.is_null()) buyer = client.Me()["user_id"];
  const Json receipt = {{"orderId", "order-" + std::to_string(++orders)},
                        {"productId", product["app_bundle"]},
                        {"accountId", buyer}};
  return client.Ask(
      "POST", "/iap/purchase",
      {{"data", receipt},
       {"signature", SignReceipt(QByteArray::fromStdString(receipt.dump()), "secret").toStdString()},
       {"attributes", {{"item_id", product["item_id"]}}}});
}

}  // namespace

TEST(StoreServer, SellsDynamicPacksOnlyToUsersWithMissingCards) {
  GameServer server(InMemory());
  ApiClient client{server};
  const QString id = Id(client.PlayAsGuest().Me()["user_id"]);
  QString pack;
  server.WithDatabase([&](Database& db) {
    pack = db.Text("select min(_id) from pack_offer where pack_type = 'Dynamic'");
    db.Run(R"(insert into copy (card_meta_id, user) select card_meta_id, ? from design where group_id in (
                select value from pack_offer o join json_each(o.group_ids) where o._id = ?))",
           {id, pack});
    db.Run("update user set coins = 5000 where id = ?", {id});
  });
  const auto isOffered = [&] {
    const Json packs = client.Data("POST", "/brand-packs/unLockedPacks?vip=false&brandId=prime-time-1");
    return std::ranges::any_of(packs, [&](const Json& one) { return Id(one["_id"]) == pack; });
  };
  const std::string item = pack.toStdString();
  EXPECT_FALSE(isOffered());
  EXPECT_EQ(client.Buy(item)["status"], 400);
  std::string missing;
  server.WithDatabase([&](Database& db) {
    missing = db.Text("select card_meta_id from copy order by id desc").toStdString();
    db.Run("delete from copy where card_meta_id = ? and user = ?", {missing.c_str(), id});
  });
  EXPECT_TRUE(isOffered());
  const Json cards = client.Buy(item)["data"]["cards"];
  EXPECT_TRUE(std::ranges::any_of(cards, [&](const Json& card) { return card["card_meta_id"] == missing; }))
      << "the pack must contain the missing card";
  for (const Json& card : cards)
    EXPECT_EQ(card["card_count"], card["card_meta_id"] == missing ? 1 : 2) << "including the new copy";
}

TEST(StoreServer, DynamicPacksStartWithTheSubCollectionThatTheyAreBoughtFor) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest().Me();
  const Json groups = server.WithDatabase([](Database& db) {
    db.Run("update user set coins = 5000");
    return db.Rows("select _id from grp where collection_id = '102' order by ord");
  });
  // Buys the pack as the app does, and returns the sub-collections of its cards.
  const auto buy = [&](const QString& list, const Json& group) {
    const Json packs = client.Data("POST", "/brand-packs/unLockedPacks?type=dynamic&vip=false&" + list,
                                   {{"attributes", {{"group_id", group}}}});
    const auto pack = std::ranges::find(packs, "Dynamic", [](const Json& one) { return one["pack_type"]; });
    const Json attributes = {
        {"item_id", (*pack)["_id"]}, {"type", "pack"}, {"quantity", 1}, {"group_ids", (*pack)["group_ids"]}};
    const Json cards =
        client.Data("POST", "/inventory/v3/buy/with/coin", {{"attributes", attributes}})["cards"];
    std::set<Json> found;
    for (const Json& card : cards) found.insert(card["group_id"]);
    return found;
  };
  ASSERT_EQ(groups.size(), 3u);
  for (const Json& group : groups) EXPECT_EQ(buy("col_id=102", group["_id"]), std::set{group["_id"]});
  EXPECT_EQ(buy("brandId=prime-time-1", ""), std::set{groups[0]["_id"]}) << "the others are locked";
}

TEST(StoreServer, UsersCanOpenThePacksTheyBuy) {
  GameServer server(InMemory());
  ApiClient client{server};
  const int coins = client.PlayAsGuest().Coins();
  const Json brands =
      client.Ask("PUT", "/brands/store/latestBrands?t=0&l=100&dynamic=1",
                 {{"attributes", {{"album_name", "2026-27"}, {"type", "packs"}}}})["data"]["brands"];
  ASSERT_FALSE(brands.empty());
  const Json packs =
      client.Ask("POST", "/brand-packs/unLockedPacks?t=0&l=100&vip=false&brandId=" + Id(brands[0]["_id"]),
                 {{"attributes", {{"coll_ids", brands[0]["coll_ids"]}}}})["data"];
  const Json& pack = packs[0];
  const auto buy = [&](int quantity) { return client.Buy(pack["_id"], quantity); };
  const int xp = client.Me()["score"]["xp_points"];
  const Json bought = buy(2)["data"];
  EXPECT_EQ(client.Me()["score"]["xp_points"], xp) << "only opening a pack earns XP";
  EXPECT_EQ(client.Coins(), coins - 2 * pack["pack_price"].get<int>());
  ASSERT_EQ(bought["pack_ids"].size(), 2u);
  std::map<Json, int> copies;
  for (const Json& card : bought["cards"]) EXPECT_EQ(card["card_count"], ++copies[card["card_meta_id"]]);
  EXPECT_EQ(client.Me()["score"]["cards"], 0) << "cards in an unopened pack don't count";
  EXPECT_EQ(client.Ask("GET", "/inventory/v2/user/packs?t=0&l=100")["count"], 2);

  const auto wishes = [&](const char* condition) {
    return server.WithDatabase([&](Database& db) {
      return db.Number(
          (std::string("select count(*) from wish w where user = (select max(id) from user) and ") +
           condition)
              .c_str());
    });
  };
  server.WithDatabase([](Database& db) {
    db.Run("insert into wish select (select max(id) from user), card_meta_id, 0 from design");
  });
  const qint64 wished = wishes("true");
  const Json open = {{"attributes", {{"is_opened", 1}, {"pack_ids", bought["pack_ids"]}}}};
  const Json cards = client.Ask("PUT", "/inventory/v3/user/packs", open)["data"];
  const auto ids = [](const Json& list) {
    std::set<Json> found;
    for (const Json& card : list) found.insert(card["card_id"]);
    return found;
  };
  EXPECT_EQ(ids(cards), ids(bought["cards"])) << "the pack must contain the cards that were shown";
  EXPECT_EQ(wishes("exists (select 1 from copy c where c.user = w.user and c.card_meta_id = w.card_meta_id)"),
            0);
  EXPECT_GE(wishes("true"), wished - int(cards.size()));
  EXPECT_EQ(client.Me()["score"]["xp_points"], xp + 2 * 20);
  EXPECT_EQ(client.Me()["score"]["cards"], 2 * pack["no_of_cards"].get<int>());
  EXPECT_EQ(client.Ask("PUT", "/inventory/v3/user/packs", open)["status"], 400)
      << "a pack can be opened only once";

  while (client.Coins() >= pack["pack_price"]) ASSERT_EQ(buy(1)["status"], 200);
  const int left = client.Coins();
  EXPECT_EQ(buy(1)["status"], 400);
  EXPECT_EQ(buy(-3)["status"], 400);
  EXPECT_EQ(client.Coins(), left);
}

TEST(StoreServer, CreditsEachValidReceiptOnlyOnce) {
  const QTemporaryDir folder;
  GameServer server(OnDisk(folder));
  ApiClient client{server};
  const int coins = client.PlayAsGuest().Coins();
  Json product;
  for (const Json& one : client.Data("GET", "/catalogue/v3/appBundle")) {
    if (one["product_type"] == "coins" && product.is_null()) product = one;
  }
  const Json item = {{"item_id", product["item_id"]}, {"item_type", "coins"}};
  EXPECT_EQ(client.Ask("POST", "/iap-reserve", {{"attributes", item}})["status"], 200);
  const Json receipt = {
      {"orderId", "order-1"}, {"productId", product["app_bundle"]}, {"accountId", client.Me()["user_id"]}};
  const auto pay = [&](const QByteArray& signature) {
    return client.Ask(
        "POST", "/iap/purchase",
        {{"data", receipt},
         {"signature", signature.toStdString()},
         {"attributes",
          {{"purchase_mode", "cash"}, {"item_id", product["item_id"]}, {"purchased", "coins"}}}});
  };
  EXPECT_EQ(pay("made up")["status"], 400);
  EXPECT_EQ(client.Coins(), coins);
  const QByteArray signature = SignReceipt(QByteArray::fromStdString(receipt.dump()), "secret");
  const Json first = pay(signature);
  const int newBalance = client.Coins();
  EXPECT_GT(newBalance, coins);
  // The app has deleted its receipt, so restoring a backup must not lose the purchase.
  EXPECT_EQ(Database(folder.filePath("league.db.copy"), {}).Number("select count(*) from receipt"), 1);
  EXPECT_EQ(pay(signature)["data"], first["data"]) << "the same receipt must get the same reply";
  EXPECT_EQ(client.Coins(), newBalance);
  EXPECT_EQ(client.Ask("DELETE", "/iap-reserve", {{"attributes", item}})["status"], 200);
}

TEST(StoreServer, RejectsPaymentsForItemsItCannotDeliver) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  Json user, deal, contest;
  for (const Json& one : client.Data("GET", "/catalogue/v3/appBundle")) {
    if (one["item_name"] == "Sixth Man Deal") deal = one;
    if (one["product_type"] == "contest") contest = one;
  }
  const auto pay = [&](const Json& product) { return BuyForMoney(client, product, user)["status"]; };
  const auto reserve = [&](const char* type, const Json& item) {
    return client.Ask("POST", "/iap-reserve",
                      {{"attributes", {{"item_id", item}, {"item_type", type}}}})["status"];
  };
  EXPECT_EQ(reserve("deal", deal["item_id"]), 200);
  EXPECT_EQ(pay(deal), 200);
  EXPECT_EQ(reserve("deal", deal["item_id"]), 400) << "can be bought only once";
  EXPECT_EQ(pay(deal), 400);
  EXPECT_EQ(pay(contest), 404) << "contest tickets are sold by another call";
  EXPECT_EQ(reserve("miracle", deal["item_id"]), 404);
  // Deals that aren't one-time offers can be bought five times a day.
  const auto left = [&] { return client.Data("GET", "/catalogue/getDealCnt/9002")["deal_avail_cnt"]; };
  for (int day = 0; day < 2; ++day) {
    for (int i = 0; i < 6; ++i) {
      EXPECT_EQ(left(), std::max(0, 5 - i));
      EXPECT_EQ(reserve("deal", "9002"), i < 5 ? 200 : 400);
      server.WithDatabase(
          [&](Database& db) { db.Run("insert into sale select max(id), '9002', now() from user"); });
    }
    server.Advance(12 * 3600 * 1000);  // from noon to midnight, when the daily limit is reset
  }
  ApiClient guest{server};
  user = guest.PlayAsGuest("guest-2").Me()["user_id"];
  client.Tell({{"kcolco6", guest.token}});
  EXPECT_EQ(pay(deal), 200) << "the guest paid before being merged into the account";
}

TEST(StoreServer, RewardsUsersForEachAdViewOnlyOnce) {
  GameServer server(InMemory());
  ApiClient client{server};
  const int coins = client.PlayAsGuest().Coins();
  const Json user = client.Me()["user_id"];
  const auto next = [&] { return client.Data("GET", "/services/Ads/Store?user=" + Id(user)); };
  const Json ad = next();
  const auto reportSeen = [&](const Json& ad, QByteArray signature = {}) {
    const Json proof = {
        {"orderId", "seen-" + Id(ad["id"]).toStdString()}, {"productId", ad["id"]}, {"accountId", user}};
    if (signature.isNull()) signature = SignReceipt(QByteArray::fromStdString(proof.dump()), "secret");
    return client.Ask("POST", "/services/Ads",
                      {{"data", proof}, {"signature", signature.toStdString()}})["status"];
  };
  EXPECT_EQ(reportSeen(ad, "made up"), 400);
  EXPECT_EQ(client.Ask("GET", "/offer-claim")["status"], 400) << "nothing is earned yet";
  for (int i = 0; i < 2; ++i) EXPECT_EQ(reportSeen(ad), 200);
  EXPECT_EQ(client.Me()["score"]["offer_wall_balence"], ad["coins"]) << "reported twice, paid once";
  EXPECT_NE(next()["id"], ad["id"]) << "each offer is available once a day";

  const Json video = client.Data("GET", "/services/Ads/store_video_unit?user=" + Id(user));
  EXPECT_EQ(reportSeen(video), 200);
  EXPECT_EQ(client.Me()["score"]["offer_wall_balence"], ad["coins"]);
  EXPECT_EQ(client.Me()["videoAd_balence"], video["coins"]);

  const int earned = ad["coins"].get<int>() + video["coins"].get<int>();
  EXPECT_EQ(client.Data("GET", "/offer-claim")["score"]["coins"], coins + earned);
  EXPECT_EQ(client.Ask("GET", "/offer-claim")["status"], 400);

  int adCount = 0;
  for (Json other = next(); !other.is_null(); other = next(), ++adCount) EXPECT_EQ(reportSeen(other), 200);
  EXPECT_EQ(adCount, 2);
  server.Advance(12 * 3600 * 1000 - 1000);
  EXPECT_TRUE(next().is_null());
  server.Advance(1000);
  EXPECT_EQ(next(), ad) << "a new day";
}

TEST(StoreServer, RestocksWeeklyPacksEveryWeek) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest().Me();
  const auto buy = [&] { return client.Buy("5005")["status"]; };
  qint64 ends = 0;
  server.WithDatabase([&](Database& db) {
    db.Run("update pack_offer set weekly = 1 where _id = '5005'");
    ends = db.Number("select expires_at from pack_info where _id = '5005'");
    db.Run("update pack_offer set pack_sold_count = pack_count");
  });
  server.Advance((ends - 1) * 1000 - server.Now());
  EXPECT_EQ(buy(), 400);
  server.Advance(1000);
  EXPECT_EQ(buy(), 200);
  client.BuyRookiePack();
  server.WithDatabase([](Database& db) {
    EXPECT_EQ(db.Number("select pack_count - pack_sold_count from pack_offer where _id = '5001'"), 0)
        << "other packs aren't restocked";
  });
}

TEST(StoreServer, EnforcesPricesStockAndPurchaseLimits) {
  GameServer server(InMemory());
  ApiClient client{server}, other{server};
  client.PlayAsGuest("buyer").Me();
  const int id = std::stoi(client.Me()["user_id"].get<std::string>());
  const auto countSold = [&] {
    return server.WithDatabase([&](Database& db) {
      return db.Number(
          "select sum(pack_sold_count) + (select sum(box_sold_count) from box_offer) from pack_offer");
    });
  };
  const char twoLeft[] = "update pack_offer set pack_sold_count = pack_count - 2";
  const struct {
    const char *what, *name;
    int quantity, coins;
    bool isSold;
    const char* before = "select 1";
  } cases[] = {
      {"the exact price", "Rookie Pack", 1, 250, true},
      {"a coin too few", "Rookie Pack", 1, 249, false},
      {"the exact price of five", "Rookie Pack", 5, 1250, true},
      {"a coin too few for five", "Rookie Pack", 5, 1249, false},
      {"six at once", "Rookie Pack", 6, 5000, false},
      {"zero packs", "Rookie Pack", 0, 5000, false},
      {"the exact price of a box", "Locker Box", 1, 1100, true},
      {"a coin too few for a box", "Locker Box", 1, 1099, false},
      {"two boxes", "Locker Box", 2, 2200, true},
      {"the last two", "Rookie Pack", 2, 5000, true, twoLeft},
      {"more packs than are left", "Rookie Pack", 3, 5000, false, twoLeft},
      {"the last two boxes", "Locker Box", 2, 5000, true,
       "update box_offer set box_sold_count = box_created_count - 2"},
      {"more boxes than are left", "Locker Box", 3, 5000, false,
       "update box_offer set box_sold_count = box_created_count - 2"},
      {"a free pack, limited to one", "Welcome Pack", 1, 0, true},
      {"two packs that are limited to one", "Welcome Pack", 2, 5000, false},
      {"a second pack that is limited to one", "Welcome Pack", 1, 5000, false,
       "insert into sale select max(id), '5002', 0 from user"},
      {"a limited pack that another user has", "Welcome Pack", 1, 0, true,
       "insert into sale values (1, '5002', 0)"},
      {"a free pack with a waiting time", "Free Pack", 1, 5000, false},
      {"a pack that costs money", "Legends", 1, 5000, false},
      {"the last second of VIP access", "Velvet Rope", 1, 700, true, "update user set vip_until = now() + 1"},
      {"VIP access just expired", "Velvet Rope", 1, 5000, false, "update user set vip_until = now()"},
  };
  for (const auto& [what, name, quantity, coins, isSold, before] : cases) {
    SCOPED_TRACE(what);
    const bool isBox = QString(name).endsWith("Box");
    const Json item = server.WithDatabase([&](Database& db) {
      db.RunScript(
          "delete from sale; update pack_offer set pack_sold_count = 0; update box_offer set box_sold_count "
          "= 0;");
      db.Run("update user set vip_until = 0, coins = ? where id = ?", {coins, id});
      db.RunScript(before);
      return db
          .Text(isBox ? "select min(_id) from box_offer where box_name = ?"
                      : "select min(_id) from pack_offer where pack_name = ?",
                {name})
          .toStdString();
    });
    const qint64 sold = countSold();
    auto expected = client.Belongings();
    if (isSold) {
      expected["packs"] += isBox ? 5 * quantity : quantity;
      expected["xp"] += isBox ? 50 * quantity : 0;
      expected["boxes"] += isBox ? quantity : 0;
      expected["coins"] = 0;
      if (coins == 5000) expected["coins"] = coins - quantity * (isBox ? 1100 : 250);
    }
    EXPECT_EQ(client.Buy(item, quantity, isBox ? "box" : "pack")["status"], isSold ? 200 : 400)
        << client.text;
    EXPECT_EQ(client.Belongings(), expected);
    EXPECT_EQ(countSold(), sold + (isSold ? quantity : 0));
  }
}

TEST(StoreServer, ReservesPacksForFifteenMinutes) {
  GameServer server(InMemory());
  ApiClient ann{server}, bob{server};
  ann.PlayAsGuest("ann"), bob.PlayAsGuest("bob");
  const auto leave = [&](int count) {
    server.WithDatabase(
        [&](Database& db) { db.Run("update pack_offer set pack_sold_count = pack_count - ?", {count}); });
  };
  const auto reserve = [](ApiClient& user, const char* verb = "POST") {
    return user.Ask(verb, "/iap-reserve",
                    {{"attributes", {{"item_id", "5001"}, {"item_type", "pack"}}}})["status"];
  };
  const auto buy = [](ApiClient& user, int quantity = 1) { return user.Buy("5001", quantity)["status"]; };
  leave(1);
  EXPECT_EQ(reserve(ann), 200);
  EXPECT_EQ(reserve(ann), 200) << "she already holds the reservation";
  EXPECT_EQ(reserve(bob), 400);
  EXPECT_EQ(buy(bob), 400);
  server.Advance(899 * 1000);
  EXPECT_EQ(buy(bob), 400);
  server.Advance(1000);
  EXPECT_EQ(buy(bob), 200);
  leave(1);
  EXPECT_EQ(reserve(ann), 200);
  EXPECT_EQ(reserve(ann, "DELETE"), 200);
  EXPECT_EQ(buy(bob), 200) << "she canceled the reservation";
  leave(3);
  EXPECT_EQ(reserve(ann), 200);
  EXPECT_EQ(buy(bob, 3), 400);
  EXPECT_EQ(buy(bob, 2), 200) << "all except the reserved one";
  EXPECT_EQ(buy(ann), 200);
  EXPECT_EQ(buy(ann), 400) << "sold out";
  leave(1);
  EXPECT_EQ(buy(bob), 200) << "her reservation ended with the purchase";
}

TEST(StoreServer, DeliversEverythingAProductIncludes) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  std::map<std::string, Json> lists = {{"coins", client.Data("GET", "/catalogue/v2/coinBundle")},
                                       {"deal", client.Data("GET", "/store-deals?deal_type=2")},
                                       {"box", Json::array()},
                                       {"pack", Json::array()}};
  lists["deal"].push_back(client.Data("GET", "/home-deal"));
  server.WithDatabase([&](Database& db) {
    lists["pack"] = db.Rows("select * from pack_info"), lists["box"] = db.Rows("select * from box_offer");
  });
  double multiplier = 1.5;
  int sold = 0;
  for (const Json& product : client.Data("GET", "/catalogue/v3/appBundle")) {
    const std::string type = product["product_type"];
    if (type == "contest") continue;
    SCOPED_TRACE(product["item_name"]);
    const Json& list = lists[type];
    const auto item =
        std::ranges::find_if(list, [&](const Json& one) { return one["_id"] == product["item_id"]; });
    ASSERT_NE(item, list.end());
    auto expected = client.Belongings();
    expected["coins"] += item->value("no_of_coins", 0);
    expected["vip"] += item->value("no_of_vip_hours", 0);
    if (type == "pack") ++expected["packs"];
    if (type == "box")
      expected["packs"] += item->value("packs", 0), expected["xp"] += 50, ++expected["boxes"];
    for (const Json& rule : item->value("rules", Json::array()))
      expected[rule["typ"]] += rule["cnt"].get<int>();
    EXPECT_EQ(BuyForMoney(client, product)["status"], 200) << client.text;
    EXPECT_EQ(client.Belongings(), expected);
    if (item->value("no_of_vip_hours", 0))
      multiplier = std::max(multiplier, item->value("reward_multiplier", 0.0));
    ++sold;
  }
  EXPECT_GT(sold, 10);
  server.Advance(24 * 3600 * 1000);
  EXPECT_EQ(client.Data("GET", "/inventory/v6/user/rewards")["multiplier"], multiplier);

  // If the previous VIP time has already expired, the new one starts now.
  server.WithDatabase([](Database& db) {
    db.Run("update user set vip_until = 1000, coins = 5000");
    db.Run("update box_offer set no_of_vip_hours = 24 where _id = '7001'");
  });
  EXPECT_EQ(client.Buy("7001", 2, "box")["status"], 200);
  EXPECT_EQ(client.Belongings()["vip"], 48);
  EXPECT_EQ(client.Buy("7001", 1, "box")["status"], 200);
  EXPECT_EQ(client.Belongings()["vip"], 72);
  server.Advance(72 * 3600 * 1000 - 1000);
  EXPECT_EQ(client.Data("GET", "/inventory/user_role").size(), 1u);
  server.Advance(1000);
  EXPECT_EQ(client.Data("GET", "/inventory/user_role").size(), 0u);
}

TEST(StoreServer, PaysReferralBonusesIfTheFirstPurchaseIsLargeEnough) {
  GameServer server(InMemory());
  ApiClient friendly{server}, late{server};
  friendly.PlayAsGuest("friend"), late.PlayAsGuest("late");
  const auto codeOf = [](ApiClient& user) -> std::string {
    return user.Data("GET", "/user-host/v4/addUserReferralLink")["referral_code"];
  };
  const Json terms = friendly.Data("GET", "/user/v4/dashboard/referral")[0];
  EXPECT_EQ(terms["price_from"], 4.99);
  EXPECT_EQ(terms["bonus"][0], (Json{{"ben_coins", 1000}, {"ref_coins", 2500}}));
  Json products;
  for (const Json& product : friendly.Data("GET", "/catalogue/v3/appBundle"))
    products[product["item_name"].get<std::string>()] = product;
  const struct {
    const char* what;
    bool isInvited;
    std::vector<const char*> purchases;
    int bonuses;
  } buyers[] = {
      {"exactly the price", true, {"Pocketful", "Bagful"}, 1},
      {"a higher price", true, {"Bagful"}, 1},
      {"a lower price, then a higher one", true, {"Courtside", "Bagful"}, 0},
      {"not invited", false, {"Bagful"}, 0},
  };
  server.WithDatabase(
      [](Database& db) { db.Run("update product set price = 4.98 where item_name = 'Courtside'"); });
  for (const auto& [what, isInvited, purchases, bonuses] : buyers) {
    SCOPED_TRACE(what);
    ApiClient buyer{server};
    buyer.PlayAsGuest(what);
    for (const std::string& wrong : {std::string("zkl0"), codeOf(buyer)})
      EXPECT_EQ(buyer.Tell({{"nick_name", "Invited"}, {"referred_uname", wrong}})["status"], 400) << wrong;
    EXPECT_NE(buyer.Me()["nick_name"], "Invited");
    std::vector<std::string> codes = {" "};
    // only the first invitation counts
    if (isInvited) codes = {"  ZKL" + codeOf(friendly).substr(3) + ' ', codeOf(late)};
    for (const std::string& code : codes)
      EXPECT_EQ(buyer.Tell({{"referred_uname", code}})["status"], 200) << code;
    const int coins = friendly.Coins();
    int expected = buyer.Coins(), paid = 0;
    for (const char* purchase : purchases) {
      const Json reply = BuyForMoney(buyer, products[purchase]);
      paid += reply["data"]["referralData"]["ben_coins"].get<int>();
      expected += QString(purchase) == "Bagful" ? 12000 : QString(purchase) == "Pocketful" ? 5500 : 0;
    }
    EXPECT_EQ(paid, 1000 * bonuses);
    EXPECT_EQ(buyer.Coins(), expected + 1000 * bonuses);
    EXPECT_EQ(friendly.Coins(), coins + 2500 * bonuses);
  }
}

TEST(StoreServer, ProductDescriptionsMatchTheContents) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  const auto numbers = [](const Json& text) {
    QList<int> found;
    static const QRegularExpression number("\\d+");
    for (auto match = number.globalMatch(Id(text)); match.hasNext();)
      found << match.next().captured().toInt();
    return found;
  };
  server.WithDatabase([&](Database& db) {
    for (const Json& pack :
         db.Rows("select * from pack_offer where pack_type not in ('Dynamic', 'pack_wars')"))
      if (Id(pack["pack_description"]).contains(" cards")) {
        EXPECT_EQ(numbers(pack["pack_description"]).value(0), pack["no_of_cards"]) << pack["pack_name"];
      }
    for (const Json& pack : db.Rows("select * from pack_offer join brand b on b._id = brand_id")) {
      const QString text = Id(pack["pack_description"]), details = Id(pack["pack_long_description"]);
      if (text.contains(" rare or better") && !text.contains("all")) {
        EXPECT_EQ(numbers(pack["pack_description"]).value(1), pack["rares"]) << pack["pack_name"];
      }
      const QString season = pack["album_name"] == "2026-27" ? "this season" : Id(pack["album_name"]);
      if ((text + details).contains("season")) {
        EXPECT_TRUE(details.contains(season)) << qPrintable(details);
      }
    }
    for (const Json& box :
         db.Rows("select b.*, pack_name from box_offer b join pack_offer p on p._id = pack")) {
      EXPECT_EQ(numbers(box["box_description"]).value(0), box["packs"]);
      EXPECT_TRUE(Id(box["box_description"]).contains(Id(box["pack_name"]))) << box;
    }
    for (const Json& covers : db.Rows("select * from combo")) {
      const bool isHard = Id(covers["desc"]).contains("hard covers");
      EXPECT_EQ(numbers(covers["desc"]).value(0), covers[isHard ? "i_cvrs" : "b_cvrs"]) << covers;
      EXPECT_EQ(covers[isHard ? "b_cvrs" : "i_cvrs"], 0) << covers;
    }
    for (const Json& deal : db.Rows("select nm, desc, rules as \"rules[]\" from deal")) {
      QList<int> counts;
      for (const Json& rule : deal["rules"]) counts << rule["cnt"].get<int>();
      EXPECT_EQ(numbers(deal["desc"]), counts) << deal;
    }
  });
}

TEST(StoreServer, UpdatesTheOffersOfOlderGames) {
  const QTemporaryDir folder;
  const auto offers = [](Database& db) {
    Json all;
    for (const char* table : {"brand", "pack_offer", "box_offer", "bundle", "deal", "combo", "product"})
      all[table] = db.Rows((std::string("select * from ") + table + " order by 1, 2").c_str());
    return all;
  };
  Json expected;
  {
    GameServer server(OnDisk(folder));
    server.WithDatabase([&](Database& db) {
      db.RunScript("update pack_offer set pack_sold_count = 7; update box_offer set box_sold_count = 8");
      expected = offers(db);
      db.RunScript(R"(
        update pack_offer set pack_price = 1, no_of_cards = 1, rares = 0, luck = 0, disc_pct = 1,
          no_of_vip_hours = 1, pack_description = 'old';
        update box_offer set price = 1, packs = 1, disc_pct = 1, no_of_vip_hours = 1, odds_description = 'old';
        update bundle set price = 1, no_of_coins = 1;
        update deal set price = 1, rules = '[]', "desc" = 'old';
        update combo set price = 1;
        update product set price = 1 where product_type <> 'contest')");
    });
  }
  GameServer server(OnDisk(folder));
  EXPECT_EQ(server.WithDatabase(offers), expected);
}

TEST(StoreServer, UnopenedPacksOfOlderGamesHaveTheCardsThatTheyPromise) {
  const QTemporaryDir folder;
  {
    GameServer server(OnDisk(folder));
    ApiClient client{server};
    client.PlayAsGuest().Me();
    server.WithDatabase([](Database& db) {
      db.RunScript("update user set coins = 5000; update pack_offer set rares = 1, luck = 0");
    });
    for (const char* pack : {"5006", "5903"}) EXPECT_EQ(client.Buy(pack, 2)["status"], 200);
  }
  GameServer server(OnDisk(folder));
  ApiClient client{server};
  const QString user = Id(client.PlayAsGuest().Me()["user_id"]);
  server.WithDatabase([&](Database& db) {
    const Json packs = db.Rows(
        R"(select count(*) as cards, sum(kind <> 'base') as rares from pack p join copy c on c.pack = p.id
           join design using (card_meta_id) where p.user = ? group by p.id)",
        {user});
    EXPECT_EQ(packs, Json(4, {{"cards", 5}, {"rares", 2}}));
    EXPECT_EQ(db.Number("select count(*) - count(distinct card_meta_id || '/' || serial) from copy"), 0);
  });
}

// An offer is pointless if another one gives users more for the same price.
TEST(StoreServer, NoOfferIsWorseInEveryWayThanAnother) {
  GameServer server(InMemory());
  server.WithDatabase([](Database& db) {
    // Returns how many coins users can buy for about the same price, plus a fifth. Anything else that costs
    // money must be worth at least as much.
    const auto coinsFor = [&](const Json& price) {
      return price.get<double>() * 1.2 *
             db.Row("select no_of_coins / price as rate from bundle where price >= ? order by price",
                    {price.get<double>()})["rate"]
                 .get<double>();
    };
    const Json packs = db.Rows(
        R"(select *, pack_type = 'pack_wars' as battle, rares + (no_of_cards - rares) * luck / 100.0 as good
           from pack_offer where brand_id like '%-1' and pack_price > 0 and pack_type <> 'Dynamic')");
    double royalty = 0;
    for (const Json& pack : packs) {
      if (pack["pack_name"] == "Rim Royalty") royalty = pack["pack_price"];
      const bool isForMoney = pack["price_type"] == "cash";
      const double price = isForMoney ? coinsFor(pack["pack_price"]) : pack["pack_price"].get<double>();
      const double cards = pack["no_of_cards"], good = pack["good"];
      for (const Json& other : packs) {
        if (other["price_type"] == "cash" || other["vip"] != pack["vip"] || other["battle"] != pack["battle"])
          continue;
        const double count = price / other["pack_price"].get<double>(),
                     otherCards = std::floor(count) * other["no_of_cards"].get<double>(),
                     otherGood = (isForMoney ? count : std::floor(count)) * other["good"].get<double>();
        EXPECT_FALSE(otherGood > good && (isForMoney || otherCards >= cards))
            << pack["pack_name"] << " is worse than " << other["pack_name"];
      }
    }
    for (const Json& box : db.Rows(R"(select b.*, packs * pack_price as worth from box_offer b
                                      join pack_offer p on p._id = pack)")) {
      const bool isForMoney = box["price_type"] == "cash";
      EXPECT_GE(box["worth"], isForMoney ? Json(coinsFor(box["price"])) : box["price"]) << box["box_name"];
    }
    for (const Json& deal : db.Rows("select *, rules as \"rules[]\" from deal")) {
      double worth = 0;
      for (const Json& rule : deal["rules"])
        worth += rule["cnt"].get<double>() * (rule["typ"] == "coins"   ? 1
                                              : rule["typ"] == "packs" ? royalty
                                                                       : 1000 / 20.0);
      EXPECT_GE(worth, coinsFor(deal["price"])) << deal["nm"];
    }
  });
}

TEST(StoreServer, FiltersOffersByAlbumAndBrand) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  const auto names = [](const Json& items, const char* key) {
    QStringList all;
    for (const Json& item : items) all << Id(item[key]);
    return all.join(", ");
  };
  const struct {
    const char *album, *type, *brands;
  } pages[] = {
      {"2026-27", "packs", "Tip-Off, Prime Time"},
      {"2026-27", "boxes", "Tip-Off, Prime Time"},
      {"2026-27", "vip", "After Dark"},
      {"2024-25", "packs", "Tip-Off"},
      {"2024-25", "boxes", "Tip-Off"},
      {"2024-25", "vip", ""},
  };
  for (const auto& [album, type, brands] : pages) {
    const Json reply = client.Data("PUT", "/brands/store/latestBrands?t=0&l=100",
                                   {{"attributes", {{"album_name", album}, {"type", type}}}});
    EXPECT_EQ(names(reply["brands"], "brand_name"), brands) << album << ' ' << type;
  }
  const auto albums = [&](const char* type) {
    return names(client.Data("GET", QString("/catalogue/v3/store/latestAlbums?type=") + type), "album_name");
  };
  EXPECT_EQ(albums("packs"), "2026-27, 2025-26, 2024-25");
  EXPECT_EQ(albums("vip"), "2026-27, 2025-26");

  const struct {
    const char *query, *packs;
  } offerLists[] = {
      {"vip=false&brandId=tip-off-1", "Rookie Pack, Team Spirit, Opening Night"},
      {"vip=false&brandId=prime-time-1", "Set Builder, Rim Royalty, Legends"},
      {"vip=false&brandId=after-dark-1", ""},
      {"vip=true&brandId=after-dark-1", "Velvet Rope, Midnight, Courtside"},
      {"vip=true&brandId=tip-off-1", ""},
      {"type=contest", "Contest Pack"},
      {"vip=false&col_id=101", "Rookie Pack, Team Spirit, Opening Night, Rim Royalty, Legends"},
      {"vip=false&type=dynamic,onboarding_pack&col_id=102",
       "Welcome Pack, Set Builder, Rookie Pack, Team Spirit, Opening Night, Rim Royalty, Legends"},
  };
  for (const auto& [query, packs] : offerLists)
    EXPECT_EQ(
        names(client.Data("POST", QString("/brand-packs/unLockedPacks?t=0&l=100&") + query), "pack_name"),
        packs)
        << query;
  EXPECT_EQ(names(client.Data("GET", "/catalogue/v2/box?vip=False&brandId=prime-time-1"), "box_name"),
            "Trophy Box");
  EXPECT_EQ(names(client.Data("GET", "/catalogue/v2/box?vip=True&brandId=prime-time-1"), "box_name"), "");
  ApiClient other{server};
  other.PlayAsGuest("other");
  const auto deals = [](ApiClient& user) {
    return user.Data("GET", "/store-deals?deal_type=2").size() + !user.Data("GET", "/home-deal").empty();
  };
  EXPECT_EQ(deals(client), 4u);
  for (const Json& product : client.Data("GET", "/catalogue/v3/appBundle"))
    if (product["product_type"] == "deal") BuyForMoney(client, product);
  EXPECT_EQ(deals(client), 2u) << "the other deals can be bought only once";
  EXPECT_EQ(deals(other), 4u);
}
