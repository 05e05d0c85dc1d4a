#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <set>

#include "gameserver/cards.h"
#include "gameserver/core/database.h"
#include "gameserver/packs.h"
#include "tests/card_owner.h"

TEST(CardsServer, PacksContainTheAdvertisedRareCards) {
  const QTemporaryDir folder;
  for (const bool isOfEarlierBuild : {false, true}) {
    SCOPED_TRACE(isOfEarlierBuild);
    GameServer server(OnDisk(folder));
    ApiClient client{server};
    client.PlayAsGuest();
    std::set<QString> packs;
    const auto collectRarePacks = [&](const Json& offers) {
      for (const Json& offer : offers)
        if (QString::fromStdString(offer.dump()).contains("rare")) packs.insert(Id(offer["_id"]));
    };
    Json brands, collections;
    server.WithDatabase([&](Database& db) {
      brands = db.Rows("select _id from brand"), collections = db.Rows("select _id from collection");
      // No copies of the limited cards are left.
      db.Run(R"(update design set card_limit = (select count(*) from copy c
                  where c.card_meta_id = design.card_meta_id) || '' where kind = 'limited')");
    });
    const QString list = "/brand-packs/unLockedPacks?type=dynamic,onboarding_pack&";
    for (const Json& brand : brands) {
      for (const char* vip : {"true", "false"})
        collectRarePacks(client.Data("POST", list + "vip=" + vip + "&brandId=" + Id(brand["_id"])));
      collectRarePacks(client.Data("GET", "/catalogue/v2/box?brandId=" + Id(brand["_id"])));
    }
    for (const Json& collection : collections)
      collectRarePacks(client.Data("POST", list + "col_id=" + Id(collection["_id"])));
    EXPECT_GE(packs.size(), 18u);
    server.WithDatabase([&](Database& db) {
      ServerCall call{.db = db, .now = 0};
      for (const QString& item : packs) {
        const Json offer = db.Row(R"(select _id, no_of_cards from pack_offer
                                     where _id in (?1, (select pack from box_offer where _id = ?1)))",
                                  {item});
        // With a "luck" of 100 percent, all cards in a pack are rare, not just the guaranteed ones.
        db.Run("update pack_offer set luck = 100 where _id = ?", {Id(offer["_id"])});
        for (int i = 0; i < 3; ++i) {
          const int pack = AddPack(call, 1, Id(offer["_id"]));
          ASSERT_EQ(db.Number("select count(*) from copy join design using (card_meta_id) "
                              "where pack = ? and kind = 'base'",
                              {pack}),
                    0)
              << qPrintable(item);
          ASSERT_EQ(db.Number("select count(distinct card_meta_id) from copy where pack = ?", {pack}),
                    offer["no_of_cards"])
              << "all cards are different";
        }
      }
    });
    if (isOfEarlierBuild) {
      const Json wish = {{"attributes", {{"item_id", "5800"}, {"type", "pack"}, {"quantity", 1}}}};
      EXPECT_EQ(client.Ask("POST", "/inventory/v3/buy/with/coin", wish)["status"], 404);
      break;
    }
    // Adds a rare pack and a rare box for the album that has only base cards, as earlier builds did.
    server.WithDatabase([](Database& db) {
      db.RunScript(R"(
        create temp table p as select * from pack_offer where pack_name = 'Rim Royalty' limit 1;
        update p set _id = '5800', brand_id = 'prime-time-3',
          collection_ids = (select coll_ids from brand where _id = 'prime-time-3');
        insert into pack_offer select * from p;
        create temp table b as select * from box_offer where _id = '7101';
        update b set _id = '7103', brand_id = 'prime-time-3', pack = '5800';
        insert or replace into box_offer select * from b)");
    });
  }
}

// Older versions had different names for some collections and packs.
TEST(CardsServer, UpdatesOldCollectionAndPackNames) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  const char* packCount = "select count(*) from pack_offer";
  qint64 packs = 0;
  {
    GameServer server(options);
    server.WithDatabase([&](Database& db) {
      packs = db.Number(packCount);
      db.RunScript(R"(
        drop table upgrade;
        update collection set collection_name = replace(collection_name, 'Rim Royalty', 'Old Name');
        update pack_offer set pack_name = replace(pack_name, 'Rim Royalty', 'Old Name');
        update pack_offer set pack_name = 'Daily Pack' where pack_name = 'Free Pack';
        update rule set pack = 'Old Name' where pack <> '')");
    });
  }
  GameServer server(options);
  server.WithDatabase([&](Database& db) {
    EXPECT_EQ(db.Number("select count(*) from collection where collection_name = 'Rim Royalty'"), 2);
    EXPECT_EQ(db.Number("select count(*) from pack_offer where pack_name = 'Rim Royalty'"), 2);
    EXPECT_EQ(db.Number("select count(*) from rule where pack = 'Old Name'"), 0);
    EXPECT_EQ(db.Number(packCount), packs) << "no pack was added a second time";
  });
}

TEST(CardsServer, WithdrawsPacksThatHaveBeenRenamed) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  GameServer(options).WithDatabase(
      [](Database& db) { db.Run("update pack_offer set pack_name = 'Old ' || pack_name"); });
  GameServer server(options);
  ApiClient client{server};
  client.PlayAsGuest();
  for (const auto& [verb, path] : {std::pair("GET", "/catalogue/v2/store"),
                                   {"POST", "/brand-packs/unLockedPacks?brandId=tip-off-1&vip=false"},
                                   {"GET", "/battle-store"},
                                   {"POST", "/user/v3/reward-pack"}}) {
    const std::string reply = client.Data(verb, path).dump();
    EXPECT_NE(reply.find("pack_name"), std::string::npos) << path;
    EXPECT_EQ(reply.find("Old "), std::string::npos) << path;
  }
}

// For example, a user who needs a base card must not be offered a pack of only rare cards.
TEST(CardsServer, OffersOnlyPacksThatCanContainAMissingCard) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  Json groups;
  server.WithDatabase([&](Database& db) {
    groups = db.Rows(R"(select collection_id, group_id, min(kind) as kind from design where album_id = '1'
                        group by collection_id, group_id)");
    db.Run("update pack_offer set luck = 0");
  });
  size_t most = 0, fewest = 100;
  for (const Json& group : groups) {
    const Json offers =
        client.Data("POST", "/brand-packs/unLockedPacks?type=dynamic&col_id=" + Id(group["collection_id"]),
                    {{"attributes", {{"group_id", group["group_id"]}}}});
    most = std::max(most, offers.size()), fewest = std::min(fewest, offers.size());
    if (group["kind"] != "base") continue;
    server.WithDatabase([&](Database& db) {
      ServerCall call{.db = db, .now = 0};
      for (const Json& offer : offers)
        EXPECT_GT(db.Number("select count(*) from copy join design using (card_meta_id) "
                            "where pack = ? and kind = 'base'",
                            {AddPack(call, 1, Id(offer["_id"]))}),
                  0)
            << offer["pack_name"];
    });
  }
  EXPECT_GT(fewest, 0u);
  EXPECT_GT(most, fewest) << "users who need a rare card have more choice";
}

TEST(CardsServer, UsersCanEditTheirVaultShowcaseAndWishlist) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsDemo();
  const auto cards = [&](const QString& query, const Json& filter = Json::object()) {
    return client.Ask("POST", "/user-cards?p=0&l=60" + query, {{"attributes", filter}});
  };
  const Json all = cards("");
  EXPECT_EQ(all["data"].size(), 60u);
  EXPECT_TRUE(all["next_page"]);
  // The last one, because the best cards are already in the showcase.
  const Json duplicate = cards("", {{"sortBy", 4}, {"sortOrder", 2}, {"filterBy", 1}})["data"].back();
  EXPECT_GE(duplicate["card_ids"].size(), 2u);
  const Json filtered = cards("", {{"teams", {"3"}}, {"albumNames", {"2025-26"}}})["data"];
  for (const Json& card : filtered) {
    EXPECT_EQ(card["team_id"], 3);
    EXPECT_EQ(card["album_name"], "2025-26");
  }

  const Json copies = client.Data("POST", "/inventory/v7/user/cards?u_id=&l=60",
                                  {{"attributes", {{"card_meta_id", duplicate["card_meta_id"]}}}});
  EXPECT_EQ(copies.size(), duplicate["card_ids"].size()) << "an empty u_id means the calling user";

  const QString copy = Id(duplicate["card_ids"][0]);
  for (const char* list : {"keepsafe", "showcase"}) {
    const QString filter = QString(list) == "keepsafe" ? "&keep_safe=true" : "&show_case=true";
    const QString address = "/inventory/user-inventory/" + QString(list) + "/cards/" + copy;
    const size_t before = cards(filter)["data"].size();
    EXPECT_EQ(client.Ask("PUT", address)["status"], 200);
    EXPECT_EQ(cards(filter)["data"].size(), before + 1);
    EXPECT_EQ(client.Ask("DELETE", address)["status"], 200);
    EXPECT_EQ(cards(filter)["data"].size(), before);
  }
  ApiClient stranger{server};
  stranger.PlayAsGuest();
  for (const char* list : {"keepsafe", "showcase"})
    for (const char* verb : {"PUT", "DELETE"})
      EXPECT_EQ(
          stranger.Ask(verb, QString("/inventory/user-inventory/%1/cards/%2").arg(list, copy))["status"],
          400);
  server.WithDatabase(
      [&](Database& db) { db.Run("update copy set locked_under = 'trade' where id = ?", {copy}); });
  EXPECT_EQ(client.Ask("PUT", "/inventory/user-inventory/keepsafe/cards/" + copy)["status"], 400)
      << "the card is locked by a trade";

  const Json missing = client.Data("POST", "/catalogue/v3/fetchCardMetas?t=0&l=60&p=0", Json::object());
  const auto wishes = [&](ApiClient& user, const QString& path) {
    QStringList names;
    for (const Json& card : user.Data("GET", "/inventory/" + path)) names << Id(card["card_meta_id"]);
    return names;
  };
  const QStringList before = wishes(client, "user/wishlist?t=&l=60&p=1");
  QStringList added;
  for (int i = 0; i < 3; ++i) {
    added.prepend(Id(missing["userNeedCards"][size_t(i)]["card_meta_id"]));
    EXPECT_EQ(client.Ask("POST", "/inventory/user/wishlist/" + added[0])["status"], 200);
    server.Advance(1000);
  }
  EXPECT_EQ(wishes(client, "user/wishlist?t=&l=60&p=1"), added + before) << "newest first";
  EXPECT_EQ(wishes(client, "user/wishlist?t=&l=2&p=1"), added.mid(0, 2));
  EXPECT_EQ(wishes(client, "user/wishlist?t=&l=2&p=2"), (added + before).mid(2, 2));
  const QString wishlist = "wishlist/" + Id(client.Me()["user_id"]) + "?t=0&l=60";
  EXPECT_EQ(wishes(stranger, wishlist), added + before);
  const QString strangerId = Id(stranger.Me()["user_id"]);
  server.WithDatabase([&](Database& db) {
    db.Run("update copy set user = ? + 0, card_meta_id = ? where id = ?", {strangerId, added[1], copy});
  });
  for (size_t i = 0; i < 3; ++i)
    EXPECT_EQ(stranger.Data("GET", "/inventory/" + wishlist)[i]["haveIt"], i == 1)
        << "depends on who is reading";
  EXPECT_EQ(client.Ask("DELETE", "/inventory/user/wishlist/" + added[1])["status"], 200);
  added.removeAt(1);
  EXPECT_EQ(wishes(client, "user/wishlist?t=&l=60&p=1"), added + before);
}

TEST(CardsServer, FiltersAndSortsCards) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsDemo();
  const auto owned = [&](const Json& filter) {
    return client.Data("POST", "/user-cards?p=0&l=300", {{"attributes", filter}});
  };
  const auto needed = [&](const Json& filter) {
    return client.Data("POST", "/catalogue/v3/fetchCardMetas?t=0&l=300&p=0",
                       {{"attributes", filter}})["userNeedCards"];
  };
  const auto ids = [](const Json& cards, const std::function<bool(const Json&)>& isWanted = {}) {
    std::set<Json> found;
    for (const Json& card : cards)
      if (!isWanted || isWanted(card)) found.insert(card["card_meta_id"]);
    return found;
  };
  const auto is = [](const char* key, const Json& value) {
    return [=](const Json& card) { return card[key] == value; };
  };
  const auto isHeron = [](const Json& card) {
    return Id(card["team_name"]).contains("Herons") || Id(card["card_name"]).contains("Herons");
  };
  const Json all = owned(Json::object());
  Json others = Json::array();
  for (int page = 0; page < 10; ++page) {
    const Json reply =
        client.Data("POST", "/catalogue/v3/fetchCardMetas?l=100&p=" + QString::number(page), Json::object());
    for (const Json& card : reply["userNeedCards"]) others.push_back(card);
  }
  server.WithDatabase([&](Database& db) {
    EXPECT_EQ(int(all.size() + others.size()), db.Number("select count(*) from design"));
  });
  const struct {
    Json filter;
    std::function<bool(const Json&)> isWanted;
    bool isForNeeded = true;
  } filters[] = {
      {{{"teams", {"3"}}}, is("team_id", 3)},
      {{{"groups", {"1002"}}}, is("group_id", "1002")},
      {{{"positions", {"PG"}}}, is("player_position", "PG")},
      {{{"keyword", " hERONS "}}, isHeron},
      {{{"albumNames", {"2025-26"}}}, is("album_name", "2025-26"), false},
      {{{"collections", "102"}}, is("collection_id", "102"), false},
      {{{"collectionIds", {"101"}}}, is("collection_id", "101"), false},
      {{{"filterBy", 1}}, [](const Json& card) { return card["card_count"] > 1; }, false},
      {{{"exclude_card_ids", all[0]["card_ids"]}},
       [&](const Json& card) { return card["card_meta_id"] != all[0]["card_meta_id"]; },
       false},
  };
  for (const auto& [filter, isWanted, isForNeeded] : filters) {
    SCOPED_TRACE(filter);
    EXPECT_FALSE(ids(all, isWanted).empty());
    EXPECT_EQ(ids(owned(filter)), ids(all, isWanted));
    if (isForNeeded) {
      EXPECT_EQ(ids(needed(filter)), ids(others, isWanted));
    }
  }

  // Cards in the vault, in an auction or in a contest can't be given away.
  Json lockedFilter = {{"lock_type", {"trade", "auction", "contest", "bid"}}};
  const size_t lockedBefore = owned(lockedFilter).size();
  std::set<Json> remaining = ids(all);
  size_t next = 0;
  for (const char* change : {"vault = 1", "locked_under = 'auction'", "locked_under = 'contest'"}) {
    const Json& card = all[next++];
    remaining.erase(card["card_meta_id"]);
    server.WithDatabase([&](Database& db) {
      for (const Json& copy : card["card_ids"])
        db.Run((std::string("update copy set ") + change + " where id = ?").c_str(), {Id(copy)});
    });
  }
  server.WithDatabase([&](Database& db) {
    db.Run("update copy set locked_under = 'trade' where id = ?", {Id(all[next]["card_ids"][0])});
  });
  EXPECT_EQ(owned(lockedFilter).size(), lockedBefore + 3);
  lockedFilter["from_trade"] = true;
  EXPECT_EQ(ids(owned(lockedFilter)), remaining);

  // If the user picks cards to give away, only free copies count as duplicates.
  lockedFilter["filterBy"] = 1;
  const Json duplicate = owned(lockedFilter)[0];
  server.WithDatabase([&](Database& db) {
    for (size_t i = 1; i < duplicate["card_ids"].size(); ++i)
      db.Run("update copy set locked_under = 'trade' where id = ?", {Id(duplicate["card_ids"][i])});
  });
  EXPECT_FALSE(ids(owned(lockedFilter)).contains(duplicate["card_meta_id"]));

  for (const auto& [sortBy, key] :
       {std::pair(1, "updated_date_time"), std::pair(2, "multiplier"), std::pair(4, "card_count")})
    for (const int order : {1, 2}) {
      const Json sorted = owned({{"sortBy", sortBy}, {"sortOrder", order}});
      EXPECT_EQ(ids(sorted), ids(all));
      EXPECT_NE(sorted.front()[key], sorted.back()[key]);
      EXPECT_TRUE(std::ranges::is_sorted(
          sorted,
          [&](const Json& a, const Json& b) { return order == 1 ? a[key] < b[key] : a[key] > b[key]; }))
          << key << ' ' << order;
    }
}

// The app reloads the user's cards only if the server says that they have changed.
TEST(CardsServer, ReportsWhenAUsersCardsLastChanged) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  const Json annsCards = ann.Cards(), bobsCards = bob.Cards();
  const auto changedBy = [&](const std::function<int()>& act) {
    server.Advance(60'000);
    EXPECT_EQ(act(), 200);
    std::string changed;
    for (CardOwner* user : {&ann, &bob})
      if (user->Me()["inv_cards_updated"] >= server.Now() / 1000) changed += user == &ann ? "ann " : "bob ";
    return changed;
  };
  const QString vault = "/inventory/user-inventory/keepsafe/cards/" + Id(annsCards[0]);
  QString sale, trade;
  Json direct;
  const struct {
    const char *what, *user;
    std::function<int()> act;
  } changes[] = {
      {"nothing", "", [&] { return ann.Status("GET", "/user/v4/user"); }},
      {"put into the vault", "ann ", [&] { return ann.Status("PUT", vault); }},
      {"taken out of the vault", "ann ",
       [&] {
         EXPECT_TRUE(ann.Sell(annsCards[0], 500, 1000).is_null()) << "cards in the vault can't be sold";
         return ann.Status("DELETE", vault);
       }},
      {"an auction holds a card", "ann ",
       [&] {
         sale = "/auctions/" + Id(ann.Sell(annsCards[0], 500, 1000)["_id"]);
         return 200;
       }},
      {"the card is sold", "ann bob ",
       [&] {
         return bob.Status("POST", sale + "/buyNow", {{"buy_now_price", 1000}});
       }},
      {"a trade holds a card", "ann ",
       [&] {
         trade = "/trades/v5/trade/" + Id(ann.Offer("open", {annsCards[1]}, {"1"})["_id"]) + "/delete";
         return 200;
       }},
      {"the trade is deleted", "ann ", [&] { return ann.Status("DELETE", trade); }},
      {"a direct trade", "ann ",
       [&] {
         ann.Status("PUT", "/inventory/user-inventory/showcase/cards/" + Id(annsCards[1]));
         direct = ann.Offer("direct", {annsCards[1]}, {bobsCards[1]}, {{"friend_id", bob.id}});
         return 200;
       }},
      {"the trade is accepted", "ann bob ",
       [&] {
         bob.Trades("new_trade?t=0&l=30&type=alert");
         return bob.Status(
             "PUT", "/trades/v5/new_trade/" + Id(direct["_id"]) + "/bid/" + Id(direct["bid_id"]) + "/accept");
       }},
      {"an opened pack", "bob ", [&] { return bob.Status("POST", "/user/v3/reward-pack"); }},
  };
  for (const auto& [what, user, act] : changes) EXPECT_EQ(changedBy(act), user) << what;
  EXPECT_TRUE(bob.Has(annsCards[1]));
  EXPECT_TRUE(bob.Data("POST", "/user-cards?p=0&l=60&show_case=true", Json::object()).empty())
      << "the new owner's showcase doesn't have the card";
}

TEST(CardsServer, AssignsSerialNumbersUpToThePrintRun) {
  GameServer server(InMemory());
  server.WithDatabase([](Database& db) {
    ServerCall call{.db = db, .now = 0};
    db.Run("delete from copy where card_meta_id = '1'");
    db.Run("update design set card_limit = '2' where card_meta_id = '1'");
    for (const int serial : {1, 2, 0})
      EXPECT_EQ(db.Number("select serial from copy where id = ?", {PrintCard(call, "1", 0)}), serial);
  });
}

TEST(CardsServer, PaginatedListsHaveNoGapsOrDuplicates) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsDemo();
  QString group;
  int size = 0;
  server.WithDatabase([&](Database& db) {
    const Json largest = db.Row("select * from grp order by group_cards_count desc");
    group = Id(largest["_id"]), size = largest["group_cards_count"];
  });
  ASSERT_GT(size, 120);
  const Json wanted = {{"attributes", {{"groups", {group.toStdString()}}, {"sortBy", 2}, {"sortOrder", 1}}}};
  std::set<Json> needed;
  int received = 0;
  for (QString after = "0"; !after.isEmpty();) {
    const Json page = client.Ask("POST", "/catalogue/v3/fetchCardMetas?l=60&p=0&t=" + after, wanted);
    for (const Json& card : page["data"]["userNeedCards"]) needed.insert(card["card_meta_id"]), ++received;
    after = page["next_page"] ? Id(page["data"]["userNeedCards"].back()["created_date_time"]) : "";
  }
  EXPECT_EQ(received, needed.size()) << "no card is listed twice";
  const Json owned = client.Data("POST", "/user-cards?p=0&l=200", wanted);
  EXPECT_EQ(needed.size() + owned.size(), size);

  std::vector<Json> packs;
  for (int i = 0; i < 3; ++i) {
    packs.insert(packs.begin(), client.Buy("5001")["data"]["pack_ids"][0]);
    server.Advance(1000);
  }
  const auto unopened = [&](const Json& after) {
    return client.Data("GET", "/inventory/v2/user/packs?l=2&t=" + Id(after));
  };
  const Json latest = unopened("0");
  EXPECT_EQ(latest[0]["pack_id"], packs[0]);
  EXPECT_EQ(latest[1]["pack_id"], packs[1]);
  EXPECT_EQ(unopened(latest[1]["created_date_time"])[0]["pack_id"], packs[2]);

  const Json newest = client.Data("POST", "/user-cards?p=0&l=60", {{"attributes", {{"sortOrder", 2}}}});
  EXPECT_GT(newest.front()["created_date_time"], newest.back()["created_date_time"]);
}

TEST(CardsServer, CompletingASubCollectionEarnsAReward) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  Json locked;
  const Json tree = client.Data("GET", "/catalogue/v5/getAllCollections?album_id=all");
  for (const Json& group : tree["groups"]) {
    if (group["is_lcked"] == 1 && locked.is_null()) locked = group;
  }
  const QString required = Id(locked["unlck_grps"][0]);
  const QString claim = "/catalogue/group/" + required + "/rule/complete-" + required + "/claim";
  const Json unlock = {{"attributes", {{"groups", {locked["_id"]}}}}};
  const auto counter = [&] {
    const Json counters = client.Data("GET", "/inventory/v5/user/collection/sub/stats");
    for (const Json& one : counters["group_counters"])
      if (Id(one["_id"]) == required) return one;
    return Json();
  };
  EXPECT_EQ(client.Ask("PUT", "/catalogue/v3/updateGroups", unlock)["status"], 400);
  EXPECT_EQ(client.Ask("GET", claim)["status"], 400);
  EXPECT_EQ(counter()["cnt"], 0);
  EXPECT_EQ(counter()["is_enabled"], 0);
  // Returns the card counts that different requests report for the sub-collection. They must all be equal.
  const auto shownCounts = [&] {
    std::set<Json> counts;
    const Json all = client.Data("GET", "/catalogue/v5/getAllCollections?album_id=all");
    const QString collection = Id(locked["collection_id"]);
    const Json groups = client.Data("GET", "/catalogue/collections/" + collection);
    for (const Json& list : {all["groups"], groups["groups"]})
      for (const Json& group : list)
        if (Id(group["_id"]) == required) counts.insert(group["user_group_count"]);
    for (const Json& one : all["collections"])
      if (Id(one["_id"]) == collection) counts.insert(one["collection_count"]);
    for (const Json& one : client.Data("GET", "/catalogue/albums/1/collections"))
      if (Id(one["collection_id"]) == collection) counts.insert(one["collection_count"]);
    return counts;
  };
  // The sub-collection has eight cards. With half of them, the user can unlock the next sub-collection.
  for (int cards = 1; cards <= 8; ++cards) {
    server.WithDatabase([&](Database& db) {
      for (const char* copy : {"not in", "in"})  // adds a new card and a duplicate, which must not be counted
        db.Run((std::string("insert into copy (card_meta_id, user) select card_meta_id, u from design join "
                            "(select max(id) as u from user) where group_id = ? and card_meta_id ") +
                copy + " (select card_meta_id from holding where user = u) limit 1")
                   .c_str(),
               {required});
    });
    EXPECT_EQ(shownCounts(), std::set<Json>{cards});
    EXPECT_EQ(client.Ask("PUT", "/catalogue/v3/updateGroups", unlock)["status"], cards < 4 ? 400 : 200);
    EXPECT_EQ(counter()["cnt"], cards);
    EXPECT_EQ(counter()["is_enabled"], int(cards == 8));
    if (cards < 8) {
      EXPECT_EQ(client.Ask("GET", claim)["status"], 400);
    }
  }
  EXPECT_EQ(client.Ask("GET", claim)["status"], 200);
  EXPECT_EQ(client.Ask("GET", claim)["status"], 400);
  EXPECT_EQ(counter()["is_enabled"], 0);
  EXPECT_EQ(counter()["is_claimed"], 1);
  EXPECT_EQ(client.Ask("GET", "/inventory/v2/user/packs?t=0&l=100")["count"], 2);
}

TEST(CardsServer, EnforcesTimeLimitsOnCompletionRewards) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  server.WithDatabase([](Database& db) {
    db.Run(
        "insert into copy (card_meta_id, user) select card_meta_id, (select max(id) from user) from design");
    // Sorts the dates like the list, because the test waits for one after the other.
    db.Run(
        "update rule set expires_at = now() + 36000 * (select ord from grp where _id = rule.grp) where "
        "expires_at");
  });
  const Json tree = client.Data("GET", "/catalogue/v5/getAllCollections?album_id=1");
  const auto ownSince = [&](qint64 time) {
    server.WithDatabase([=](Database& db) {
      db.Run("update copy set updated = ? where user = (select max(id) from user)", {time});
    });
  };
  const auto claim = [&](const Json& group, const Json& rule) {
    return client.Ask(
        "GET", "/catalogue/group/" + Id(group["_id"]) + "/rule/" + Id(rule["rule_id"]) + "/claim")["status"];
  };
  const auto canClaim = [&](const Json& group, const Json& rule) {
    const Json counters = client.Data("GET", "/inventory/v5/user/collection/sub/stats");
    for (const Json& counter : counters["group_counters"])
      if (counter["_id"] == group["_id"])
        for (const Json& id : counter["rule_ids"])
          if (id == rule["rule_id"]) return true;
    return false;
  };
  std::set<Json> kinds;
  int datedRules = 0;
  for (const Json& group : tree["groups"]) {
    for (const Json& rule : group["rules"]) {
      if (rule["is_expires"] == 0) {
        const Json& reward = rule["rewards"][0];
        if (kinds.insert(reward["type"]).second) {
          auto expected = client.Belongings();
          expected[reward["type"]] += reward["count"].get<int>();
          EXPECT_EQ(claim(group, rule), 200) << rule;
          EXPECT_EQ(client.Belongings(), expected);
        }
        continue;
      }
      const qint64 secondsLeft = rule["expires_at"].get<qint64>() - server.Now() / 1000;
      if (secondsLeft < 0 || ++datedRules > 4) continue;
      const bool startsAtDate = rule["reward_on_end_date"] == 1;
      EXPECT_EQ(canClaim(group, rule), !startsAtDate) << rule;
      if (startsAtDate) {
        EXPECT_EQ(claim(group, rule), 400) << rule;
      }
      server.Advance((secondsLeft - 1) * 1000);
      EXPECT_EQ(canClaim(group, rule), !startsAtDate) << "one second early";
      server.Advance(1000);
      if (!startsAtDate) {
        ownSince(rule["expires_at"].get<qint64>() + kSecondsPerDay);
        EXPECT_FALSE(canClaim(group, rule)) << rule;
        EXPECT_EQ(claim(group, rule), 400) << "completed too late";
        ownSince(rule["expires_at"].get<qint64>() + kSecondsPerDay - 1);
      }
      EXPECT_TRUE(canClaim(group, rule)) << rule;
      EXPECT_EQ(claim(group, rule), 200) << rule;
    }
  }
  EXPECT_GE(datedRules, 2);
  EXPECT_GE(kinds.size(), 4u);
}

TEST(CardsServer, SubCollectionsAreBelievable) {
  const struct {
    const char *fault, *rows;
  } cases[] = {
      {"the wrong number of cards",
       "grp where group_cards_count <> (select count(*) from design where group_id = _id)"},
      {"a player twice in a sub-collection",
       "(select 1 from design group by group_id, player_global_id having count(*) > 1)"},
      {"a card from before the player's first season",
       R"(design rookie join design d using (player_global_id)
          where rookie.group_name = 'Rookies' and d.album_name < rookie.album_name)"},
      {"a guard who protects the rim",
       "design where group_name = 'Rim Protectors' and player_position in ('PG', 'SG', 'G', 'G-F')"},
      {"a big man who passes or shoots",
       R"(design where group_name in ('Playmakers', 'Sharpshooters')
            and player_position in ('PF', 'C', 'F', 'F-C'))"},
      {"too little time to complete a team",
       "rule where rule_desc = 'EARLY BIRD' and expires_at < now() + 5 * 86400"},
  };
  GameServer server(InMemory());
  server.WithDatabase([&](Database& db) {
    for (const auto& [fault, rows] : cases)
      EXPECT_EQ(db.Number((std::string("select count(*) from ") + rows).c_str()), 0) << fault;
  });
}
