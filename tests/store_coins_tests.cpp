#include "shell/navigation/coins_pop_up.h"
#include "store/vip_bonus.h"
#include "tests/shopper.h"

TEST(StoreCoins, AreBoughtOverAnyScreen) {
  Phone phone;
  Shopper shopper(phone);
  phone.Tap("ALBUM").Wait(2).Tap("coins").Sees("BUY COINS").Wait(1).Picture("pop-up");
  phone.Tap("$9.99")
      .Sees("12000 COINS")
      .Picture("question")
      .Tap("BUY")
      .Tap("PAY $")
      .Wait(0.5)
      .Picture("flight");
  phone.Sees("36350").Tap("LET'S PLAY").Wait(1);  // with a day of VIP time
  phone.Tap("close").Wait(0.5).DoesNotSee("BAGFUL");
  EXPECT_EQ(shopper.Purchases(), 1);
  shopper.HasSettled();
}

TEST(StoreCoins, AreOnlyTakenOnceTheyArePaid) {
  const struct {
    const char* name;
    std::function<void(Phone&)> buy;
    bool isPaid;
  } cases[] = {
      {"no reservation",
       [](Phone& phone) {
         phone.Server().BreakOnce("POST /iap-reserve", Fault::Refuse, 400);
         phone.Tap("BUY").Tap("OK");
       },
       false},
      {"declined", [](Phone& phone) { phone.Tap("BUY").Tap("CARD DECLINED").Tap("OK"); }, false},
      {"cancelled", [](Phone& phone) { phone.Tap("CANCEL"); }, false},
      {"answer lost",
       [](Phone& phone) {
         phone.Server().BreakOnce("POST /iap/purchase", Fault::Lost);
         phone.Tap("BUY").Tap("PAY $").Tap("OK").Wait(20);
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
    shopper.HasSettled();
  }
}

TEST(StoreCoins, WithoutANetworkThePopUpSaysSoAndCloses) {
  Phone phone;
  Shopper shopper(phone);
  for (const char* call : {"GET /server-time", "GET /catalogue/v2/coinBundle"}) {
    phone.Server().Break(call, Fault::Cut);
    phone.Tap("coins").Sees("CHECK YOUR NETWORK CONNECTIVITY").Picture("offline");
    phone.Tap("close").Wait(0.5).DoesNotSee("NETWORK");
    phone.Server().Mend();
  }
  shopper.HasSettled();
}

TEST(StoreCoins, ThePopUpSaysWhyItIsThereAndWhetherAnyWereBought) {
  Phone phone;
  Shopper shopper(phone);
  const struct {
    const char *section, *title, *text;
  } cases[] = {{"VIP", "VIP ACCESS RESTRICTED", "LET YOU IN"},
               {"HeaderCoins", "BUY COINS", ""},
               {"SpinWheelVIP", "VIP ACCESS RESTRICTED", "TO GET VIP STATUS !"},
               {"Mystery Box", "LOW COIN BALANCE", "BUY MORE COINS TO GET YOUR FAVORITE MYSTERY BOX!"}};
  QList<bool> told;
  for (const auto& [section, title, text] : cases) {
    ShowCoinsPopUp("Test", section, {qApp, [&](bool isBought) { told << isBought; }});
    phone.Sees(title).Sees(text).Sees("70000").Wait(0.5).Picture(section);
    if (told.size() == 1) phone.Tap("$0.99").Tap("BUY").Tap("PAY $").Wait(3);
    phone.Back().DoesNotSee("70000");
  }
  EXPECT_EQ(told, QList<bool>({false, true, false, false}));
}

TEST(StoreCoins, ComeLateAndAreSeen) {
  Phone phone;
  Shopper shopper(phone);
  phone.Server().BreakOnce("GET /catalogue/v2/coinBundle", Fault::Hang);
  phone.Tap("COINS").Wait(2).DoesNotSee("BAGFUL");
  phone.Server().Mend();
  phone.Sees("BAGFUL").Picture("tab");
  phone.Server().Visit([](Database& db) { db.Run("delete from bundle"); });
  phone.Tap("PACKS").Tap("COINS").Sees("ARE NOT AVAILABLE");
}

TEST(StoreCoins, TellTheVIPTimeThatComesWithThem) {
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
