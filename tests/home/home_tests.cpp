#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "home/newest_album.h"
#include "shell/data_handler.h"
#include "shell/deep_link_manager.h"
#include "shell/game_manager.h"
#include "shell/vip_manager.h"
#include "tests/phone.h"

TEST(NewestAlbum, ShowsThePercentageOfCardsTheUserOwns) {
  CollectionCache cache;
  NewestAlbum album;
  album.Update(cache);
  EXPECT_EQ(album.percentage, 0) << "nothing has loaded yet";

  cache.albums = {{.album_name = "2027"}, {.album_name = "2026"}};
  cache.allCollections = {{.no_of_cards = 10, .collection_count = 10, .album_name = "2026"}};
  const auto count = [&](int total, int owned) {
    cache.allCollections.resize(1);
    if (total)
      cache.allCollections.push_back({.no_of_cards = total, .collection_count = owned, .album_name = "2027"});
    album.Update(cache);
    return album.percentage;
  };
  EXPECT_EQ(count(1000, 0), 0);
  EXPECT_EQ(count(1000, 3), 1) << "at least 1% with any card";
  EXPECT_EQ(count(1000, 999), 99);
  EXPECT_EQ(count(100, 29), 29);
  EXPECT_EQ(count(0, 0), 29) << "no cards in the newest album";
  EXPECT_EQ(count(7, 7), 100);
  EXPECT_EQ(album.name, "2027");
}

TEST(HomeScreen, ShowsTheUsersProfileAndScore) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    db.Run(R"(update user set badges = 7, nick_name = 'Wolfeschlegelsteinhausen <b>the 3rd</b>'
              where email_id = ?)",
           {"demo@example.com"});
  });
  phone.PlayAsDemo().Sees("RIVER CITY COMETS").Wait(2).Picture("activities");
  phone.Sees("163 6900 7").Sees("CARDS XP BADGES").Sees("2026-27 ALBUM  15%").Sees("12 Z 24350");
  phone.Sees("WOLFESCHLEGELSTEINHAUSEN <B>THE 3RD</B>");
  phone.Tap("level").Sees("YOU NEED 900 MORE XP").Sees("OPEN A PACK +20 XP").Back().Wait(0.5);
  phone.Tap("REWARDS").Wait(2).Sees("video tile").Picture("rewards");
  phone.Tap("HOME").Wait(0.5).DoesNotSee("video tile");

  GameManager::GetInstance()->dataHandler->AddLocalUserScore(CommonRewardType::Cards, 5, "test");
  phone.Sees("168");
  // XP earned on another device appears when the user returns from a sub-screen.
  phone.Server().WithDatabase([](Database& db) { db.Run("update user set xp = xp + 11"); });
  phone.Tap("REWARDS").Tap("video tile").Sees("SEE OFFERS").Back().Sees("6911");
}

TEST(HomeScreen, LayoutAdaptsToTheWindowSize) {
  Phone phone;
  phone.PlayAsDemo();
  for (const QSize size : {QSize(1366, 700), QSize(480, 1040), QSize(360, 640)}) {
    Stage::Get()->Window()->resize(size);
    phone.Tap("ACTIVITIES").Wait(1).Picture(QStringLiteral("activities-%1").arg(size.width()));
    for (const char* activity : {"QUESTS", "PACK WARS", "TRADING", "MINI GAMES", "CONTESTS", "AUCTIONS",
                                 "MYSTERY BOX", "CARD HUNTER"})
      EXPECT_TRUE(phone.GetHand().CanTap(activity)) << activity << " at " << size.width();
    phone.Tap("REWARDS").Wait(1).Picture(QStringLiteral("rewards-%1").arg(size.width()));
    for (const char* gift : {"free pack", "coins of the day", "video tile"}) phone.ScrollTo(gift);
    phone.Tap("HOME");
  }
}

TEST(HomeScreen, DeepLinksOpenTheRequestedSection) {
  Phone phone;
  phone.PlayAsDemo();
  const struct {
    const char *target, *text;
    bool isRewards;
  } links[] = {{"daily_coins", "video tile", true},
               {"spin_wheel", "spins left", false},
               {"referrer", "ACTIVITIES", false}};
  for (const auto& link : links) {
    SCOPED_TRACE(link.target);
    phone.Tap("STORE").Wait(1);
    GameManager::GetInstance()->deepLinkManager->LoadPayLoadData(
        QStringLiteral(R"({"t": "%1"})").arg(link.target));
    phone.Sees(link.text).Wait(1);
    EXPECT_EQ(phone.IsSeeing("video tile"), link.isRewards);
  }
}

TEST(HomeScreen, ShowsTheVIPBadgeOnlyDuringVIPTime) {
  Phone phone;
  phone.PlayAsDemo().DoesNotSee("VIP badge");
  phone.Server().WithDatabase([](Database& db) { db.Run("update user set vip_until = now() + 30"); });
  GameManager::GetInstance()->vipManager->CheckUserVIP();
  phone.Sees("VIP badge").Wait(8).Picture("VIP").Wait(30).DoesNotSee("VIP badge");
}

// The golden theme disappears when the VIP time ends.
TEST(HomeScreen, VIPsGetTheGoldenThemeOnEveryScreen) {
  Phone phone;
  phone.PlayAsDemo();
  const auto bar = [] { return Stage::Get()->Window()->grabWindow().pixelColor(2, 2); };
  const QColor regular = bar();
  for (const bool isVIP : {false, true}) {
    if (isVIP)
      phone.Server().WithDatabase([](Database& db) { db.Run("update user set vip_until = now() + 3600"); });
    GameManager::GetInstance()->vipManager->CheckUserVIP();
    const auto checkTheme = [&](const char* screen) {
      phone.Wait(2).Picture(QString(isVIP ? "%1-vip" : "%1").arg(screen));
      EXPECT_EQ(bar() != regular, isVIP) << screen;
    };
    checkTheme("home");
    phone.Tap("STORE");
    checkTheme("store");
    phone.Tap("ALBUM");
    checkTheme("album");
    phone.Tap("Base Set");
    checkTheme("collection");
    phone.Tap("HOME");
  }
  // The colors fade for five seconds after the VIP time has run out. Buying more brings them back quickly.
  const QColor golden = bar();
  const auto setVIPTime = [&](int seconds) {
    phone.Server().WithDatabase(
        [&](Database& db) { db.Run("update user set vip_until = now() + ?", {seconds}); });
    GameManager::GetInstance()->vipManager->CheckUserVIP();
  };
  for (const bool buysMore : {true, false}) {
    setVIPTime(3);
    phone.Wait(6);
    EXPECT_TRUE(bar() != golden && bar() != regular);
    if (buysMore) setVIPTime(3600);
    phone.Wait(buysMore ? 1.5 : 4);
    EXPECT_EQ(bar(), buysMore ? golden : regular);
  }
}

TEST(HomeScreen, AsksGuestsToSignUpAfterTheyClaimAReward) {
  Phone phone;
  phone.PlayAsGuest().Tap("STORE").Wait(1);
  GameManager::GetInstance()->claimedFreePWPack = true;
  phone.Tap("HOME").Sees("GUEST USER").Tap("GUEST USER").Tap("STORE").Wait(1).Tap("HOME").Wait(2);
  phone.DoesNotSee("GUEST USER");
}

// The user can continue even if any of the home screen's requests fails or gets no reply. A reply that
// arrives after they have left the screen does no harm.
TEST(HomeScreen, StaysUsableIfAnyRequestFails) {
  Phone phone;
  phone.PlayAsDemo().Tap("STORE").Wait(2);
  phone.Server().ForgetRequests();
  phone.Tap("HOME").Wait(3);
  QStringList calls;
  for (const auto& request : phone.Server().Requests())
    calls << request.verb + " " + request.path.section('?', 0, 0);
  calls.removeDuplicates();
  EXPECT_GE(calls.size(), 8) << qPrintable(calls.join("\n"));
  for (const Fault fault : {Fault::Refuse, Fault::Hang})
    for (const QString& call : calls) {
      SCOPED_TRACE(qPrintable(QStringLiteral("%1, %2").arg(call).arg(int(fault))));
      phone.Tap("STORE").Wait(0.5);
      phone.Server().Break(call, fault);
      phone.Tap("HOME").Wait(2);
      const auto dismissAlerts = [&] {
        while (phone.IsSeeing("WARNING")) phone.Tap("OK").Wait(0.5);
      };
      dismissAlerts();
      EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
      phone.Sees("DEMOPLAYER").Tap("REWARDS").Tap("NEWS").Wait(0.5);
      phone.Server().EndFaults();
      phone.Wait(0.5);
      dismissAlerts();  // closes alerts about failed requests from the top and bottom bars
    }
}
