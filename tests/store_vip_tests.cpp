#include "api/api_handler.h"
#include "gameserver/database.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/waiting.h"
#include "store/store_vip_item.h"
#include "tests/phone.h"

namespace {

constexpr auto kBuy = "POST /inventory/v3/buy/with/coin", kOpen = "PUT /inventory/v3/user/packs";

// A collector before the shelf of one tab.
class Collector {
 public:
  explicit Collector(const char* tab, bool isVip = false) {
    Change(isVip ? "update user set vip_until = now() + 86400" : "");
    phone.PlayAsDemo().Tap("STORE").Tap(tab).Wait(3);
  }

  void Change(const char* sql) {
    phone.Server().Visit([&](Database& db) { db.Script(sql); });
  }
  int Count(const char* sql) {
    int count = 0;
    phone.Server().Visit([&](Database& db) { count = int(db.Number(sql)); });
    return count;
  }
  int Coins() { return Count("select coins from user where nick_name = 'DemoPlayer'"); }
  int Packs(const char* name) {
    return Count(
        QString("select count(*) from pack p join pack_offer o on o._id = p.offer join user u on u.id = "
                "p.user where nick_name = 'DemoPlayer' and opened = 0 and pack_name = '%1'")
            .arg(name)
            .toUtf8());
  }

  // Whatever has happened: nothing covers the screen, the coins are the server's, and the next sale begins.
  void IsFreeToGoOn(const QString& price, const QString& name) {
    phone.Wait(3);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(GameManager::GetInstance()->dataHandler->User().score.coins, Coins());
    phone.Tap(price, name).Sees("QUANTITY").Tap("CANCEL").Wait(1);
  }

  Phone phone;
};

}  // namespace

TEST(StoreBoxes, ABoxIsBoughtAndItsPacksAreInTheInventory) {
  Collector shopper("BOXES");
  const int before = shopper.Coins(), packs = shopper.Packs("Rookie Pack");
  shopper.phone.Picture("store-boxes")
      .Tap("1100", "Locker Box")
      .Sees("BUY BOX")
      .Wait(1)
      .Picture("store-box-question");
  shopper.phone.Tap("BUY").Wait(8).Picture("store-box-bought");
  EXPECT_EQ(shopper.Coins(), before - 1100);
  EXPECT_EQ(shopper.Packs("Rookie Pack"), packs + 5);
}
