#include "api/me.h"
#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "home/ads_banners_view.h"
#include "shell/busy_indicator.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/push_service.h"
#include "shell/vip_manager.h"
#include "tests/phone.h"

namespace {

// The demo user on the home screen, after the offers have loaded. If `hasDeal` is true, they have already
// bought the one-time deal, so the screen shows the banners instead.
struct Customer {
  explicit Customer(Phone& phone, bool hasDeal = false) : phone(phone) {
    phone.PlayAsDemo();
    if (hasDeal) Write("insert into sale values (?, 9001, now())");
    phone.Restart().Sees("HOME").Wait(2);
  }
  void Write(const char* sql) const {
    phone.Server().WithDatabase([&](Database& db) { db.Run(sql, {Me().user_id}); });
  }
  // Checks that no spinner is left after a purchase, and that the coin balance is right in the app and on the
  // server.
  void HasSettled(int coins) const {
    phone.Wait(2).Sees(QString::number(coins));
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(phone.Count("select coins from user where id = ?"), coins);
  }
  static int Coins() { return Me().score.coins; }
  int UnopenedPacks() const { return phone.Count("select count(*) from pack where user = ? and not opened"); }

  Phone& phone;
};

}  // namespace

TEST(HomeOffers, BannersReplaceAOneTimeDealAfterItsPurchase) {
  Phone phone;
  const Customer customer(phone);
  const int coins = Customer::Coins(), packs = customer.UnopenedPacks();
  phone.Picture("deal").Tap("$2.99").Wait(1).Picture("question").Tap("CANCEL");
  phone.Tap("home deal").Tap("BUY").Tap("CANCEL PAYMENT").Sees("cancelled").Tap("OK");
  phone.Tap("$2.99").Tap("BUY").Tap("CARD DECLINED").Tap("OK");
  customer.HasSettled(coins);
  phone.Tap("$2.99").Tap("BUY").Tap("PAY $").Sees("Thank you for your purchase").Tap("OK");
  customer.HasSettled(coins + 3000);
  EXPECT_EQ(customer.UnopenedPacks(), packs + 3);
  phone.DoesNotSee("$2.99").Tap("banner").Wait(1).Tap("HOME").Wait(4).DoesNotSee("$2.99").Tap("banner");
}

TEST(HomeOffers, AOneTimeDealCanBeBoughtOnlyOnce) {
  const struct {
    const char* name;
    std::function<void(Phone&, const Customer&)> act;
    int coins;
  } cases[] = {{"bought on another device",
                [](Phone& phone, const Customer& customer) {
                  customer.Write("insert into sale values (?, 9001, now())");
                  phone.Tap("$2.99").Tap("BUY").Sees("out of stock").Tap("OK").Tap("STORE").Wait(1);
                },
                0},
               {"paid, but a push opens another screen before the reply",
                [](Phone& phone, const Customer&) {
                  phone.Server().BreakOnce("POST /iap/purchase", Fault::Hang);
                  phone.Tap("$2.99").Tap("BUY").Tap("PAY $").Wait(2);
                  PushService::Deliver(R"({"t": "collection"})");
                  phone.Wait(2).Sees("BASE SET").Server().EndFaults();
                  phone.Sees("Thank you for your purchase").Tap("OK");
                },
                3000}};
  for (const auto& [name, act, receivedCoins] : cases) {
    SCOPED_TRACE(name);
    Phone phone;
    const Customer customer(phone);
    const int coins = Customer::Coins();
    act(phone, customer);
    phone.Tap("HOME").Wait(4).DoesNotSee("$2.99");
    customer.HasSettled(coins + receivedCoins);
    phone.Tap("banner");
  }
}

TEST(HomeOffers, BannersAutoScrollOnlyWhileVisible) {
  Phone phone;
  const Customer customer(phone, true);
  auto* banners = FindBelow<ADSBannersView>(Stage::Get()->Canvas())->pageScroll;
  EXPECT_EQ(banners->count, 4);
  phone.Picture("first").Wait(3.3).Picture("gliding").Wait(1);
  EXPECT_EQ(banners->CurrentPage(), 1);
  phone.Wait(6);
  EXPECT_EQ(banners->CurrentPage(), 2);
  phone.Swipe("banner", {-400, 0}).Wait(3).Picture("last");
  EXPECT_EQ(banners->CurrentPage(), 3);
  phone.Wait(2);
  EXPECT_EQ(banners->CurrentPage(), 0);
  phone.Tap("level").Sees("NEXT LEVEL").Wait(20);
  EXPECT_EQ(banners->CurrentPage(), 0);
  phone.Back().Wait(5);
  EXPECT_EQ(banners->CurrentPage(), 1);
  Stage::Get()->Window()->resize(900, 700);  // too small to show the banners without scrolling
  phone.Wait(20);
  EXPECT_EQ(banners->CurrentPage(), 1);
  phone.ScrollTo("banner").Wait(5);
  EXPECT_EQ(banners->CurrentPage(), 2);
}

TEST(HomeOffers, ABannerShowsTheVIPTimeLeft) {
  Phone phone;
  const Customer customer(phone);
  phone.Sees("$2.99").DoesNotSee("VIP TIME LEFT");
  customer.Write("update user set vip_until = now() + 20 where id = ?");
  GameManager::GetInstance()->vipManager->CheckUserVIP();
  phone.Sees("VIP TIME LEFT").DoesNotSee("$2.99").Wait(1).Picture("vip");
  phone.Wait(25).DoesNotSee("VIP TIME LEFT").Wait(1).Picture("vip-over").Tap("banner").Wait(1);
  // The deal isn't offered to VIPs.
  customer.Write("update user set vip_until = now() + 86400 where id = ?");
  phone.Restart().Sees("VIP TIME LEFT").DoesNotSee("$2.99");
}

TEST(HomeOffers, BannersOpenTheirTargetScreens) {
  Phone phone;
  // a banner must work even if its picture can't be loaded
  phone.Server().Break("GET /pictures/banner", Fault::Refuse, 404);
  const Customer customer(phone, true);
  phone.Picture("plain");
  for (const auto& openStore : {std::function([&] { phone.Tap("banner"); }),
                                std::function([&] { PushService::Deliver(R"({"t": "store_packs"})"); }),
                                std::function([&] { phone.Tap("QUESTS").Tap("GO", "LET IT RIP"); })}) {
    openStore();
    phone.Wait(2).Sees("ROOKIE PACK").Tap("HOME").Wait(2);
  }

  // The first banner opens the store, as tested above. Each of the other banners opens a different screen.
  const std::pair<int, SceneType> targets[] = {{1, SceneType::PackwarScene}, {3, SceneType::TradeScene}};
  for (const auto& [page, scene] : targets) {
    FindBelow<ADSBannersView>(Stage::Get()->Canvas())->pageScroll->OnPageSelect(page);
    phone.Wait(1).Tap("banner").Wait(3);
    EXPECT_EQ(SceneController::Get()->CurrentScene(), scene);
    SceneController::Get()->SwitchScene(SceneType::HomeScene);
    phone.Wait(6);
  }
  FindBelow<ADSBannersView>(Stage::Get()->Canvas())->pageScroll->OnPageSelect(2);
  phone.Wait(1).Tap("banner").Sees("spins left");
}

TEST(HomeOffers, AreHiddenDuringTheNewUserTour) {
  Phone phone;
  phone.Tap("NEW USER").Tap("RIVER CITY").Tap("CONFIRM").Sees("START").Wait(6).DoesNotSee("$2.99");
  phone.EndTour().Tap("$2.99").Tap("CANCEL");
}
