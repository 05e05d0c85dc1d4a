#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "tests/phone.h"

TEST(Store, SellsAPackForCoins) {
  Phone phone;
  phone.PlayAsDemo().Tap("STORE").Wait(3).Picture("store-packs");
  phone.Tap("250", "Rookie Pack").Sees("BUY PACK").Picture("store-question").Tap("PROCEED").Wait(5);
  phone.Picture("store-opened");
}
