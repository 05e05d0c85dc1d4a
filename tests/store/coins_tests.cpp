#include "shell/engagement_service.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/ui_manager.h"
#include "store/store_coins_item.h"
#include "store/store_combo_scroll_view.h"
#include "store/vip_bonus.h"
#include "tests/shopper.h"

TEST(StoreCoins, CanBeBoughtWithoutOpeningTheStore) {
  Phone phone;
  Shopper shopper(phone);
  phone.Tap("ALBUM").Wait(2).Tap("coins").Sees("BUY COINS").Wait(1).Picture("pop-up");
  phone.Tap("$9.99")
      .Sees("12000 COINS")
      .Wait(1)
      .Picture("question")
      .Tap("BUY")
      .Tap("PAY $")
      .Wait(0.5)
      .Picture("flight");
  phone.Sees("36350").Tap("LET'S PLAY").Wait(1);  // closes the VIP celebration; the bundle includes VIP time
  phone.Tap("close").Wait(0.5).DoesNotSee("BAGFUL");
  EXPECT_EQ(shopper.Purchases(), 1);
  EXPECT_EQ(shopper.VIPHours(), 24);
  shopper.HasSettled();
}

// The referral bonus is paid only for the user's first purchase, and only if it costs at least $4.99.
TEST(StoreCoins, FirstPurchaseTriggersTheReferralBonus) {
  const auto friendsCoins = [](Phone& phone) {
    return phone.Server().WithDatabase(
        [](Database& db) { return int(db.Number("select coins from user where nick_name = 'HoopQueen'")); });
  };
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    db.Run(R"(update user set referred_user = (select id from user where nick_name = 'HoopQueen')
              where nick_name = 'DemoPlayer')");
  });
  Shopper shopper(phone);
  const int coins = shopper.Coins(), friendsCoinsBefore = friendsCoins(phone);
  phone.Tap("COINS").Tap("$4.99").Tap("BUY").Tap("PAY $4.99").Sees("1000 extra coins").Tap("OK");
  shopper.HasSettled();
  EXPECT_EQ(shopper.Coins(), coins + 5500 + 1000);
  EXPECT_EQ(friendsCoins(phone), friendsCoinsBefore + 2500);
  phone.Tap("COINS").Tap("$4.99").Tap("BUY").Tap("PAY $4.99").Wait(3).DoesNotSee("extra coins");
  shopper.HasSettled();
  EXPECT_EQ(shopper.Coins(), coins + 2 * 5500 + 1000);
  EXPECT_EQ(friendsCoins(phone), friendsCoinsBefore + 2500);
}

TEST(StoreCoins, AreAddedOnlyAfterPayment) {
  const struct {
    const char* name;
    std::function<void(Phone&)> buy;
    bool isPaid;
  } cases[] = {
      {"reservation refused",
       [](Phone& phone) {
         phone.Server().BreakOnce("POST /iap-reserve", Fault::Refuse, 400);
         phone.Tap("BUY").Tap("OK");
       },
       false},
      {"declined", [](Phone& phone) { phone.Tap("BUY").Tap("CARD DECLINED").Tap("OK"); }, false},
      {"canceled", [](Phone& phone) { phone.Tap("CANCEL"); }, false},
      {"reply lost",
       [](Phone& phone) {
         phone.Server().BreakOnce("POST /iap/purchase", Fault::DropReply);
         phone.Tap("BUY").Tap("PAY $").Tap("OK").Wait(20).Sees("has arrived").Tap("OK");
       },
       true},
  };
  Phone phone;
  Shopper shopper(phone);
  for (const auto& [name, buy, isPaid] : cases) {
    SCOPED_TRACE(name);
    const int before = shopper.Coins();
    phone.Tap("COINS").Tap("$0.99").Sees("BUY COINS");
    buy(phone);
    phone.Wait(2);
    EXPECT_EQ(shopper.Coins(), before + (isPaid ? 1000 : 0));
    EXPECT_FALSE(shopper.IsHolding());
    shopper.HasSettled();
  }
}

TEST(StoreCoins, PopUpCanBeClosedAfterAConnectionError) {
  Phone phone;
  Shopper shopper(phone);
  for (const char* call : {"GET /server-time", "GET /catalogue/v2/coinBundle"}) {
    phone.Server().Break(call, Fault::Disconnect);
    phone.Tap("coins").Sees("CHECK YOUR NETWORK CONNECTIVITY").Picture("offline");
    phone.Tap("close").Wait(0.5).DoesNotSee("NETWORK");
    phone.Server().EndFaults();
  }
  shopper.HasSettled();
}

TEST(StoreCoins, PopUpTextDependsOnWhereItIsOpened) {
  Phone phone;
  Shopper shopper(phone);
  const struct {
    const char *section, *title, *text;
  } cases[] = {{"VIP", "VIP ACCESS RESTRICTED", "WITH SELECT PACKS AND COIN BUNDLES"},
               {"HeaderCoins", "BUY COINS", ""},
               {"SpinWheelVIP", "VIP ACCESS RESTRICTED", "WITH SELECT PACKS AND COIN BUNDLES"},
               {"Mystery Box", "LOW COIN BALANCE", "BUY MORE COINS TO GET YOUR FAVORITE MYSTERY BOX!"}};
  QList<bool> results;
  for (const auto& [section, title, text] : cases) {
    ShowCoinsPopUp("Test", section, {qApp, [&](bool isBought) { results << isBought; }});
    phone.Sees(title).Sees(text).Sees("70000").Wait(0.5).Picture(section);
    // The cheapest bundle doesn't include VIP access.
    EXPECT_EQ(phone.IsSeeing("$0.99"), !QString(section).endsWith("VIP"));
    if (results.size() == 1) phone.Tap("$0.99").Tap("BUY").Tap("PAY $").Wait(3);
    phone.Back().DoesNotSee("70000");
  }
  EXPECT_EQ(results, QList<bool>({false, true, false, false}));
}

TEST(StoreCoins, OffersAppearEvenIfTheServerRepliesLate) {
  Phone phone;
  Shopper shopper(phone);
  phone.Server().BreakOnce("GET /catalogue/v2/coinBundle", Fault::Hang);
  phone.Tap("COINS").Wait(2).DoesNotSee("BAGFUL");
  phone.Server().EndFaults();
  phone.Sees("BAGFUL").Picture("tab");
  for (const char* bundle : {"1000 $0.99", "5500 $4.99", "12000 $9.99"}) phone.Sees(bundle);
  const std::pair<const char*, const char*> extras[] = {
      {"FOR 1 DAY", "12000"}, {"FOR 3 DAYS", "26000"}, {"FOR 7 DAYS", "70000"}, {"28% MORE", "26000"},
      {"38% MORE", "70000"},  {"$19.99", "26000"},     {"$49.99", "70000"}};
  for (const auto& [extra, coins] : extras) EXPECT_TRUE(phone.GetHand().CanTap(extra, coins)) << extra;
  phone.Server().WithDatabase([](Database& db) { db.Run("delete from bundle"); });
  phone.Tap("HOME").Tap("STORE").Tap("COINS").Sees("ARE NOT AVAILABLE");
}

TEST(StoreCoins, OffersShowTheIncludedVIPTime) {
  const struct {
    int hours;
    float multiplier;
    const char* text;
  } cases[] = {{23, 1, "VIP ACCESS FOR 23 HOURS"},
               {24, 1, "VIP ACCESS FOR 1 DAY"},
               {47, 1.5, "VIP ACCESS FOR 1 DAY &\nGET 1.5x DAILY BONUS COINS"},
               {48, 2, "VIP ACCESS FOR 2 DAYS &\nGET 2x DAILY BONUS COINS"}};
  VIPBonus bonus;
  for (const auto& [hours, multiplier, text] : cases) {
    bonus.SetView(hours, multiplier);
    EXPECT_EQ(Markup::Plain(bonus.vipText), text);
    EXPECT_TRUE(bonus.isVisible());
  }
  bonus.SetView(0, 2);
  EXPECT_FALSE(bonus.isVisible());
}

namespace {

// Opens the covers pop-up, as the card hunt does, and counts the covers that the user buys.
struct Covers {
  explicit Covers(CoverType wanted) {
    StoreComboScrollView::Open(wanted, {qApp, [this] { isClosed = true; }});
    StoreComboScrollView::OnCoversBought.Listen({&context, [this](const CoverAttributes& covers) {
                                                   sleeves += covers.b_cvrs;
                                                   hardCovers += covers.i_cvrs;
                                                 }});
  }
  QObject context;
  int sleeves = 0, hardCovers = 0;
  bool isClosed = false;
};

void SeeCovers(Phone& phone) {
  phone.Wait(8);
  if (phone.IsSeeing("YOUR COVERS ARE")) phone.Tap("OK");
}

}  // namespace

TEST(StoreCovers, CanBeBoughtForTheCardHunt) {
  Phone phone;
  Shopper shopper(phone);
  const int coins = shopper.Coins(), sleeves = phone.Count("select b_cvrs from user where id = ?");
  Covers covers(CoverType::baseCove);
  phone.Sees("Sleeves Sleeves Pouch").Sees("5 SLEEVES 20 SLEEVES").Sees("Z 300 Z 1000");
  phone.Wait(1).Picture("front").DoesNotSee("HARD COVERS");
  phone.Tap("info", "Sleeves Pouch").Wait(1).Picture("back").Tap("info", "Sleeves Pouch").Wait(1);
  phone.Tap("plus", "Sleeves Pouch")
      .Tap("1000", "Sleeves Pouch")
      .Sees("2000 COINS")
      .Wait(1)
      .Picture("question");
  phone.Tap("PROCEED").Wait(1).Picture("opened");
  SeeCovers(phone);
  EXPECT_EQ(covers.sleeves, 40);
  EXPECT_EQ(covers.hardCovers, 0);
  EXPECT_EQ(phone.Count("select b_cvrs from user where id = ?"), sleeves + 40);
  EXPECT_EQ(shopper.Coins(), coins - 2000);
  phone.Tap("close").Wait(0.5);
  EXPECT_TRUE(covers.isClosed);
  shopper.HasSettled();
}

TEST(StoreCovers, CardCoversAreChargedOnlyOnceDespiteErrors) {
  const struct {
    const char* name;
    std::function<void(Phone&)> buy;
    int sleeves;
  } cases[] = {
      {"refused",
       [](Phone& phone) {
         phone.Server().BreakOnce("POST /covers-purchase", Fault::Refuse, 400);
         phone.Tap("PROCEED").Tap("OK");
       },
       0},
      {"request lost",
       [](Phone& phone) {
         phone.Server().BreakOnce("POST /covers-purchase", Fault::Disconnect);
         phone.Tap("PROCEED").Tap("RELOAD");
         SeeCovers(phone);
       },
       5},
      {"reply lost",
       [](Phone& phone) {
         phone.Server().BreakOnce("POST /covers-purchase", Fault::DropReply);
         phone.Tap("PROCEED").Tap("RELOAD");
         SeeCovers(phone);
       },
       5},
      {"canceled", [](Phone& phone) { phone.Tap("CANCEL"); }, 0},
  };
  Phone phone;
  Shopper shopper(phone);
  for (const auto& [name, buy, sleeves] : cases) {
    SCOPED_TRACE(name);
    const int coins = shopper.Coins();
    Covers covers(CoverType::none);
    phone.Tap("300", "Sleeves").Sees("BUY COMBO");
    buy(phone);
    phone.Wait(1);
    EXPECT_EQ(covers.sleeves, sleeves);
    EXPECT_EQ(shopper.Coins(), coins - sleeves * 60);
    phone.Tap("300", "Sleeves").Tap("CANCEL").Back().Wait(0.5);
    EXPECT_TRUE(covers.isClosed);
    shopper.HasSettled();
  }
}

TEST(StoreCovers, PopUpOffersCoinsIfTheBalanceIsTooLow) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update combo set price = 100, i_cvrs = 1 where _id = '9101'");
    db.Run("update combo set price = 0 where _id = '9102'");
    db.Run("update user set coins = 200 where nick_name = 'DemoPlayer'");
  });
  Shopper shopper(phone);
  const int sleeves = phone.Count("select b_cvrs from user where id = ?"),
            hardCovers = phone.Count("select i_cvrs from user where id = ?");
  Covers covers(CoverType::insertCover);
  phone.Sees("6 COMBOS").Tap("plus", "100").DoesNotSee("LOW COIN BALANCE");
  phone.Tap("plus", "100").Sees("YOUR FAVORITE COVERS!").Back().Sees("ENOUGH COINS").Picture("too-few");
  phone.Tap("100", "6 COMBOS").Tap("$0.99").Tap("BUY").Tap("PAY $").Wait(3).Back();
  phone.DoesNotSee("ENOUGH COINS").Tap("100", "6 COMBOS").Sees("300 COINS").Tap("PROCEED");
  SeeCovers(phone);
  EXPECT_EQ(covers.sleeves, 15);
  EXPECT_EQ(covers.hardCovers, 3);
  EXPECT_EQ(phone.Count("select b_cvrs from user where id = ?"), sleeves + 15);
  EXPECT_EQ(phone.Count("select i_cvrs from user where id = ?"), hardCovers + 3);
  phone.Back();
  StoreComboScrollView::Open(CoverType::baseCove);
  phone.Tap("FREE").Sees("COST : FREE").Tap("CANCEL").Back();
  shopper.HasSettled();
}

TEST(StoreCoins, BundleFromAPushNotificationIsListedFirst) {
  Phone phone;
  phone.PlayAsDemo();
  EngagementService::performedAction(R"({"deepLink": {"t": "store_coins", "pId": "8005"}})");
  phone.Sees("FULL ARENA").Wait(1).Picture("pushed");
  const auto* first = FindBelow<StoreCoinsItem>(UIManager::Instance()->CurrentView());
  ASSERT_TRUE(first);
  EXPECT_EQ(first->property("packName"), "FULL ARENA");
  EXPECT_TRUE(first->property("isHighlight").toBool());
}
