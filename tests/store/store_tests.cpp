#include "api/me.h"
#include "engine/clock.h"
#include "engine/stage.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "store/quantity_picker.h"
#include "store/store_combo_scroll_view.h"
#include "store/store_item.h"
#include "store/store_pack_pop_up.h"
#include "tests/shopper.h"

TEST(Store, SellsPacksForCoins) {
  Phone phone;
  const Shopper shopper(phone);
  phone.Sees("Rookie Pack Team Spirit").Sees("3 CARDS 5 CARDS").Sees("Z 250 Z 400");
  phone.Tap("Prime Time").Sees("Set Builder Rim Royalty").Sees("3 CARDS 5 CARDS").Sees("Z 1200 Z 900");
  phone.Wait(2).Picture("offers");
  const int coins = shopper.Coins(), packs = shopper.UnopenedPacks();
  phone.Tap("info", "Rim Royalty").Sees("a good shot at more").Wait(1).Picture("back");
  phone.Tap("info", "Set Builder").Wait(1).DoesNotSee("a good shot at more").Sees("RIM ROYALTY");
  for (int i = 0; i < 4; ++i) phone.Tap("plus", "Rim Royalty");
  phone.Sees("MAXIMUM PURCHASE LIMIT IS 5 PACKS").Wait(1).Picture("most");
  for (int i = 0; i < 3; ++i) phone.Tap("minus", "Rim Royalty");
  phone.Tap("900", "Rim Royalty").Sees("NAME : RIM ROYALTY\nQUANTITY : 2\nCOST : 1800 COINS");
  phone.Wait(1).Picture("question");
  phone.Tap("PROCEED");
  EndOpening(phone);
  EXPECT_EQ(shopper.Coins(), coins - 1800);
  EXPECT_EQ(shopper.UnopenedPacks(), packs);
  phone.Tap("900", "Rim Royalty").Sees("QUANTITY : 1\nCOST : 900 COINS").Tap("CANCEL");
  shopper.HasSettled();
  const QString newest = phone.Server().WithDatabase([](Database& db) {
    return db.Text(R"(select player_first_name || ' ' || player_last_name
                      from copy join design using (card_meta_id) where user is not null
                      order by id desc)");
  });
  phone.Tap("ALBUM").Tap("ALL CARDS").ScrollTo(newest).Picture("in-the-album");
}

TEST(Store, PackReturnsToTheListWhenThePurchaseDialogCloses) {
  Phone phone;
  const Shopper shopper(phone);
  const auto* pack = FindBelow<StoreItem>(Stage::Get()->Canvas());
  const auto isInList = [&] { return pack->icon->opacity() > 0; };
  phone.Tap("250", "Rookie Pack").Wait(1);
  EXPECT_FALSE(isInList());
  phone.Tap("CANCEL").Wait(1).DoesNotSee("BUY PACK");
  EXPECT_TRUE(isInList());
  phone.Tap("250", "Rookie Pack").Wait(1);
  Inform("", "The next alert");  // replaces the dialog without an animation
  phone.Tap("CANCEL").Tap("OK").Wait(1);
  EXPECT_TRUE(isInList());
  phone.Tap("250", "Rookie Pack").Wait(1).Tap("CANCEL").Tap("250", "Rookie Pack").Tap("CANCEL").Wait(1);
  EXPECT_TRUE(isInList());
  phone.Tap("plus", "Team Spirit").Tap("plus", "Rookie Pack");
  Frames::SetTimeScale(2);  // on a slow computer, the dialog closes before its animation has ended
  phone.Tap("250", "Rookie Pack").Tap("PROCEED");
  Frames::SetTimeScale(1);
  EndOpening(phone);
  EXPECT_TRUE(isInList());  // the pack is back in the list, because it isn't sold out
  // Only the sold pack's quantity is reset.
  phone.Tap("250", "Rookie Pack").Sees("QUANTITY : 1").Tap("CANCEL").Wait(1);
  phone.Tap("400", "Team Spirit").Sees("QUANTITY : 2");
}

TEST(Store, ChargesCoinsOnlyOnceDespiteErrors) {
  Phone phone;
  const Shopper shopper(phone);
  const struct {
    const char* name;
    std::function<void()> act;
    int sold, unopened;
  } sales[] = {
      {"canceled", [&] { phone.Tap("CANCEL"); }, 0, 0},
      {"request lost",
       [&] {
         phone.Server().BreakOnce(shopper.kBuy, Fault::Disconnect);
         phone.Tap("PROCEED").Tap("RELOAD");
         EndOpening(phone);
       },
       1, 0},
      {"reply lost",
       [&] {
         phone.Server().BreakOnce(shopper.kBuy, Fault::DropReply);
         phone.Tap("PROCEED").Tap("RELOAD");
         EndOpening(phone);
       },
       1, 0},
      {"reply lost, then the user goes home",
       [&] {
         phone.Server().BreakOnce(shopper.kBuy, Fault::DropReply);
         phone.Tap("PROCEED").Tap("RETURN HOME").Wait(2).Tap("STORE");
       },
       1, 1},
      {"the user leaves the store during the purchase",
       [&] {
         phone.Server().BreakOnce(shopper.kBuy, Fault::Hang);
         phone.Tap("PROCEED").Wait(1);
         SceneController::Get()->SwitchScene(SceneType::HomeScene);
         phone.Wait(3).Server().EndFaults();
         EndOpening(phone);
       },
       1, 0},
      {"sold out before the purchase",
       [&] {
         phone.Server().WithDatabase(
             [](Database& db) { db.Run("update pack_offer set pack_sold_count = pack_count"); });
         phone.Tap("PROCEED").Sees("This is sold out").Tap("OK").Sees("SOLD OUT").Wait(1).Picture("sold-out");
         phone.Server().WithDatabase(
             [](Database& db) { db.Run("update pack_offer set pack_sold_count = pack_count - 1"); });
       },
       0, 0},
      {"the last one",
       [&] {
         phone.Tap("PROCEED");
         EndOpening(phone);
         phone.Sees("SOLD OUT").DoesNotSee("250");
       },
       1, 0},
  };
  for (const auto& [name, act, sold, unopened] : sales) {
    SCOPED_TRACE(name);
    const int purchases = shopper.Purchases(), coins = shopper.Coins(), packs = shopper.UnopenedPacks();
    phone.Tap("250", "Rookie Pack").Sees("BUY PACK");
    act();
    shopper.HasSettled();
    EXPECT_EQ(shopper.Purchases(), purchases + sold);
    EXPECT_EQ(shopper.Coins(), coins - 250 * sold);
    EXPECT_EQ(shopper.UnopenedPacks(), packs + unopened);
  }
}

TEST(Store, PacksWithVIPTimeAreDeliveredOnlyAfterPayment) {
  Phone phone;
  // Buying a pack for real money takes no coins.
  phone.Server().WithDatabase([](Database& db) { db.Run("update user set coins = 0"); });
  const Shopper shopper(phone);
  const struct {
    const char* name;
    std::function<void()> pay;
    int sold, unopened;
  } sales[] = {
      {"canceled", [&] { phone.Tap("CANCEL PAYMENT").Sees("cancelled").Tap("OK"); }, 0, 0},
      {"declined", [&] { phone.Tap("CARD DECLINED").Sees("declined").Tap("OK"); }, 0, 0},
      {"paid",
       [&] {
         phone.Tap("PAY $");
         EndOpening(phone);
         phone.Tap("LET'S PLAY");
       },
       1, 0},
      {"paid, but no reply until the next start",
       [&] {
         phone.Server().Break("POST /iap/purchase", Fault::Disconnect);
         phone.Tap("PAY $").Sees("will arrive soon").Tap("OK");
         phone.Server().EndFaults();
         phone.Restart().Sees("has arrived").Wait(5).Tap("OK");
       },
       1, 1},
  };
  for (const auto& [name, pay, sold, unopened] : sales) {
    SCOPED_TRACE(name);
    const int purchases = shopper.Purchases(), packs = shopper.UnopenedPacks();
    phone.Tap("Prime Time").ScrollTo("$0.99").Picture("vip-time").Tap("$0.99").Sees("COST : $0.99");
    phone.Tap("PROCEED");
    pay();
    shopper.HasSettled();
    EXPECT_EQ(shopper.Purchases(), purchases + sold);
    EXPECT_EQ(shopper.UnopenedPacks(), packs + unopened);
    EXPECT_EQ(shopper.VIPHours(), 24 * shopper.Purchases());
    EXPECT_FALSE(shopper.IsHolding());
  }
  phone.Tap("Prime Time").ScrollTo("$0.99").Tap("$0.99").Sees("COST : $0.99");
  phone.Server().WithDatabase(
      [](Database& db) { db.Run("update pack_offer set pack_sold_count = pack_count"); });
  phone.Tap("PROCEED").Sees("This is sold out").Tap("OK").ScrollTo("SOLD OUT").DoesNotSee("$0.99");
}

TEST(Store, SendsCollectionProgressWhenADynamicPackIsBought) {
  Phone phone;
  const Shopper shopper(phone);
  phone.Tap("Prime Time").Tap("1200", "Set Builder").Tap("PROCEED");
  EndOpening(phone);
  const auto requests = phone.Server().Requests();
  const auto sale = std::ranges::find_if(
      requests, [](const auto& request) { return request.path.contains("/buy/with/coin"); });
  ASSERT_NE(sale, requests.end());
  const Json attributes = Json::parse(sale->body.toStdString())["attributes"];
  phone.Server().WithDatabase([&](Database& db) {
    const qint64 all = db.Number("select group_cards_count from grp where _id = ?",
                                 {QString::fromStdString(attributes["group_ids"][0])});
    EXPECT_GT(all, 0);
    EXPECT_EQ(attributes["com_per"], 100 * (all - attributes["remaining_count"].get<int>()) / all);
  });
  shopper.HasSettled();
}

TEST(Store, ReloadsOffersWhenOneExpires) {
  Phone phone;
  phone.Server().WithDatabase(
      [](Database& db) { db.Run("update pack_offer set weekly = 1 where pack_name = 'Opening Night'"); });
  const Shopper shopper(phone);
  constexpr int kWeek = 7 * 24 * 3600;
  Clock::Advance(1000 * (kWeek - 10 - Clock::TrueNow() / 1000 % kWeek));
  phone.Wait(1).Sees("00:00:0").Server().ForgetRequests();
  phone.Wait(15).Sees("6 DAYS 23 HOURS");
  EXPECT_EQ(
      std::ranges::count_if(phone.Server().Requests(),
                            [](const auto& request) { return request.path.startsWith("/brand-packs"); }),
      1);
}

TEST(Store, PacksCanBeBoughtInAPopUpOutsideTheStore) {
  Phone phone;
  const Shopper shopper(phone);
  phone.Tap("ALBUM").Sees("WISHES").Wait(1);
  const PackFilter contest{.packType = PackFilter::ContestPacks};
  phone.Server().BreakOnce("POST /brand-packs/unLockedPacks", Fault::Empty);
  StorePackPopUp::Open("Contest", contest);
  phone.Tap("RELOAD").Sees("Contest Pack").Wait(1).Picture("packs").Back().Wait(1).DoesNotSee("Contest Pack");

  StorePackPopUp::Open("Contest", contest);
  phone.Tap("900").Tap("PROCEED");
  EndOpening(phone);
  phone.DoesNotSee("Contest Pack").Sees("WISHES");
  EXPECT_EQ(shopper.Purchases(), 1);

  Me().score.coins = 899;
  StorePackPopUp::Open("Contest", contest);
  phone.Tap("900")
      .Wait(1)
      .DoesNotSee("Contest Pack")
      .Sees("LOW COIN BALANCE")
      .Picture("few-coins")
      .Back()
      .Wait(1);

  // The pop-up grows with its list, up to the height of the screen.
  StorePackPopUp::Open("Collection", {.collection_id = "101"});
  phone.Sees("Rookie Pack").Wait(1).Picture("many").Sees("Rim Royalty").ScrollTo("Legends").Back().Wait(1);
  StoreComboScrollView::Open(CoverType::none);
  phone.Sees("Sleeves Pouch").Wait(1).Picture("covers").Sees("Hard Covers Case").Back().Wait(1);

  phone.Server().WithDatabase(
      [](Database& db) { db.Run("delete from pack_offer where pack_type = 'Contest'"); });
  StorePackPopUp::Open("Contest", contest);
  phone.Sees("are not available").Wait(1).Picture("none").Back().Wait(1).DoesNotSee("are not available");
}

// Users can buy up to five packs at a time, and fewer boxes if each box holds several packs. They can never
// buy more than are available.
TEST(Store, LimitsTheQuantityPerPurchase) {
  Phone phone;
  phone.PlayAsDemo();
  using Rules = QuantityPicker::Rules;
  const auto pack = [](double price, int left) { return Rules{.price = price, .left = left}; };
  const auto box = [](double price, int left, int packs) {
    return Rules{.price = price, .left = left, .size = packs, .unit = "BOXES", .looksAhead = false};
  };
  const Rules vip{.price = 99, .looksAhead = false}, covers{.price = 100, .unit = "COVERS"};
  const struct {
    const char* name;
    Rules rules;
    int coins;
    const char* taps;
    int quantity;
    bool canAdd;
    const char* popupText;
    bool isShort = false;
  } cases[] = {
      {"three packs left", pack(100, 3), 1000, "++", 3, false, "REQUIRED QUANTITY OF PACKS IS NOT AVAILABLE"},
      {"five packs", pack(100, 10), 1000, "++++", 5, false, "MAXIMUM PURCHASE LIMIT IS 5 PACKS"},
      {"five packs, then one fewer", pack(100, 10), 1000, "++++-", 4, true, ""},
      {"not enough coins for a third pack", pack(100, 10), 250, "++", 3, false, "", true},
      {"not enough coins for a second pack", pack(100, 10), 150, "", 1, false, ""},
      {"three packs just affordable", pack(100, 10), 300, "++", 3, true, ""},
      {"boxes of two", box(1, 10, 2), 100, "++", 3, true, ""},
      {"boxes of two, one more", box(1, 10, 2), 100, "+++", 3, false, "MAXIMUM PURCHASE LIMIT IS 3 BOXES"},
      {"a box of five", box(1, 10, 5), 100, "+", 1, false, "MAXIMUM PURCHASE LIMIT IS 1 BOXES"},
      {"two boxes left", box(1, 2, 1), 100, "++", 2, false, "REQUIRED QUANTITY OF BOXES IS NOT AVAILABLE"},
      {"not enough coins for a third box", box(100, 9, 1), 250, "++", 3, false, "", true},
      {"VIP packs just affordable", vip, 297, "++", 3, true, ""},
      {"five covers", covers, 1000, "++++", 5, false, "MAXIMUM PURCHASE LIMIT IS 5 COVERS"},
      {"fixed quantity", Rules{.isFixed = true}, 1000, "", 1, false, ""},
  };
  QuantityPicker picker;
  bool wasShort = false;
  QObject::connect(&picker, &QuantityPicker::shortOfCoins, [&] { wasShort = true; });
  for (const auto& [name, rules, coins, taps, quantity, canAdd, popupText, isShort] : cases) {
    SCOPED_TRACE(name);
    Me().score.coins = coins;
    wasShort = false;
    picker.Reset(rules);
    for (const char tap : QByteArray(taps)) tap == '+' ? picker.OnPlusAction() : picker.OnMinusAction();
    EXPECT_EQ(picker.Quantity(), quantity);
    EXPECT_EQ(picker.property("canAdd").toBool(), canAdd);
    EXPECT_EQ(picker.property("popupText").toString(), popupText);
    EXPECT_EQ(wasShort, isShort);
  }
}
