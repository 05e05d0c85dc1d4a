#include <gtest/gtest.h>

#include <QUrlQuery>

#include "api/settings.h"
#include "tests/api_client.h"

TEST(AccountServer, SavesEveryFieldOfAProfile) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.Ask(
      "POST", "/sign-in/register",
      {{"email", "ada@example.com"}, {"password", "x"}, {"firstName", "Ada"}, {"secondName", "Byron"}});
  client.token = client
                     .Data("POST", "/sign-in/login",
                           {{"loginType", "byUserName"}, {"username", "ada@example.com"}, {"password", "x"}})
                     .value("token", "");
  const Json me = client.Me();
  EXPECT_EQ(me["first_name"], "Ada");
  EXPECT_EQ(me["last_name"], "Byron");
  EXPECT_EQ(me["email_id"], "ada@example.com");
  EXPECT_EQ(me["score"]["coins"], 3500) << "with the bonus for signing up";
  const Json profile = {{"nick_name", "Countess"},
                        {"first_name", "Augusta"},
                        {"last_name", "King"},
                        {"email_id", "king@example.com"},
                        {"profile_picture", "face"},
                        {"fav_team", "Comets"},
                        {"team_id", "3"},
                        {"on_boarding_v2", 1},
                        {"on_boarding_step_count_v2", 2},
                        {"is_pack_battle", 3},
                        {"played_hot_shot", 4}};
  client.Tell(profile);
  const Json changed = client.Me();
  for (const auto& [key, value] : profile.items()) EXPECT_EQ(changed[key], value) << key;
  client.Tell({{"last_name", "Lovelace"}});
  EXPECT_EQ(client.Me()["last_name"], "Lovelace");
  EXPECT_EQ(client.Me()["first_name"], "Augusta");
  client.Tell({{"fav_team", "HARBOR POINT HERONS"}, {"team_id", "2"}});  // the app sends it in capitals
  EXPECT_EQ(client.Me()["fav_team"], "Harbor Point Herons");

  const struct {
    const char* what;
    std::string name, saved;  // `saved` is empty if the server rejects the name
  } names[] = {
      {"30 letters", std::string(30, 'a'), std::string(30, 'a')},
      {"31 letters", std::string(31, 'a'), ""},
      {"somebody else's name", "HoopQueen", ""},
      {"a name that looks the same", " hoop  QUEEN", ""},
      {"spaces around it", "  Ada   L ", "Ada L"},
      {"the user's own name", "Ada L", "Ada L"},
      {"the user's own name in capitals", "ADA L", "ADA L"},
      {"nothing that can be seen", "\u200b", ""},
  };
  for (const auto& [what, name, saved] : names) {
    const std::string before = client.Me()["nick_name"];
    EXPECT_EQ(client.Tell({{"nick_name", name}})["status"], saved.empty() ? 400 : 200) << what;
    EXPECT_EQ(client.Me()["nick_name"], saved.empty() ? before : saved) << what;
  }
}

TEST(AccountServer, HidesPrivateFieldsFromOtherUsers) {
  GameServer server(InMemory());
  ApiClient demo{server}, stranger{server};
  const Json mine = demo.PlayAsDemo().Me();
  demo.Ask("GET", "/user-host/v4/addUserReferralLink");
  demo.Tell({{"device_token", "push"}});
  EXPECT_EQ(mine["email_id"], "demo@example.com");
  EXPECT_EQ(mine["score"]["coins"], 24350);
  const auto seen = [&] {
    return stranger.Data("GET", "/user/v2/user/details?id=" + Id(mine["user_id"]))[0];
  };
  stranger.PlayAsGuest();
  const Json record = seen();
  EXPECT_EQ(record["nick_name"], "DemoPlayer");
  EXPECT_EQ(record["score"]["coins"], 0);
  EXPECT_EQ(record["score"]["level"], mine["score"]["level"]);
  for (const char* key : {"email_id", "referral_code", "device"}) {
    EXPECT_TRUE(demo.Me().contains(key)) << key;
    EXPECT_FALSE(record.contains(key)) << key;
  }

  EXPECT_EQ(record["type"], "USER");
  EXPECT_EQ(stranger.Me()["type"], "GUEST");
  demo.Ask("POST", "/promo-code", {{"promo_code", "COURTSIDE"}});
  server.Advance((24 * 3600 - 1) * 1000);
  EXPECT_EQ(seen()["type"], "VIP");
  server.Advance(1000);
  EXPECT_EQ(seen()["type"], "USER");

  demo.Ask("DELETE", "/auth-host/api/auth/deactivate-user-account");
  EXPECT_EQ(demo.Ask("GET", "/user/v4/user")["status"], 401);
  EXPECT_TRUE(seen().is_null());
  demo.PlayAsDemo();
  EXPECT_EQ(seen()["nick_name"], "DemoPlayer") << "signing in reactivates the account";
}

TEST(AccountServer, UsersCanRedeemEachPromoCodeOnlyOnce) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  const auto redeem = [&](const char* code) {
    return client.Ask("POST", "/promo-code", {{"promo_code", code}});
  };
  for (const auto& [code, gift, count] :
       {std::tuple("TIPOFF", "coins", 500), std::tuple(" overtime ", "coins", 1500),
        std::tuple("CourtSide", "vip", 24), std::tuple("BENCHMARK", "sleeves", 10)}) {
    auto expected = client.Belongings();
    expected[gift] += count;
    const Json reply = redeem(code);
    EXPECT_EQ(reply["status"], 200);
    EXPECT_TRUE(QString::fromStdString(reply["message"]).contains(QString::number(count))) << reply;
    EXPECT_EQ(client.Belongings(), expected);
    EXPECT_EQ(redeem(code)["status"], 400);
    EXPECT_EQ(client.Belongings(), expected);
  }
  EXPECT_EQ(redeem("NOSUCH")["status"], 400);
}

TEST(AccountServer, MergesGuestAccountsWithoutDuplicatingPromoRewards) {
  GameServer server(InMemory());
  ApiClient owner{server}, guest{server}, member{server};
  const auto idOf = [](ApiClient& user) { return std::stoi(user.Me()["user_id"].get<std::string>()); };
  const int ownerId = idOf(owner.PlayAsDemo()), guestId = idOf(guest.PlayAsGuest());
  const auto allBalances = [&](int id) {
    return server.WithDatabase([&](Database& db) {
      return db.Row(R"(
        select coins, b_cvrs, i_cvrs, spins, offer_wall, video_ad, packs, boxes, trades, xp,
          max(0, vip_until - now()) as vip, (select count(*) from copy where user = u.id) as cards,
          (select count(*) from pack where user = u.id and not opened) as unopened
        from user u where id = ?)",
                    {id});
    });
  };
  for (const char* code : {"TIPOFF", "COURTSIDE", "BENCHMARK"})
    for (ApiClient* user : {&owner, &guest}) user->Ask("POST", "/promo-code", {{"promo_code", code}});
  guest.Ask("POST", "/promo-code", {{"promo_code", "OVERTIME"}});
  guest.Ask("POST", "/user/v3/reward-pack");
  guest.BuyRookiePack();
  server.WithDatabase([&](Database& db) {
    db.Run(
        R"(update user set b_cvrs = b_cvrs + 1, i_cvrs = 3, spins = 5, offer_wall = 7, video_ad = 11, packs = 13,
                boxes = 17, trades = 19, xp = 23, vip_until = vip_until + 3600 where id = ?)",
        {guestId});
    db.Run("insert or ignore into wish select ?, card_meta_id, 0 from copy where user = ?",
           {ownerId, guestId});
  });
  Json expected = allBalances(ownerId);
  const Json guestBalances = allBalances(guestId);
  for (const auto& [key, count] : guestBalances.items())
    expected[key] = expected[key].get<int>() + count.get<int>();
  for (const auto& [gift, count] :
       {std::pair("coins", 500), std::pair("vip", 24 * 3600), std::pair("b_cvrs", 10)})
    expected[gift] = expected[gift].get<int>() - count;
  // The guest's bid puts some of their coins on hold. Merging the accounts must move these coins, too.
  const Json cheapest = guest.Data("PUT", "/auctions?featured=false&l=30&t=0",
                                   {{"attributes", {{"sortBy", 0}, {"sortOrder", 1}}}})[0];
  EXPECT_EQ(guest.Ask("POST", "/auctions/" + Id(cheapest["_id"]) + "/bid",
                      {{"attributes", {{"bid_coins", cheapest["cur_bid_coins"].get<int>() + 1}}}})["status"],
            200)
      << guest.text;
  owner.Tell({{"kcolco6", guest.token}});
  EXPECT_EQ(allBalances(ownerId), expected);
  for (const Json& wish : owner.Data("GET", "/inventory/user/wishlist?t=&l=60&p=1"))
    EXPECT_FALSE(wish["haveIt"]) << "the guest has brought this card along";
  owner.Tell({{"kcolco6", guest.token}});
  EXPECT_EQ(allBalances(ownerId), expected) << "only once";

  // Only guest accounts can be merged into another account. A member's account can't, even with a valid
  // token.
  member.Ask("POST", "/sign-in/register", {{"email", "bob@example.com"}, {"password", "x"}});
  member.token = member
                     .Data("POST", "/sign-in/login",
                           {{"loginType", "byUserName"}, {"username", "bob@example.com"}, {"password", "x"}})
                     .value("token", "");
  EXPECT_EQ(member.Coins(), 3500);
  owner.Tell({{"kcolco6", member.token}});
  EXPECT_EQ(allBalances(ownerId), expected);
  EXPECT_EQ(member.Coins(), 3500);
}

TEST(AccountServer, GuestsKeepVipTimeThatTheyHaveBought) {
  constexpr int kHour = 3600, kBought = 48 * kHour;
  const struct {
    const char* name;
    int secondsPlayed, left;  // `left` is how many seconds of VIP time the account receives
  } guests[] = {{"buys and signs in", 60, kBought},
                {"uses half of the gift", 12 * kHour, kBought},
                {"uses the gift and bought time", 30 * kHour, kBought - 6 * kHour}};
  for (const auto& [name, secondsPlayed, left] : guests) {
    GameServer server(InMemory());
    ApiClient owner{server}, guest{server};
    for (ApiClient* user : {&owner.PlayAsDemo(), &guest.PlayAsGuest()})
      user->Ask("POST", "/promo-code", {{"promo_code", "COURTSIDE"}});
    server.WithDatabase([&](Database& db) {
      db.Run("update user set vip_until = iif(source = 'Guest', vip_until + ?, 0)", {kBought});
    });
    server.Advance(secondsPlayed * 1000);
    owner.Tell({{"kcolco6", guest.token}});
    EXPECT_EQ(owner.Data("GET", "/inventory/user_role")[0]["expires_at"], server.Now() / 1000 + left) << name;
  }
}

TEST(AccountServer, OnlyTheFirstGuestBringsWhatNewUsersGet) {
  GameServer server(InMemory());
  ApiClient owner{server};
  owner.PlayAsDemo();
  const auto merge = [&](const ApiClient& guest) { owner.Tell({{"kcolco6", guest.token}}); };
  const struct {
    const char *name, *change;
    bool signsUp;  // but then signs in to the demo account instead
    std::map<std::string, int> brings;
    int packs = 0;       // bought before the change
    bool hunts = false;  // uses up the covers, then buys new ones
  } guests[] = {
      {"the first", "", false, {{"coins", 2500}, {"sleeves", 5}, {"hard_covers", 1}, {"free_spin", 1}}},
      {"another", "", false, {}},
      {"a winner",
       "coins = coins + 100, b_cvrs = b_cvrs + 2, spins = 0",
       false,
       {{"coins", 100}, {"sleeves", 2}}},
      {"a spender", "coins = 40, b_cvrs = 0, i_cvrs = 0, spins = 0", false, {}},
      {"a buyer who wins", "coins = coins + 100", false, {{"coins", 100}, {"packs", 5}}, 5},
      {"a hunter", "", false, {{"sleeves", 20}}, 0, true},
      {"a guest with a bonus", "", true, {{"coins", 1000}}},
      {"another one with a bonus", "", true, {}},
  };
  for (const auto& [name, change, signsUp, brings, packs, hunts] : guests) {
    ApiClient guest{server};
    const std::string id = guest.PlayAsGuest(name).Me()["user_id"];
    if (packs) guest.Buy("5001", packs);
    if (hunts) {
      for (int i = 0; i < 5; ++i) EXPECT_EQ(guest.Status("POST", "/covers-use", {{"b_cvrs", 1}}), 200);
      EXPECT_EQ(guest.Status("POST", "/covers-purchase", {{"item_id", "9102"}, {"quantity", 1}}), 200);
    }
    if (*change) {
      server.WithDatabase([&](Database& db) {
        db.Run(qPrintable(QString("update user set %1 where id = ?").arg(change)), {std::stoi(id)});
      });
    }
    if (signsUp) {
      guest.token.clear();
      guest.Ask("POST", "/sign-in/register",
                {{"email", id + "@example.com"}, {"password", "x"}, {"guestId", name}});
      guest.PlayAsGuest(name);
    }
    auto expected = owner.Belongings();
    for (const auto& [type, count] : brings) expected[type] += count;
    merge(guest);
    EXPECT_EQ(owner.Belongings(), expected) << name;
  }
  // A guest can't carry another guest's balances either.
  ApiClient guest{server}, other{server};
  guest.PlayAsGuest("guest").Tell({{"kcolco6", other.PlayAsGuest("other").token}});
  // Pays for a spot in a contest and gets a refund, which doesn't count as spent.
  const QString seat = QString("/contests/season/clash-%1/").arg(server.Now() / 86'400'000);
  for (const char* step : {"reserve", "coin-payment"}) EXPECT_EQ(guest.Status("PUT", seat + step), 200);
  EXPECT_EQ(guest.Status("DELETE", seat + "unreserve"), 200);
  EXPECT_EQ(guest.Coins(), 5000);
  const auto before = owner.Belongings();
  merge(guest);
  EXPECT_EQ(owner.Belongings(), before);
}

TEST(AccountServer, RejectsInvalidOAuthCredentials) {
  GameServer server(InMemory());
  ApiClient browser{server};
  const QByteArray verifier = "a-secret-of-the-app";
  const QString challenge = QCryptographicHash::hash(verifier, QCryptographicHash::Sha256)
                                .toBase64(QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals);
  // Simulates a user who approves the sign-in on the service's page. Returns the code from the link that
  // leads back to the app.
  const auto agree = [&](const QString& service, const QString& back = "http://127.0.0.1:1/") {
    QUrlQuery query{{"client_id", Settings::ServiceKey(service)},
                    {"redirect_uri", back},
                    {"state", "s"},
                    {"code_challenge", challenge}};
    browser.Ask("GET", "/services/" + service + "/authorize?" + query.toString());
    const QString page = QString::fromStdString(browser.text);
    return page.section("id=\"agree\" href=\"", 1).section("code=", 1).section('&', 0, 0).section('"', 0, 0);
  };
  const auto tokens = [&](const QString& service, const QString& code, const QByteArray& proof) {
    return browser.Ask("POST", "/services/" + service + "/token?code=" + code + "&code_verifier=" + proof);
  };
  const auto signIn = [&](const char* provider, const char* id, const Json& proof) {
    ApiClient client{server};
    const Json reply = client.Ask(
        "POST", "/sign-in/login",
        {{"loginType", "byUserId"}, {"oAuthProvider", provider}, {"socialNetworkId", id}, {"at", proof}});
    if (reply["status"] != 200) return 0;
    client.token = reply["data"]["token"];
    return client.Coins();
  };
  EXPECT_EQ(agree("Google", "http://evil.example/"), "");
  const QString code = agree("Google");
  ASSERT_FALSE(code.isEmpty()) << browser.text;
  EXPECT_EQ(tokens("Google", code, "a-guess")["status"], 400);
  EXPECT_EQ(tokens("Facebook", code, verifier)["status"], 400) << "a code from another service";
  const Json given = tokens("Google", code, verifier);
  ASSERT_EQ(given["status"], 200) << browser.text;
  EXPECT_EQ(tokens("Google", code, verifier)["status"], 400) << "a code works only once";

  const Json& token = given["access_token"];
  EXPECT_EQ(signIn("GooglePlus", "2000738", "made up"), 0);
  EXPECT_EQ(signIn("GooglePlus", "2000739", token), 0) << "another user";
  EXPECT_EQ(signIn("Facebook", "1000451", token), 0) << "a user of another service";
  for (int i = 0; i < 2; ++i) EXPECT_EQ(signIn("GooglePlus", "2000738", token), 3500) << "with one bonus";
}
