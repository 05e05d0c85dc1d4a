#include "api/json.h"
#include "engine/templates.h"
#include "shell/navigation/ui_manager.h"
#include "store/store_offer_list.h"
#include "tests/shopper.h"

namespace {

void MakeVIP(Phone& phone) {
  phone.Server().WithDatabase([](Database& db) { db.Run("update user set vip_until = now() + 86400"); });
}

}  // namespace

TEST(StoreBoxes, BuyingABoxAddsItsPacksToTheInventory) {
  const struct {
    const char* name;
    std::function<void(Phone&)> act;
    int sold;
  } sales[] = {
      {"bought",
       [](Phone& phone) {
         phone.Wait(1).Picture("question").Tap("BUY");
         EndBox(phone);
       },
       1},
      {"canceled", [](Phone& phone) { phone.Tap("CANCEL"); }, 0},
      {"its image never loads",
       [](Phone& phone) {
         phone.Server().Break("GET /pictures/box_7001_side", Fault::Hang);
         phone.Tap("BUY");
         EndBox(phone);
       },
       1},
      {"reply lost",
       [](Phone& phone) {
         phone.Server().BreakOnce(Shopper::kBuy, Fault::DropReply);
         phone.Tap("BUY").Tap("RELOAD");
         EndBox(phone);
       },
       1},
  };
  Phone phone;
  const Shopper shopper(phone);
  for (const auto& [name, act, sold] : sales) {
    SCOPED_TRACE(name);
    const int coins = shopper.Coins(), packs = shopper.UnopenedPacks();
    phone.Tap("BOXES").Sees("12% OFF").Wait(1).Picture("offers").Tap("1100", "Locker Box").Sees("BUY BOX");
    act(phone);
    shopper.HasSettled();
    EXPECT_EQ(shopper.Coins(), coins - 1100 * sold);
    EXPECT_EQ(shopper.UnopenedPacks(), packs + 5 * sold);
  }
}

TEST(StoreBoxes, UsersWithoutEnoughCoinsCanBuyMore) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) { db.Run("update user set coins = 100"); });
  const Shopper shopper(phone);
  phone.Tap("BOXES").Tap("1100", "Locker Box").Sees("FAVORITE BOX").Wait(1).Picture("few-coins");
  phone.Tap("$0.99").Tap("BUY").Tap("PAY $").Wait(4).Tap("close").Wait(1);
  phone.Tap("1100", "Locker Box").Tap("BUY");  // the user now has exactly enough coins
  EndBox(phone);
  shopper.HasSettled();
  EXPECT_EQ(shopper.Coins(), 0);
}

TEST(StoreBoxes, AddVIPTimeWhenBoughtWithRealMoney) {
  Phone phone;
  const Shopper shopper(phone);
  const int packs = shopper.UnopenedPacks();
  phone.Tap("BOXES")
      .Tap("Prime Time")
      .Tap("$9.99", "Trophy Box")
      .Sees("COST : $9.99")
      .Tap("BUY")
      .Tap("PAY $");
  EndBox(phone);
  phone.Tap("LET'S PLAY");
  shopper.HasSettled();
  EXPECT_EQ(shopper.UnopenedPacks(), packs + 16);
  EXPECT_EQ(shopper.VIPHours(), 72);
}

TEST(StoreVIP, SellsPacksToVIPs) {
  const struct {
    const char *name, *pack, *price;
    std::function<void(Phone&)> act;
    int sold, unopened;
  } sales[] = {
      {"for coins", "Velvet Rope", "700",
       [](Phone& phone) {
         phone.Wait(1).Picture("question").Tap("PROCEED");
         EndOpening(phone);
       },
       1, 0},
      {"for money", "Courtside", "$0.99",
       [](Phone& phone) {
         phone.Tap("PROCEED").Tap("PAY $");
         EndOpening(phone);
         phone.Tap("LET'S PLAY");
         for (const TestServer::Request& request : phone.Server().Requests())
           // VIP items aren't reserved during payment
           EXPECT_FALSE(request.path.startsWith("/iap-reserve"));
       },
       1, 0},
      {"canceled", "Velvet Rope", "700", [](Phone& phone) { phone.Tap("CANCEL"); }, 0, 0},
      {"payment canceled", "Courtside", "$0.99",
       [](Phone& phone) {
         phone.Tap("PROCEED").Tap("CANCEL PAYMENT").Tap("OK").Wait(2);
         phone.Tap("$0.99").Tap("CANCEL");  // the list keeps its scroll position
       },
       0, 0},
      {"sold out before the purchase", "Midnight", "1100",
       [](Phone& phone) {
         phone.Server().WithDatabase([](Database& db) {
           db.Run("update pack_offer set pack_sold_count = pack_count where pack_name = 'Midnight'");
         });
         phone.Tap("PROCEED").Sees("This is sold out").Tap("OK").Sees("SOLD OUT").Wait(1).Picture("sold-out");
       },
       0, 0},
      {"not marked as opened on the server", "Velvet Rope", "700",
       [](Phone& phone) {
         phone.Server().Break("PUT /inventory/v3/user/packs", Fault::Refuse, 400);
         phone.Tap("PROCEED");
         EndOpening(phone);
         phone.Sees("open your pack there").Tap("OK");
       },
       1, 1},
  };
  Phone phone;
  MakeVIP(phone);
  const Shopper shopper(phone);
  for (const auto& [name, pack, price, act, sold, unopened] : sales) {
    SCOPED_TRACE(name);
    const int packs = shopper.UnopenedPacks(), purchases = shopper.Purchases();
    phone.Tap("VIP")
        .Sees("VELVET ROPE")
        .Wait(1)
        .Picture("offers")
        .ScrollTo(price)
        .Tap(price, pack)
        .Sees("BUY PACK");
    act(phone);
    shopper.HasSettled();
    EXPECT_EQ(shopper.Purchases(), purchases + sold);
    EXPECT_EQ(shopper.UnopenedPacks(), packs + unopened);
  }
}

TEST(StoreVIP, OffersVIPAccessToNonVIPs) {
  Phone phone;
  phone.Server().WithDatabase(
      [](Database& db) { db.Run("update pack_offer set disc_pct = 30 where pack_name = 'Courtside'"); });
  const Shopper shopper(phone);
  phone.Tap("VIP").Tap("close").Sees("VELVET ROPE").Wait(1).Picture("offers");
  const QStringList seen = phone.GetHand().Texts();
  EXPECT_LT(seen.indexOf("Courtside"), seen.indexOf("Velvet Rope"));  // discounted items come first
  phone.Tap("700", "Velvet Rope")
      .Sees("VIP ACCESS RESTRICTED")
      .Wait(1)
      .Picture("offer")
      .DoesNotSee("BUY PACK");
  phone.Tap("close");
  shopper.HasSettled();
}

// The server's catalog has no VIP box yet, so this test creates one.
TEST(StoreVIP, SellsBoxesOfPacksToVIPs) {
  Phone phone;
  MakeVIP(phone);
  phone.Server().WithDatabase(
      [](Database& db) { db.Run("update box_offer set no_of_vip_hours = 5 where _id = 7001"); });
  const Shopper shopper(phone);
  const int packs = shopper.UnopenedPacks();
  StoreOffer box;
  box.isBox = box.isVIP = true;
  box._id = "7001";
  box.name = "Velvet Box";
  box.price = 1100;
  box.count = 5;
  box.total = 3;
  box.description = "Five packs, and each of them holds more than one would think";
  QQuickItem* canvas = UIManager::Instance()->UINatigationController->AlertCanvas();
  auto* cell = Templates::Create<StoreItem>("Prefabs/Store/StoreItem", canvas);
  cell->setSize({740, 1040});
  cell->SetData(box, FindBelow<StoreOfferList>(UIManager::Instance()->CurrentView()));
  phone.Sees("5 PACKS PER BOX").Sees("than one would think").Picture("box");
  phone.Tap("plus", "Velvet Box")
      .Tap("plus", "Velvet Box")
      .Tap("plus", "Velvet Box")
      .Sees("QUANTITY OF BOXES IS NOT");
  phone.Tap("1100", "Velvet Box").Sees("3300 COINS").Wait(1).Picture("box-question").Tap("PROCEED");
  EndBox(phone);
  EXPECT_EQ(shopper.UnopenedPacks(), packs + 15);
  EXPECT_EQ(shopper.VIPHours(), 24 + 3 * 5);
  Destroy(cell);
  shopper.HasSettled();
}
