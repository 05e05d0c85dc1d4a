#include "tests/shopper.h"

namespace {

constexpr auto kRequestTimeout = 61;  // in seconds; long enough for a request to time out

void AskForDeal(Phone& phone) { phone.Tap("POWER UPS").Tap("$4.99", "Road Trip").Tap("BUY"); }

}  // namespace

TEST(StoreDeals, DeliverTheirContentsAfterPayment) {
  Phone phone;
  const Shopper shopper(phone);
  const int coins = shopper.Coins(), packs = shopper.UnopenedPacks();
  phone.Tap("POWER UPS").Sees("4 PACKS").Wait(2).Picture("deals");
  for (const char* text : {"ONE-TIME OFFER", "15000 COINS", "10 PACKS", "10 SLEEVES", "$14.99"})
    EXPECT_TRUE(phone.GetHand().CanTap(text, "CHAMPIONSHIP")) << text;
  EXPECT_FALSE(phone.GetHand().CanTap("ONE-TIME OFFER", "GAME DAY"));
  phone.DoesNotSee("Z $3.99");  // "Z" stands for the coin icon
  phone.Tap("info", "Game Day").Wait(1).Picture("deal-back").Tap("info", "Game Day");
  phone.Tap("$3.99", "Game Day").Sees("PRICE : $3.99").Sees("2000  Coins, 4  Packs, 24 VIP HOURS");
  phone.Wait(1).Picture("deal-question").Tap("CANCEL");
  EXPECT_EQ(shopper.Coins(), coins);
  phone.Tap("$3.99", "Game Day").Tap("BUY").Tap("PAY $").Sees("You got 2000 coins, 4 packs.");
  phone.Picture("deal-thanks").Tap("OK").Tap("LET'S PLAY");
  EXPECT_EQ(shopper.Coins(), coins + 2000);
  EXPECT_EQ(shopper.UnopenedPacks(), packs + 4);
  EXPECT_EQ(shopper.VIPHours(), 24);
  shopper.HasSettled();
  phone.Tap("POWER UPS").Sees("GAME DAY").ScrollTo("$14.99").Tap("$14.99").Tap("BUY").Tap("PAY $");
  // The Championship deal can be bought only once.
  phone.Sees("Thank you").Back().Tap("LET'S PLAY").DoesNotSee("CHAMPIONSHIP");
  EXPECT_EQ(shopper.Coins(), coins + 2000 + 15000);
  EXPECT_EQ(shopper.UnopenedPacks(), packs + 4 + 10);
  EXPECT_EQ(shopper.VIPHours(), 24 + 168);
  shopper.HasSettled();
  phone.Tap("POWER UPS").Sees("GAME DAY").DoesNotSee("CHAMPIONSHIP");
}

TEST(StoreDeals, AreCheckedForAvailabilityBeforePayment) {
  Phone phone;
  const Shopper shopper(phone);
  const int coins = shopper.Coins();
  phone.Server().BreakOnce("GET /catalogue/getDealCnt", Fault::Hang);
  AskForDeal(phone);
  phone.Wait(kRequestTimeout)
      .Sees("TAKING LONGER")
      .Tap("RELOAD")
      .Tap("CANCEL PAYMENT")
      .Sees("cancelled")
      .Tap("OK");
  shopper.HasSettled();
  const QString user = Me().user_id;
  phone.Server().WithDatabase([&](Database& db) {
    for (int i = 0; i < 4; ++i) db.Run("insert into sale values (?, 9003, now())", {user});
  });
  AskForDeal(phone);
  // This purchase uses up today's last Road Trip deal.
  phone.Tap("PAY $").Sees("Thank you").Tap("OK").Wait(1).DoesNotSee("ROAD TRIP");
  shopper.HasSettled();
  AskForDeal(phone);
  phone.Sees("out of stock").Tap("OK");
  shopper.HasSettled();
  EXPECT_EQ(shopper.Coins(), coins + 6500);
}

TEST(StoreDeals, CanStillBeBoughtIfTheyExpireDuringPayment) {
  for (const bool isPaid : {true, false}) {
    Phone phone;
    const Shopper shopper(phone);
    const int coins = shopper.Coins();
    const auto expireIn = [&](int seconds) {
      phone.Server().WithDatabase(
          [&](Database& db) { db.Run("update deal set expires = now() + ?", {seconds}); });
    };
    expireIn(30);
    AskForDeal(phone);
    expireIn(3600);  // the deals that replace them
    phone.Wait(30).Sees("00:59:").DoesNotSee("No Active Deals").Tap(isPaid ? "PAY $" : "CANCEL PAYMENT");
    phone.Sees(isPaid ? "Thank you" : "cancelled").Tap("OK");
    EXPECT_EQ(shopper.Coins(), coins + (isPaid ? 6500 : 0));
    shopper.HasSettled();
  }
}

namespace {

void OpenFreeCoins(Phone& phone) { phone.Tap("FREE COINS").Sees("SEE OFFERS"); }

}  // namespace

TEST(FreeCoins, CanBeEarnedByWatchingVideosOrCompletingOffers) {
  Phone phone;
  const Shopper shopper(phone);
  const int coins = shopper.Coins();
  OpenFreeCoins(phone);
  phone.Wait(1).Picture("free-coins").Tap("CLAIM").Wait(1);
  EXPECT_TRUE(phone.IsSeeing("No rewards to claim yet")) << "must appear without a delay";
  phone.Tap("OK");
  phone.Tap("SEE OFFERS").Wait(1).Picture("offer").Tap("CLOSE");
  phone.Tap("SEE OFFERS").Sees("for 150 coins").Tap("COMPLETE OFFER").Sees("You earned 150 coins").Tap("OK");
  phone.Sees("150 COINS").Wait(1).Picture("earned");
  phone.Tap("WATCH A VIDEO")
      .Wait(4)
      .Sees("for 30 coins")
      .Picture("video")
      .Wait(4)
      .Sees("You earned 30 coins")
      .Picture("video-over")
      .Tap("OK");
  phone.Tap("CLAIM").Wait(4).Sees("You have 180 coins").Tap("NO");
  EXPECT_EQ(shopper.Coins(), coins);
  phone.Server().BreakOnce("GET /offer-claim", Fault::DropReply);
  phone.Tap("CLAIM").Tap("YES").Tap("RELOAD").Wait(1).Picture("claimed").Sees("0 COINS");
  EXPECT_EQ(shopper.Coins(), coins + 180);
  phone.Server().BreakOnce("POST /services/Ads", Fault::Disconnect);  // the app retries after 30 seconds
  phone.Tap("WATCH A VIDEO").Wait(8).Tap("OK").Wait(31).Tap("CLAIM").Wait(4).Tap("YES").Wait(2);
  EXPECT_EQ(shopper.Coins(), coins + 210);
  shopper.HasSettled();
}

TEST(FreeCoins, MessageAppearsWhenNoOffersAreAvailable) {
  Phone phone;
  phone.Server().Break("GET /services/Ads", Fault::Refuse, 404);
  const Shopper shopper(phone);
  OpenFreeCoins(phone);
  for (const char* button : {"SEE OFFERS", "WATCH A VIDEO"})
    phone.Tap(button).Sees("Come back tomorrow").Tap("OK");
  phone.Server().Break("GET /services/Ads", Fault::Refuse, 503);
  phone.Wait(31).Tap("WATCH A VIDEO").Sees("Videos are not available").Tap("Ok");
  phone.Tap("SEE OFFERS").Sees("currently unavailable").Tap("OK").Sees("Try again later!").Tap("OK");
  phone.Wait(1).DoesNotSee("Sorry");
  phone.Server().EndFaults();
  phone.Wait(30).Tap("SEE OFFERS").Sees("COMPLETE OFFER").Back();
  shopper.HasSettled();
  OpenFreeCoins(phone);
  // If the user quits the app during a video, the app must still start normally the next time.
  phone.Tap("WATCH A VIDEO").Wait(2).Restart().Sees("HOME");

  // Each offer is available once a day.
  const auto seesOffer = [&](const char* name) {
    phone.Tap("STORE").Tap("FREE COINS").Tap("SEE OFFERS").Sees(name);
  };
  seesOffer("HOOP QUIZ");
  phone.Tap("COMPLETE OFFER").Tap("OK").Tap("SEE OFFERS").Sees("FAST BREAK SHOES");
  phone.Server().Advance(24 * 3600 * 1000);
  phone.Restart().Sees("HOME").Wait(2);
  seesOffer("HOOP QUIZ");
}
